import { gmoSecureTransactionFinish } from '@/data/api/payments';
import { customerId } from '@/data/api/signedIn';
import { sameId } from '@/data/util/compare';
import { failureOf } from '@/data/util/failure';
import { payloadOf } from '@/data/util/response';
import type { Id } from '@/types/base';
import type { PaymentStep, PurchaseResult, StoredCard } from '@/types/payment';

import { findOutcome, type Asked, type Outcome } from '../handOver/outcome';
import { openPage, type PageEnd } from '../handOver/page';
import { payPayWay, payWithPayPay } from '../handOver/payPay';
import {
  tellEarlier,
  tellFailedPage,
  tellInterrupted,
  tellPaid,
  tellRefusal,
  tellUnknown,
} from './endings';
import { CONFIRMING, type Purchase } from './purchases';

/*
 * The ways to pay for a purchase, each from the first request to what the customer is told in the end.
 */

/** `acs` of a card payment that the bank wants to confirm. */
const ASKS = 2;

type Ask = () => Asked<PurchaseResult>;

/** The last purchase that had no clear end, and how to ask about it. It may have been paid since. */
let unclear: { customer: Id; purchase: Purchase; ask: Ask } | undefined;

/** Keeps a purchase in mind until it is known what has come of it. */
async function remembered(
  purchase: Purchase,
  ask: Ask,
  find: () => Promise<Outcome<PurchaseResult>>,
): Promise<Outcome<PurchaseResult>> {
  unclear = { customer: customerId(), purchase, ask };
  const outcome = await find();
  if (outcome.kind === 'paid' || outcome.kind === 'refused') unclear = undefined;
  return outcome;
}

/** Clears up what the customer may have paid for before. False when the way to a new payment is free. */
export async function endEarlier(): Promise<boolean> {
  if (unclear?.customer !== customerId()) return false;
  const { purchase, ask } = unclear;
  const outcome = await findOutcome(ask, { retries: 1 });
  const isKnown = outcome.kind !== 'silent' && outcome.kind !== 'cancelled';
  if (isKnown) unclear = undefined;
  if (isKnown && outcome.kind !== 'paid') return false;
  end(purchase, outcome);
  if (outcome.kind === 'paid') tellEarlier();
  return true;
}

export async function payByApp(purchase: Purchase): Promise<void> {
  const way = await payPayWay(purchase.payPay);
  const step = await payloadOf(purchase.startPayPay(way));
  if (!step) return;
  const ask = () => purchase.completePayPay(step.merchantPaymentId);
  const pay = () => payWithPayPay({ ...purchase.payPay, step, ask, wait: CONFIRMING });
  end(purchase, await remembered(purchase, ask, pay));
}

/** With a card that the customer types in on the provider's page. */
export async function payOnCardPage(purchase: Purchase): Promise<void> {
  const { LinkUrl: uri, OrderID } = (await payloadOf(purchase.startCardPage())) ?? {};
  if (!uri) return;
  const page = await openPage({
    screen: 'WebViewScreen',
    uri,
    finish: purchase.cardFinish,
    statuses: ['success', 'fail'],
  });
  if (page.kind === 'succeeded' || page.kind === 'failed') {
    await endOfBank(purchase, OrderID, page);
  } else await completeCard(purchase, OrderID);
}

export async function payByStoredCard(purchase: Purchase, card: StoredCard): Promise<void> {
  const step = await charge(purchase, card);
  if (!step) return;
  if (step.redirectUrl && sameId(step.acs, ASKS)) {
    const page = await openPage({
      screen: 'GmoWebViewScreen',
      uri: step.redirectUrl,
      statuses: ['success', 'fail'],
    });
    await endOfBank(purchase, step.order_id, page);
  } else if (step.paReq) {
    await openPage({
      screen: 'SecurityGmo',
      html: step.html ?? '',
      finish: gmoSecureTransactionFinish(),
    });
    await completeCard(purchase, step.merchantPaymentId);
  } else purchase.showResult(step);
}

/** Never sent a second time: without an answer the card may have been charged. */
async function charge(
  purchase: Purchase,
  card: StoredCard,
): Promise<(PaymentStep & PurchaseResult) | undefined> {
  try {
    return await payloadOf(purchase.chargeCard(card));
  } catch (failure) {
    const { kind, reason } = failureOf(failure);
    if (kind === 'refused' || kind === 'cancelled' || reason) throw failure;
    tellUnknown(purchase);
    return undefined;
  }
}

async function completeCard(purchase: Purchase, payment: Id | undefined): Promise<void> {
  const ask = () => purchase.completeCard(payment);
  const find = () => findOutcome(ask, { wait: purchase.cardWait });
  end(purchase, await remembered(purchase, ask, find));
}

/** The bank's page has said what the customer did there, or he has left it. */
async function endOfBank(purchase: Purchase, order: Id | undefined, page: PageEnd): Promise<void> {
  if (page.kind === 'failed') return tellFailedPage(page.close);

  const isPaid = page.kind === 'succeeded';
  const retries = isPaid ? undefined : 1;
  const ask = () => purchase.afterBank(order);
  const find = () => findOutcome(ask, { isPaid, retries });
  const outcome = await (isPaid ? find() : remembered(purchase, ask, find));
  if (outcome.kind === 'paid' || outcome.kind === 'cancelled') return end(purchase, outcome);
  page.close();
  if (isPaid) tellPaid(purchase);
  else if (outcome.kind === 'silent') tellUnknown(purchase, true);
  else tellInterrupted();
}

function end(purchase: Purchase, outcome: Outcome<PurchaseResult>): void {
  if (outcome.kind === 'paid') purchase.showResult(outcome.result);
  else if (outcome.kind === 'refused') tellRefusal(outcome.failure);
  else if (outcome.kind !== 'cancelled') tellUnknown(purchase, outcome.kind === 'silent');
}
