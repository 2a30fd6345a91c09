import { getState } from '@/data/access';
import { tellFailure } from '@/data/requests/failure';
import { tellOverrun } from '@/data/requests/useSendingLock';
import { selectIsServed } from '@/data/store/selectors';
import { holdOverlay } from '@/data/util/overlay';

type Tell = (failure: unknown) => void;

/** The payment under way. There is one at most in the whole app. */
let current: { uncover: () => void; tell: Tell } | undefined;

export const isPaying = (): boolean => !!current;

async function run(task: () => Promise<unknown>, tell: Tell = tellFailure): Promise<void> {
  if (current) return;
  const payment = { uncover: holdOverlay(), tell };
  current = payment;
  try {
    await task();
  } catch (failure) {
    tell(failure);
  } finally {
    payment.uncover();
    current = undefined;
  }
}

/**
 * Runs all of a payment, from the press to what the customer is told in the end. Presses in between do
 * nothing, and the overlay lies over the app unless a page is open. What fails on the way and isn't
 * handled there is given to `tell`. None is begun while nothing would be sent.
 */
export async function payOnce(task: () => Promise<unknown>, tell?: Tell): Promise<void> {
  if (selectIsServed(getState())) await run(task, tell);
  else tellOverrun();
}

/** For a payment that the customer makes in another app: the way to its end once he is back. */
export function goOnLater(task: () => Promise<unknown>): () => void {
  const tell = current?.tell;
  return () => void run(task, tell);
}

/** Waits for what the customer does on a page or in a popup. */
export async function uncovered<T>(wait: () => Promise<T>): Promise<T> {
  const payment = current;
  payment?.uncover();
  try {
    return await wait();
  } finally {
    if (payment) payment.uncover = holdOverlay();
  }
}
