/**
 * What the server says about a payment: the result, that it doesn't know yet, a refusal, or nothing
 * that could be understood.
 */
export type Reply = 'paid' | 'open' | 'refused' | 'silent';

export const RETRIES = 3;
const AFTER_OPEN = 3000;
const AFTER_SILENCE = 10000;

/** How long to wait before asking again; undefined when the reply is the last one. */
export function pauseAfter(
  reply: Reply,
  {
    asked,
    retries = RETRIES,
    isPaid = false,
  }: { asked: number; retries?: number; isPaid?: boolean },
): number | undefined {
  if (reply === 'paid' || asked > retries) return undefined;
  // The bank has confirmed it: whatever the server says, it is only late.
  if (isPaid || reply === 'open') return AFTER_OPEN;
  return reply === 'silent' ? AFTER_SILENCE : undefined;
}

/** A payment without a result yet is answered with an empty list, text or record. */
export const isEmptyResult = (data: unknown): boolean =>
  typeof data !== 'object' || data === null || Object.keys(data).length === 0;
