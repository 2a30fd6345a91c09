import { customerId } from '@/data/api/signedIn';
import { sameId } from '@/data/util/compare';
import { readRecord, writeRecord } from '@/data/util/storedRecord';
import { now } from '@/platform/clock';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';

/** What can have taken money, until its end is known. Plain data without secrets. */
export interface Payment<Question = unknown> {
  key: string;
  customer: Id;
  purpose: 'purchase' | 'treatment';
  /** What is paid for: a new payment of the same asks about this one first. */
  thing: string;
  amount: number;
  /** How to find out what has come of it. */
  question: Question;
  /** In milliseconds, as `left`. */
  since: number;
  /** When the customer was back from where it is made, or its answer was given up. */
  left?: number;
  /**
   * Whether a new payment of the same needs the customer's word, as soon as that doesn't depend on what
   * the server says. It is asked all the same.
   */
  isInWay?: boolean;
  /** The id of the amount announced for it, as long as nobody has paid or withdrawn that. */
  announced?: Id;
  /** Others of the same thing and amount that have come since, by their ids in the list if known. */
  others: string[];
}

const KEY = Constant.ASYNC_STORAGE_KEY.UNCLEAR_PAYMENTS;
const DAY = 24 * 60 * 60 * 1000;

let payments: Promise<readonly Payment[]> | undefined;

interface Stored {
  payments: readonly Payment[];
}
const listOf = ({ payments: all }: Partial<Stored>) =>
  Array.isArray(all) ? (all as Payment[]).filter(isRecent) : [];

/** Once: later the memory knows better, except of what a slow phone gives late. */
const readOnce = () =>
  (payments ??= readRecord<Stored>(
    KEY,
    (late) => void change((all) => [...listOf(late), ...all]),
  ).then(listOf));

const isOwn = ({ customer }: Payment) => sameId(customer, customerId());
const isRecent = ({ since }: Payment) => now().getTime() - since < DAY;

/** One change after the other. It holds at once, and the result comes when it is stored as well. */
async function change(edit: (all: readonly Payment[]) => readonly Payment[]): Promise<void> {
  payments = readOnce().then(edit);
  await writeRecord(KEY, { payments: await payments });
}

export const openPayments = async (purpose?: Payment['purpose'], thing?: string) =>
  (await readOnce()).filter(
    (one) =>
      isOwn(one) &&
      isRecent(one) &&
      (!purpose || one.purpose === purpose) &&
      (!thing || one.thing === thing),
  );

/** Also of one that a customer has been busy with for a day. */
export const isOpen = async ({ key }: Payment) =>
  (await readOnce()).some((one) => one.key === key && isOwn(one));

export const hasOpenPayments = async () => (await openPayments()).length > 0;

let count = 0;

export async function remember<Question>(
  about: Pick<Payment<Question>, 'purpose' | 'thing' | 'amount' | 'question' | 'announced'>,
): Promise<Payment<Question>> {
  const since = now().getTime();
  const payment = {
    ...about,
    key: `${since} ${count++}`,
    customer: customerId(),
    since,
    others: [],
  };
  await change((all) => [...all, payment]);
  return payment;
}

export async function correct<Question>(
  payment: Payment<Question>,
  part: Partial<Pick<Payment<Question>, 'question' | 'left' | 'isInWay' | 'announced'>>,
): Promise<Payment<Question>> {
  await change((all) => all.map((one) => (one.key === payment.key ? { ...one, ...part } : one)));
  return { ...payment, ...part };
}

/** The ids of the amounts announced in this run that nobody has paid or withdrawn, and by whom. */
export const announcedAmounts = new Map<Id, Id>();

export const announce = (id: Id) => announcedAmounts.set(id, customerId());

/** The provider says that it was paid, and only what for is still to be read. An order is paid once. */
export function trust<Question>(payment: Payment<Question>): Promise<Payment<Question>> {
  announcedAmounts.delete(payment.announced ?? '');
  return correct(payment, { announced: undefined, isInWay: payment.purpose === 'treatment' });
}

export const leave = <Question>(payment: Payment<Question>) =>
  correct(payment, { left: now().getTime() });

export const forget = ({ key }: Payment) => change((all) => all.filter((one) => one.key !== key));

/**
 * What was paid for has come. True for the first to say so, who tells the customer. An order is paid
 * once, whichever of its payments did it.
 */
export async function settle(
  { key, purpose, thing, amount, announced }: Payment,
  id = '',
): Promise<boolean> {
  let isFirst = false;
  announcedAmounts.delete(announced ?? '');
  await change((all) => {
    isFirst = all.some((one) => one.key === key);
    if (!isFirst) return all;
    const isSame = (one: Payment) => one.purpose === purpose && one.thing === thing;
    return all
      .filter((one) => one.key !== key && !(purpose === 'treatment' && isSame(one)))
      .map((one) => ({
        ...one,
        others: isSame(one) && one.amount === amount ? [...one.others, id] : one.others,
        announced: sameId(one.announced, announced) ? undefined : one.announced,
      }));
  });
  return isFirst;
}

/** For a customer who leaves for good. After a logout they may still come back and ask. */
export function forgetOpenPayments(): Promise<void> {
  const leaving = customerId();
  announcedAmounts.clear();
  return change((all) => all.filter(({ customer }) => !sameId(customer, leaving)));
}
