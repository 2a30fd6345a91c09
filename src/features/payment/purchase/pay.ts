import { gmoSecureTransactionFinish } from '@/data/api/payments';
import { failureOf } from '@/data/requests/failure';
import { certainListOf, listOf, payloadOf } from '@/data/util/response';
import { inTime } from '@/data/util/timing';
import type { Id } from '@/types/base';
import type { PurchaseResult, StoredCard } from '@/types/payment';

import { correct, openPayments, type Payment } from '../ending/memory';
import { lookUp, outcomeOf, type Outcome } from '../ending/outcome';
import { paymentsOf } from '../ending/payments';
import { payPayWay } from '../handOver/payPay';
import { tellEarlier, tellEnd } from './endings';
import { CONFIRMING, purchaseOf, type Held, type Purchase, type PurchaseParams } from './purchase';

/*
 * The ways to pay for a purchase.
 */

/** What to ask about a purchase, and by which of its requests. */
interface Question {
  params: Partial<PurchaseParams>;
  by: 'completePayPay' | 'completeCard' | 'afterBank' | 'list';
  payment?: Id;
  /** What the customer had bought before. Only a purchase without an id of its own needs it. */
  held?: string[];
}

/** By how much the phone's clock may be ahead. Nobody buys two in so short a time. */
const AHEAD = 10_000;

/** The server writes Japanese time. */
const boughtAt = (time: string | undefined) => Date.parse(`${time?.replace(' ', 'T')}+09:00`);

/** What has come into the list since, apart from what other payments have brought. */
async function findNew(
  { since, question: { params, held } }: Payment<Question>,
  others: readonly string[],
  read: typeof listOf,
  until = Infinity,
): Promise<Outcome<PurchaseResult>> {
  const known = new Set([...(held ?? []), ...others]);
  // When the list could not be read before, the time tells what is new.
  const isNew = ({ id, time }: Held) => {
    const at = boughtAt(time) + AHEAD;
    return !known.has(id) && (!!held || (at > since && at <= until));
  };
  const nameless = others.filter((id) => !id).length;
  const list = await lookUp(() => purchaseOf(params).readHeld(read));
  if (list.kind !== 'paid') return list;
  const fresh = list.result.filter(isNew);
  const same = fresh.filter(({ isSame }) => isSame);
  if (same.length > nameless) return { kind: 'paid', result: same[0].result };
  const isUnclear = !!held && fresh.some(({ isSame }) => isSame === undefined);
  return { kind: isUnclear ? 'open' : 'missing' };
}

/**
 * A new entry of the list is this purchase, unless there are others that look the same. Those with an id
 * of their own are asked first: as long as one of them is open, nobody can tell whose entry it is.
 */
async function findInList(payment: Payment<Question>): Promise<Outcome<PurchaseResult>> {
  const { thing, amount, question } = payment;
  const open = (await openPayments('purchase', thing)) as Payment<Question>[];
  const rivals = open.filter((one) => one.question.by !== 'list' && one.amount === amount);
  const { idOf } = purchaseOf(question.params);
  const outcomes = await Promise.all(rivals.map(purchases.ask));
  const paid = outcomes.flatMap((one) => (one.kind === 'paid' ? [idOf(one.result)] : []));

  const found = await findNew(payment, [...payment.others, ...paid], certainListOf);
  const isAnyOpen = outcomes.some(({ kind }) => kind === 'open' || kind === 'silent');
  const isUnsure = found.kind === 'paid' ? isAnyOpen : found.kind === 'missing' && !question.held;
  return isUnsure ? { kind: 'open' } : found;
}

/**
 * A completion is refused, too, when it was done before and only the answer got lost. What was bought
 * then stands in the list, before that of the next payment for the same. With the refusal a missing list
 * is clear enough: who has never bought anything may have none.
 */
async function findDone(payment: Payment<Question>): Promise<Outcome<PurchaseResult>> {
  const { thing, amount, since, others } = payment;
  const open = await openPayments('purchase', thing);
  const later = open.filter((one) => one.amount === amount && one.since > since);
  return findNew(payment, others, listOf, Math.min(...later.map((one) => one.since)));
}

export const purchases = paymentsOf<Question, PurchaseResult>({
  purpose: 'purchase',
  ask: async (payment, isAgain) => {
    const { params, by, payment: id } = payment.question;
    if (by === 'list') return findInList(payment);
    const outcome = await outcomeOf(() => purchaseOf(params)[by](id));
    if (!isAgain || outcome.kind !== 'refused') return outcome;
    const found = await findDone(payment);
    return found.kind === 'missing' ? outcome : found;
  },
  idOf: ({ params }, result) => purchaseOf(params).idOf(result),
  tell: ({ params }, end) => tellEnd(purchaseOf(params), end),
  tellEarlier,
  placeOf: ({ params }) => purchaseOf(params),
});

const begin = ({ params, thing, amount }: Purchase, question: Omit<Question, 'params'>) =>
  purchases.begin({
    thing,
    amount,
    announced: params.valueIdPaymentAmount,
    question: { params, ...question },
  });

export async function payByApp(purchase: Purchase): Promise<void> {
  const step = await payloadOf(purchase.startPayPay(await payPayWay(purchase.payPay)));
  if (!step) return;
  const payment = await begin(purchase, { by: 'completePayPay', payment: step.merchantPaymentId });
  await purchases.payByPayPay(payment, { step, ...purchase.payPay, wait: CONFIRMING });
}

/** With a card that the customer types in on the provider's page. */
export async function payOnCardPage(purchase: Purchase): Promise<void> {
  const { LinkUrl: uri, OrderID } = (await payloadOf(purchase.startCardPage())) ?? {};
  if (!uri) return;
  const payment = await begin(purchase, { by: 'completeCard', payment: OrderID });
  await purchases.payOnPage(
    payment,
    { screen: 'WebViewScreen', uri, finish: purchase.cardFinish, statuses: ['success', 'fail'] },
    { wait: purchase.cardWait, confirmed: () => outcomeOf(() => purchase.afterBank(OrderID)) },
  );
}

export async function payByStoredCard(purchase: Purchase, card: StoredCard): Promise<void> {
  const held = await inTime(purchase.readHeld(certainListOf), 5000).catch((failure: unknown) => {
    // A charge that never left the phone could not be told from a lost answer, for a whole day.
    if (failureOf(failure).kind === 'noConnection') throw failure;
    return undefined;
  });
  const payment = await begin(purchase, { by: 'list', held: held?.map(({ id }) => id) });
  const askBy = (by: Question['by'], id: Id | undefined) =>
    correct(payment, { question: { params: purchase.params, by, payment: id } });

  await purchases.charge(
    payment,
    () => purchase.chargeCard(card),
    async (step) => {
      if (step.redirectUrl) {
        await purchases.payOnPage(await askBy('afterBank', step.order_id), {
          screen: 'GmoWebViewScreen',
          uri: step.redirectUrl,
          statuses: ['success', 'fail'],
        });
      } else {
        await purchases.payOnPage(
          await askBy('completeCard', step.merchantPaymentId),
          { screen: 'SecurityGmo', html: step.html ?? '', finish: gmoSecureTransactionFinish() },
          { wait: purchase.cardWait },
        );
      }
    },
  );
}
