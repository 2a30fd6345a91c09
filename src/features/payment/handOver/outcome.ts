import { getState } from '@/data/store/access';
import { selectIsServed } from '@/data/store/selectors';
import { failureOf } from '@/data/util/failure';
import { responseSuccess } from '@/data/util/response';
import { sleep } from '@/data/util/timing';
import type { Answer, Payload } from '@/types/base';

import { isEmptyResult, pauseAfter, type Reply } from './outcome.rules';
import { isPayerThere } from './payOnce';

export type Outcome<R> =
  | { kind: 'paid'; result: R }
  | { kind: 'refused'; failure: unknown }
  /** The server doesn't know, or hasn't answered: the customer may have paid. */
  | { kind: 'open' | 'silent' }
  /** The session has ended, which has an alert of its own. */
  | { kind: 'cancelled' };

export type Asked<R> = Promise<Answer<Payload<R | [] | ''>> | undefined>;

interface Options {
  /** Before each question: PayPay confirms a payment a moment later. */
  wait?: number;
  retries?: number;
  /** The page has said "success": nothing the server answers can mean that it failed. */
  isPaid?: boolean;
}

async function reply<R>(ask: () => Asked<R>): Promise<Outcome<R>> {
  try {
    const answer = await ask();
    // Nothing was sent, or the session has ended.
    if (!answer) return { kind: selectIsServed(getState()) ? 'cancelled' : 'silent' };
    if (!responseSuccess(answer)) throw answer;
    const result = answer.data?.data;
    return isEmptyResult(result) ? { kind: 'open' } : { kind: 'paid', result: result as R };
  } catch (failure) {
    const { kind, reason } = failureOf(failure);
    if (kind === 'cancelled') return { kind };
    return kind === 'refused' || reason ? { kind: 'refused', failure } : { kind: 'silent' };
  }
}

/**
 * Asks what has come of a payment until the server knows. Only for questions that pay nothing
 * themselves.
 */
export async function findOutcome<R>(
  ask: () => Asked<R>,
  { wait = 0, retries, isPaid }: Options = {},
): Promise<Outcome<R>> {
  for (let asked = 1; ; asked++) {
    if (wait) await sleep(wait);
    if (!isPayerThere()) return { kind: 'cancelled' };
    const outcome = await reply(ask);
    if (outcome.kind === 'cancelled') return outcome;
    const pause = pauseAfter(outcome.kind satisfies Reply, { asked, retries, isPaid });
    if (pause === undefined) return outcome;
    await sleep(pause);
  }
}
