import { sameId } from '@/data/util/compare';
import { errorText } from '@/data/util/response';
import type { Answer, Id } from '@/types/base';
import type { PaymentStep } from '@/types/payment';

/**
 * What the server says about a payment: its result, that there is none yet, a refusal, or nothing that
 * could be understood. One may also be missing where it would stand.
 */
export type Reply = 'paid' | 'open' | 'refused' | 'missing' | 'silent';

const bodyOf = (failure: unknown) =>
  ((failure ?? {}) as Partial<Answer<{ StatusId?: Id } | null>>).data;

/** The order is no longer what was to be paid. Of the money that says nothing. */
const hasChanged = (failure: unknown): boolean => !!bodyOf(failure)?.StatusId;

/** Only the server itself gives these: the no of a proxy says nothing about the payment. */
export const isRefusal = (failure: unknown): boolean =>
  hasChanged(failure) || (!!bodyOf(failure) && errorText(failure) !== '');

/** The bank wants to ask the holder of the card. */
const ASKS = 2;

export const hasQuestion = ({ acs, redirectUrl, paReq }: PaymentStep): boolean =>
  (!!redirectUrl && sameId(acs, ASKS)) || !!paReq;

/** Without a result yet there is an empty list, text or record, or a question that can't be put. */
export function isResult(data: unknown): boolean {
  if (typeof data !== 'object' || data === null || Object.keys(data).length === 0) return false;
  return !sameId((data as PaymentStep).acs, ASKS) || hasQuestion(data as PaymentStep);
}

const AFTER_OPEN = 3000;
const AFTER_SILENCE = 10000;

interface Asked {
  /** So many times already. */
  asked: number;
  retries?: number;
  /** The page has said "success": nothing the server answers can mean that it failed. */
  isPaid?: boolean;
  /** The customer doesn't wait for this payment, but for the next thing he wants to do. */
  isAside?: boolean;
}

/** How long to wait before asking again; undefined when the reply is the last one. */
export function pauseAfter(
  reply: Reply,
  { asked, retries = 3, isPaid, isAside }: Asked,
): number | undefined {
  if (reply === 'paid' || asked > retries) return undefined;
  if (reply === 'refused' && !isPaid) return undefined;
  return reply === 'silent' && !isPaid && !isAside ? AFTER_SILENCE : AFTER_OPEN;
}

const MINUTE = 60 * 1000;

/**
 * Whether a new payment of the same needs the customer's word. A provider may still be at work when the
 * customer has left its page, and until then the server refuses to know the payment.
 */
export const isInTheWay = (
  { left = 0, isInWay }: { left?: number; isInWay?: boolean },
  { kind, failure }: { kind: string; failure?: unknown },
  now: number,
): boolean => {
  const isNo = kind === 'missing' || (kind === 'refused' && !hasChanged(failure));
  return isInWay ?? (!isNo || now - left < MINUTE);
};
