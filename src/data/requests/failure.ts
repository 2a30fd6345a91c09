import { isCancelled } from '@/data/api/request';
import { showError } from '@/data/util/popups';
import { errorText } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Answer, ErrorBody } from '@/types/base';

export interface Failure {
  /**
   * - cancelled: the session has ended, which has an alert of its own
   * - noConnection: nothing has reached the server, or nothing came back from it
   * - refused: the server has said no, most often with a reason
   * - broken: the server has failed, or its answer isn't what was asked for
   * - lost: something was sent whose answer never came, see `sendOnce`
   */
  kind: 'cancelled' | 'noConnection' | 'refused' | 'broken' | 'lost';
  /** The server's heading for its reason. */
  title: string;
  /** For the customer; empty only after a cancellation. */
  text: string;
  /** The server's own words, if it has given any. */
  reason: string;
}

/** Its message is for the customer. */
export class LostAnswer extends Error {}

/** What frameworks and gateways say by themselves is English, and nothing for the customer. */
const isForCustomer = (text: unknown): text is string =>
  typeof text === 'string' && /[^ -~\s]/.test(text);

const isNoConnection = (failure: unknown) =>
  failure instanceof Error && /^Network Error$|timeout/.test(failure.message);

/** The server has failed, or too many are asking it. */
const isOverwhelmed = (status: number) => status >= 500 || status === 429;

/** What has become of a call that failed, or whose answer was no success. */
export function failureOf(failure: unknown): Failure {
  const bare = { title: '', text: t('TopScreen.an_error_has_occurred'), reason: '' };
  if (isCancelled(failure)) return { ...bare, kind: 'cancelled', text: '' };
  if (isNoConnection(failure)) {
    return { ...bare, kind: 'noConnection', text: t('ReservationsPayment.noInternet') };
  }
  if (failure instanceof LostAnswer) return { ...bare, kind: 'lost', text: failure.message };
  const { status, data } = (failure ?? {}) as Partial<Answer<ErrorBody | null>>;
  if (typeof status !== 'number' || failure instanceof Error) return { ...bare, kind: 'broken' };
  const reason =
    errorText(failure) || [data?.Error?.message, data?.message].find(isForCustomer) || '';
  const title = data?.ErrorTitle ?? '';
  const kind = isOverwhelmed(status) ? 'broken' : 'refused';
  return { kind, title, text: reason || bare.text, reason };
}

/** Tells of a failed call, unless the session's end does. */
export function tellFailure(
  failure: unknown,
  show: (title: string, text: string) => void = showError,
): void {
  const { kind, title, text } = failureOf(failure);
  if (kind !== 'cancelled') show(title, text);
}
