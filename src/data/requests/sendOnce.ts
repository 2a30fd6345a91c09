import { customerId } from '@/data/api/signedIn';

import { failureOf, LostAnswer } from './failure';

interface Deed<T> {
  send: () => Promise<T | undefined>;
  /**
   * Reads from the server what has come of it: null when it was not done, and as every read nothing
   * when nothing was asked.
   */
  find: () => Promise<T | null | undefined>;
  /**
   * The same after a refusal. A browser whose connection is cut sends again by itself, and what comes
   * back is how the second request was refused. Only for what can't be taken for something else.
   */
  findRefused?: () => Promise<T | null | undefined>;
  /** For the customer: that it was not done, and that this could not be found out. */
  texts: Record<'undone' | 'unknown', string>;
}

/** What may have been done although no answer has said so, with the way to find out. */
const open = new Map<string, () => Promise<unknown>>();

/** What is under way. A form that was left and opened anew doesn't know that it has been sent. */
const running = new Map<string, Promise<unknown>>();

/**
 * Sends what must not be done twice, such as a booking or a payment. When the answer is lost, the
 * server may have done it all the same: then it is looked up, and what is found counts as the answer.
 * As long as that is open, the next try looks again before it sends. `name` tells one deed from
 * another, such as "booking 41 2027-01-08 15:00". Sent again meanwhile, both get the one outcome.
 */
export function sendOnce<T>(name: string, deed: Deed<T>): Promise<T | undefined> {
  const key = `${customerId()} ${name}`;
  const before = running.get(key) as Promise<T | undefined> | undefined;
  if (before) return before;
  const outcome = attempt(key, deed).finally(() => running.delete(key));
  running.set(key, outcome);
  return outcome;
}

/**
 * What came of a deed of the same kind, such as a "booking" of another time, whose answer was lost. Nothing
 * where it was not done, or can't be looked up.
 */
export async function doneAfterAll<T>(kind: string, except?: string): Promise<T | undefined> {
  const [others, own] = [kind, except].map((name) => `${customerId()} ${name}`);
  const keys = [...open.keys()].filter((key) => key.startsWith(others) && key !== own);
  const outcomes = await Promise.all(
    keys.map((key) => (running.get(key) ?? open.get(key)!()).catch(() => undefined)),
  );
  const done = outcomes.findIndex(Boolean);
  if (done < 0) return undefined;
  open.delete(keys[done]);
  return outcomes[done] as T;
}

async function attempt<T>(key: string, { send, find, findRefused, texts }: Deed<T>) {
  // That of the first try knows what was there before it.
  const look = (open.get(key) as typeof find | undefined) ?? find;
  const lookUp = async () => {
    const found = await look().catch((failure: unknown) => {
      throw failureOf(failure).kind === 'cancelled' ? failure : new LostAnswer(texts.unknown);
    });
    if (found) open.delete(key);
    return found;
  };

  if (open.has(key)) {
    const found = await lookUp();
    if (found !== null) return found;
  }
  open.set(key, look);
  try {
    const answer = await send();
    open.delete(key);
    return answer;
  } catch (failure) {
    const { kind, reason } = failureOf(failure);
    if (kind === 'refused') {
      open.delete(key);
      const done = await findRefused?.().catch(() => null);
      if (done) return done;
    }
    if (kind === 'refused' || kind === 'cancelled') throw failure;
    const found = await lookUp();
    if (found !== null) return found;
    throw reason ? failure : new LostAnswer(texts.undone);
  }
}
