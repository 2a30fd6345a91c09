import { getState } from '@/data/access';
import { isCancelled } from '@/data/api/request';
import { selectIsServed } from '@/data/store/selectors';
import { BrokenAnswer, responseSuccess } from '@/data/util/response';
import { inTime, sleep } from '@/data/util/timing';
import type { Answer, Payload } from '@/types/base';

import { isRefusal, isResult, pauseAfter } from './ending.rules';

export type Outcome<R> =
  | { kind: 'paid'; result: R }
  /** After a question it only means "not yet". */
  | { kind: 'refused'; failure: unknown }
  /** It isn't where it would stand, which means no more. */
  | { kind: 'missing' }
  /** The server doesn't know, or hasn't answered: the customer may have paid. */
  | { kind: 'open' | 'silent' }
  /** The session has ended, which has an alert of its own. */
  | { kind: 'cancelled' };

/** What the customer is told in the end. */
export type End<R> =
  | Outcome<R>
  /** Paid, but what for can't be read yet. */
  | { kind: 'unread' }
  /** The page has said that nothing was paid. */
  | { kind: 'failed' };

async function understand<R>(read: () => Promise<Outcome<R> | undefined>): Promise<Outcome<R>> {
  try {
    return (await read()) ?? { kind: selectIsServed(getState()) ? 'cancelled' : 'silent' };
  } catch (failure) {
    if (isCancelled(failure)) return { kind: 'cancelled' };
    return isRefusal(failure) ? { kind: 'refused', failure } : { kind: 'silent' };
  }
}

/** What the answer of a payment's own request means. */
export const outcomeOf = <R>(ask: () => Promise<Answer<Payload<R | [] | ''>> | undefined>) =>
  understand<R>(async () => {
    const answer = await ask();
    if (answer && !responseSuccess(answer)) throw answer;
    // "OK" says nothing of a payment.
    if (typeof answer?.data === 'string' && answer.data) throw new BrokenAnswer(answer.data);
    const data = answer?.data?.data;
    return answer && (isResult(data) ? { kind: 'paid', result: data as R } : { kind: 'open' });
  });

/** The same for a list in which stands what was paid; `find` gives null when it doesn't. */
export async function lookUp<R>(find: () => Promise<R | null | undefined>): Promise<Outcome<R>> {
  const outcome = await understand<R>(async () => {
    const result = await find();
    return result === undefined
      ? undefined
      : result
        ? { kind: 'paid', result }
        : { kind: 'missing' };
  });
  return outcome.kind === 'refused' ? { kind: 'silent' } : outcome;
}

interface Patience {
  /** Before each question: PayPay confirms a payment a moment later. */
  wait?: number;
  retries?: number;
  isPaid?: boolean;
  isAside?: boolean;
  /** For all questions together. */
  limit?: number;
}

/** Where nothing comes through each question takes half a minute, and the customer can't go on. */
const LIMIT = 40_000;

/** Asks what has come of a payment until the server knows. Only for questions that pay nothing. */
export async function findOutcome<R>(
  ask: () => Promise<Outcome<R>>,
  { wait = 0, limit = LIMIT, ...patience }: Patience = {},
): Promise<Outcome<R>> {
  const askOn = async (asked: number): Promise<Outcome<R>> => {
    if (wait) await sleep(wait);
    const outcome = await ask();
    if (outcome.kind === 'cancelled') return outcome;
    const pause = pauseAfter(outcome.kind, { asked, ...patience });
    if (pause === undefined) return outcome;
    await sleep(pause);
    return askOn(asked + 1);
  };
  return (await inTime(askOn(1), limit)) ?? { kind: 'silent' };
}
