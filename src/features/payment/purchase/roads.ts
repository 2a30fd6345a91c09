import { gmoSecureTransactionFinish } from '@/data/api/payments';
import { sameId } from '@/data/util/compare';
import { failureOf } from '@/data/util/failure';
import { payloadOf } from '@/data/util/response';
import type { Id } from '@/types/base';
import type { PaymentStep, PurchaseResult, StoredCard } from '@/types/payment';

import { findOutcome, type Outcome } from '../handOver/outcome';
import { openPage, type PageEnd } from '../handOver/page';
import { payPayWay, payWithPayPay } from '../handOver/payPay';
import { unclearPayments } from '../handOver/unclear';
import {
  tellEarlier,
  tellFailedPage,
  tellInterrupted,
  tellPaid,
  tellRefusal,
  tellUnknown,
} from './endings';
import { CONFIRMING, purchaseOf, type Purchase, type PurchaseParams } from './purchases';

/*
 * The ways to pay for a purchase, each from the first request to what the customer is told in the end.
 */

/** `acs` of a card payment that the bank wants to confirm. */
const ASKS = 2;

/** What to ask about a purchase, and by which of its requests. */
interface Question {
  params: Partial<PurchaseParams>;
  by: 'completePayPay' | 'completeCard' | 'afterBank';
  payment: Id | undefined;
}

export const unclearPurchases = unclearPayments('purchase', (question: Question) =>
  purchaseOf(question.params)[question.by](question.payment),
);

type Kept = Awaited<ReturnType<typeof unclearPurchases.keep>>;

const keep = ({ params }: Purchase, by: Question['by'], payment: Id | undefined) =>
  unclearPurchases.keep({ params, by, payment });

/** Clears up what the customer may have paid for before. False when the way to a new payment is free. */
export async function endEarlier(): Promise<boolean> {
  const earlier = await unclearPurchases.findEarlier({ isPaying: true });
  if (!earlier) return false;
  end(purchaseOf(earlier.question.params), earlier, earlier.outcome);
  if (earlier.outcome.kind === 'paid') tellEarlier();
  return true;
}

export async function payByApp(purchase: Purchase): Promise<void> {
  const way = await payPayWay(purchase.payPay);
  const step = await payloadOf(purchase.startPayPay(way));
  if (!step) return;
  const payment = await keep(purchase, 'completePayPay', step.merchantPaymentId);
  const road = { ...purchase.payPay, step, ask: payment.ask, wait: CONFIRMING };
  end(purchase, payment, await payWithPayPay(road));
}

/** With a card that the customer types in on the provider's page. */
export async function payOnCardPage(purchase: Purchase): Promise<void> {
  const { LinkUrl: uri, OrderID } = (await payloadOf(purchase.startCardPage())) ?? {};
  if (!uri) return;
  const payment = await keep(purchase, 'completeCard', OrderID);
  const page = await openPage({
    screen: 'WebViewScreen',
    uri,
    finish: purchase.cardFinish,
    statuses: ['success', 'fail'],
  });
  if (page.kind === 'succeeded' || page.kind === 'failed') {
    await endOfBank(purchase, { ...payment, ask: () => purchase.afterBank(OrderID) }, page);
  } else await completeCard(purchase, payment);
}

export async function payByStoredCard(purchase: Purchase, card: StoredCard): Promise<void> {
  const step = await charge(purchase, card);
  if (!step) return;
  if (step.redirectUrl && sameId(step.acs, ASKS)) {
    const payment = await keep(purchase, 'afterBank', step.order_id);
    const page = await openPage({
      screen: 'GmoWebViewScreen',
      uri: step.redirectUrl,
      statuses: ['success', 'fail'],
    });
    await endOfBank(purchase, payment, page);
  } else if (step.paReq) {
    const payment = await keep(purchase, 'completeCard', step.merchantPaymentId);
    await openPage({
      screen: 'SecurityGmo',
      html: step.html ?? '',
      finish: gmoSecureTransactionFinish(),
    });
    await completeCard(purchase, payment);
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

async function completeCard(purchase: Purchase, payment: Kept): Promise<void> {
  end(purchase, payment, await findOutcome(payment.ask, { wait: purchase.cardWait }));
}

/** The bank's page has said what the customer did there, or he has left it. */
async function endOfBank(purchase: Purchase, payment: Kept, page: PageEnd): Promise<void> {
  if (page.kind === 'failed') {
    payment.forget();
    return tellFailedPage(page.close);
  }
  const isPaid = page.kind === 'succeeded';
  const outcome = await findOutcome(payment.ask, { isPaid, retries: isPaid ? undefined : 1 });
  if (outcome.kind === 'paid' || outcome.kind === 'cancelled') {
    return end(purchase, payment, outcome);
  }
  page.close();
  if (isPaid || outcome.kind === 'refused') payment.forget();
  if (isPaid) tellPaid(purchase);
  else if (outcome.kind === 'silent') tellUnknown(purchase, true);
  else tellInterrupted();
}

/** Tells the customer what has come of a payment, and keeps it in mind as long as nobody knows. */
function end(purchase: Purchase, payment: Kept, outcome: Outcome<PurchaseResult>): void {
  if (outcome.kind === 'paid' || outcome.kind === 'refused') payment.forget();
  if (outcome.kind === 'paid') purchase.showResult(outcome.result);
  else if (outcome.kind === 'refused') tellRefusal(outcome.failure);
  else if (outcome.kind !== 'cancelled') tellUnknown(purchase, outcome.kind === 'silent');
}
