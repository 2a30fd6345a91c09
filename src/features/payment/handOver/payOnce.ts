import { customerId } from '@/data/api/signedIn';
import { tellFailure } from '@/data/util/failure';
import { holdOverlay } from '@/data/util/overlay';
import type { Id } from '@/types/base';

interface Payment {
  customer: Id;
  /** Takes the overlay away. */
  uncover: () => void;
  /** Only while the customer is in another app, from which he may come back by himself. */
  pressAgain?: () => void;
  wasGivenUp: Promise<boolean>;
}

/** The payment under way. There is one at most in the whole app. */
let current: Payment | undefined;

/** Ends a payment that the customer has left in another app without paying. */
export class GivenUp extends Error {}

/**
 * Runs all of a payment, from the press to what the customer is told in the end. Presses in between do
 * nothing, and the overlay lies over the app unless a page or another app is open. What fails on the
 * way and isn't handled there is given to `tell`.
 *
 * A press while the customer should be in another app finds out what came of that payment first.
 */
export async function payOnce(
  road: () => Promise<unknown>,
  tell: (failure: unknown) => void = tellFailure,
): Promise<void> {
  if (current) {
    if (!current.pressAgain) return;
    current.pressAgain();
    if (!(await current.wasGivenUp)) return;
  }
  const payment: Payment = {
    customer: customerId(),
    uncover: holdOverlay(),
    wasGivenUp: Promise.resolve(false),
  };
  current = payment;
  payment.wasGivenUp = road()
    .then(
      () => false,
      (failure: unknown) => {
        if (failure instanceof GivenUp) return true;
        tell(failure);
        return false;
      },
    )
    .finally(() => {
      payment.uncover();
      current = undefined;
    });
  await payment.wasGivenUp;
}

export const isPaying = (): boolean => !!current;

/** Whether the customer who pays is still signed in. */
export const isPayerThere = (): boolean => !current || current.customer === customerId();

/** Waits for what happens outside the app's own screens. */
export async function uncovered<T>(wait: () => Promise<T>): Promise<T> {
  const payment = current;
  payment?.uncover();
  try {
    return await wait();
  } finally {
    if (payment) payment.uncover = holdOverlay();
  }
}

/** Waits for the way back from another app, or for a new press on a button that pays. */
export const inOtherApp = (wayBack: Promise<unknown>): Promise<'back' | 'pressedAgain'> =>
  uncovered(async () => {
    const payment = current;
    const pressed = new Promise<'pressedAgain'>((resolve) => {
      if (payment) payment.pressAgain = () => resolve('pressedAgain');
    });
    const end = await Promise.race([wayBack.then(() => 'back' as const), pressed]);
    if (payment) payment.pressAgain = undefined;
    return end;
  });
