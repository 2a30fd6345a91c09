import { customerId } from '@/data/api/signedIn';
import { sameId } from '@/data/util/compare';
import { readRecord, writeRecord } from '@/data/util/storedRecord';
import { now } from '@/platform/clock';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';

import { findOutcome, type Asked, type Outcome } from './outcome';

/** A payment of which nobody knows yet what has come. */
interface Unclear {
  customer: Id;
  /** When it was handed over, in milliseconds. */
  since: number;
  kind: 'purchase' | 'treatment';
  question: unknown;
}

const KEY = Constant.ASYNC_STORAGE_KEY.UNCLEAR_PAYMENTS;
const DAY = 24 * 60 * 60 * 1000;

let payments: Promise<Unclear[]> | undefined;

/** Once: later the memory knows better. */
const readOnce = () =>
  (payments ??= readRecord<{ payments: Unclear[] }>(KEY).then((stored) =>
    Array.isArray(stored.payments) ? stored.payments : [],
  ));

const isRecent = ({ since }: Unclear) => now().getTime() - since < DAY;
const isOwn = ({ customer }: Unclear) => sameId(customer, customerId());

async function change(edit: (all: Unclear[]) => Unclear[]): Promise<void> {
  payments = readOnce().then((all) => edit(all).filter(isRecent));
  await writeRecord(KEY, { payments: await payments });
}

const ownPayments = async () => (await readOnce()).filter((one) => isOwn(one) && isRecent(one));

export const hasUnclear = async () => (await ownPayments()).length > 0;

/** For a customer who leaves for good. After a logout they may still come back and ask. */
export function forgetUnclear(): Promise<void> {
  const leaving = customerId();
  return change((all) => all.filter(({ customer }) => !sameId(customer, leaving)));
}

/** How to find out what has come of a payment. */
interface Kept<Question, Result> {
  question: Question;
  ask: () => Asked<Result>;
  /** Once the customer knows its end. */
  forget: () => void;
}

interface Earlier<Question, Result> extends Kept<Question, Result> {
  outcome: Outcome<Result>;
}

/**
 * Keeps what it takes to ask about payments, also in the phone's store: phones end an app whose customer
 * pays in another. A question is plain data, and holds no secret.
 */
export function unclearPayments<Question, Result>(
  kind: Unclear['kind'],
  askAbout: (question: Question) => Asked<Result>,
) {
  const handleOf = (payment: Unclear): Kept<Question, Result> => {
    const question = payment.question as Question;
    return {
      question,
      // The next customer must not ask for it.
      ask: async () => (isOwn(payment) ? askAbout(question) : undefined),
      forget: () => void change((all) => all.filter((one) => one !== payment)),
    };
  };

  return {
    /** Before the customer goes where the payment is made. */
    async keep(question: Question): Promise<Kept<Question, Result>> {
      const payment = { customer: customerId(), since: now().getTime(), kind, question };
      await change((all) => [...all, payment]);
      return handleOf(payment);
    },

    /**
     * Nothing when no earlier payment was made, as far as the server can tell. `isPaying`: the customer
     * is about to pay anew, and won't go back to what he has not paid yet.
     */
    async findEarlier({
      isMeant = () => true,
      isPaying = false,
    }: { isMeant?: (question: Question) => boolean; isPaying?: boolean } = {}): Promise<
      Earlier<Question, Result> | undefined
    > {
      const payments = (await ownPayments()).filter((one) => one.kind === kind).map(handleOf);
      for (const payment of payments.filter(({ question }) => isMeant(question))) {
        const outcome = await findOutcome(payment.ask, { retries: isPaying ? 1 : undefined });
        if (outcome.kind === 'refused' && isPaying) payment.forget();
        if (outcome.kind !== 'refused' && outcome.kind !== 'open') return { ...payment, outcome };
      }
      return undefined;
    },
  };
}
