import { customerId } from '@/data/api/signedIn';
import { sameId } from '@/data/util/compare';
import { readRecord, writeRecord } from '@/data/util/storedRecord';
import { now } from '@/platform/clock';
import { Constant } from '@/resources/constants';
import type { Id, Numeric } from '@/types/base';

/** What can have taken money, until its end is known. Plain data without secrets. */
export interface Payment<Question = unknown> {
  key: string;
  customer: Id;
  road: 'purchase' | 'treatment';
  /** What is paid for: a new payment of the same asks about this one first. */
  thing: string;
  amount: Numeric | undefined;
  /** How to find out what has come of it. */
  question: Question;
  /** In milliseconds, as `left`. */
  since: number;
  /** When the customer was back from where it is made, or its answer was given up. */
  left?: number;
  /** It is no longer in the way of a new payment; the server is asked all the same. */
  isOutOfWay?: boolean;
  /** The id of the amount announced for it, as long as nobody has paid or withdrawn that. */
  announced?: Id;
  /** Others of the same thing and amount that have come since, by their ids in the list if known. */
  others: string[];
}

const KEY = Constant.ASYNC_STORAGE_KEY.UNCLEAR_PAYMENTS;
const DAY = 24 * 60 * 60 * 1000;

let payments: Promise<readonly Payment[]> | undefined;

/** Once: later the memory knows better. */
const readOnce = () =>
  (payments ??= readRecord<{ payments: Payment[] }>(KEY).then((stored) =>
    Array.isArray(stored.payments) ? stored.payments : [],
  ));

const isOwn = ({ customer }: Payment) => sameId(customer, customerId());
const isRecent = ({ since }: Payment) => now().getTime() - since < DAY;

/** One change after the other. It holds at once, and the result comes when it is stored as well. */
async function change(edit: (all: readonly Payment[]) => readonly Payment[]): Promise<void> {
  payments = readOnce().then((all) => edit(all).filter(isRecent));
  await writeRecord(KEY, { payments: await payments });
}

export const openPayments = async (road?: Payment['road'], thing?: string) =>
  (await readOnce()).filter(
    (one) =>
      isOwn(one) &&
      isRecent(one) &&
      (!road || one.road === road) &&
      (!thing || one.thing === thing),
  );

export const hasOpenPayments = async () => (await openPayments()).length > 0;

let count = 0;

export async function remember<Question>(
  about: Pick<Payment<Question>, 'road' | 'thing' | 'amount' | 'question' | 'announced'>,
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

const changeOne = ({ key }: Payment, part: (one: Payment) => Partial<Payment>) =>
  change((all) => all.map((one) => (one.key === key ? { ...one, ...part(one) } : one)));

export async function correct<Question>(
  payment: Payment<Question>,
  part: Partial<Pick<Payment<Question>, 'question' | 'isOutOfWay' | 'announced'>>,
): Promise<Payment<Question>> {
  await changeOne(payment, () => part);
  return { ...payment, ...part };
}

export const leave = (payment: Payment) => changeOne(payment, () => ({ left: now().getTime() }));

/** For one whose customer is here again, however he came: the app may have been ended meanwhile. */
export const leaveOnce = (payment: Payment) =>
  changeOne(payment, ({ left }) => ({ left: left ?? now().getTime() }));

export const forget = ({ key }: Payment) => change((all) => all.filter((one) => one.key !== key));

/**
 * What was paid for has come. True for the first to say so, who tells the customer. An order is paid
 * once, whichever of its payments did it.
 */
export async function settle(
  { key, road, thing, amount, announced }: Payment,
  id = '',
): Promise<boolean> {
  let isFirst = false;
  await change((all) => {
    isFirst = all.some((one) => one.key === key);
    if (!isFirst) return all;
    const isSame = (one: Payment) => one.road === road && one.thing === thing;
    return all
      .filter((one) => one.key !== key && !(road === 'treatment' && isSame(one)))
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
  return change((all) => all.filter(({ customer }) => !sameId(customer, leaving)));
}
