import {
  checkModifiedOrder,
  paymentOrderInfo,
  paymentPayPayReservation,
  paymentsReservationSuccess,
  paypayTransactionFinishReservation,
  scoValidateCoupons,
} from '@/data/api/payments';
import { getDataReviewNotifi } from '@/data/api/reservations';
import { getState } from '@/data/store/access';
import { sameId } from '@/data/util/compare';
import { getMemberCardNo } from '@/data/util/customer';
import { listOf, payloadOf } from '@/data/util/response';
import { sendOnce } from '@/data/util/sendOnce';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { PaymentOrderResult, PaymentStep, StoredCard } from '@/types/payment';

import { findOutcome, type Outcome } from '../handOver/outcome';
import { openPage } from '../handOver/page';
import { payWithPayPay, payPayWay } from '../handOver/payPay';
import { unclearPayments } from '../handOver/unclear';
import type { Reward, usedPoints } from './amounts.rules';

const METHODS = { payPay: 0, card: 1, points: 2 } as const;
const PAID_IN_APP = 4;

/** All of a payment as it stood when it was sent off. */
export interface OrderPayment {
  order: { order_id: Id; modified: string };
  method: keyof typeof METHODS;
  /** Yen to be paid in money. */
  amount: number;
  points: ReturnType<typeof usedPoints>;
  rewards: Reward[];
  card?: StoredCard;
}

/** What came of it; "unseen" has been paid, but nothing more is known of it. */
export type PaymentEnd = Outcome<PaymentOrderResult> | { kind: 'unseen' | 'unpaid' };

const unseen: PaymentEnd = { kind: 'unseen' };
const unpaid: PaymentEnd = { kind: 'unpaid' };
const stopped: PaymentEnd = { kind: 'cancelled' };

function bodyOf({ order, amount, points, rewards }: OrderPayment) {
  const { auth } = getState();
  return {
    ...order,
    ...points,
    amount,
    rewards,
    members_card_no: getMemberCardNo(auth),
    device_id: auth.userInfo?.uniqueIdDevice,
  };
}

const completionOf = (payment: OrderPayment, step?: PaymentStep) => ({
  ...bodyOf(payment),
  merchant_payment_id: step?.merchantPaymentId ?? 0,
  codeId: step?.codeId ?? 0,
  payment_method: METHODS[payment.method],
  card_seq: payment.method === 'card' ? payment.card?.cardSeq : '',
  cardNo: payment.card?.cardNo ?? '',
  cardName: payment.card?.cardName ?? '',
  customer_name: getState().auth.userInfo?.name,
});

/** A treatment stands in the history as soon as it is paid. */
async function findPaid(orderId: Id): Promise<PaymentEnd | null | undefined> {
  const orders = await listOf(getDataReviewNotifi(1, 0, orderId), 'orders');
  const isPaid = (order: { id?: Id; app_status?: Id }) =>
    sameId(order.id, orderId) && sameId(order.app_status, PAID_IN_APP);
  return orders && (orders.some(isPaid) ? unseen : null);
}

/** All that is asked about a PayPay payment. Who has paid in PayPay has used no card. */
interface Question {
  payment: Omit<OrderPayment, 'card'>;
  step: Pick<PaymentStep, 'merchantPaymentId' | 'codeId'>;
}

export const unclearOrders = unclearPayments('treatment', ({ payment, step }: Question) =>
  paymentsReservationSuccess(completionOf(payment, step)),
);

async function findEarlier(orderId: Id): Promise<PaymentEnd | undefined> {
  const isMeant = ({ payment }: Question) => sameId(payment.order.order_id, orderId);
  const earlier = await unclearOrders.findEarlier({ isMeant, isPaying: true });
  if (earlier?.outcome.kind === 'paid') earlier.forget();
  return earlier?.outcome;
}

async function byPayPay(payment: OrderPayment): Promise<PaymentEnd> {
  const { order, rewards } = payment;
  if (!(await checkModifiedOrder({ ...order, rewards }))) return stopped;

  const way = { link: 'tovaku://reservation', finish: paypayTransactionFinishReservation() };
  const step = await payloadOf(
    paymentPayPayReservation({
      ...bodyOf(payment),
      currency: 'JPY',
      order_description: 'Reservation Payment',
      ...(await payPayWay(way)),
    }),
  );
  if (!step) return stopped;

  const { card, ...paid } = payment;
  const { merchantPaymentId, codeId } = step;
  const { ask, forget } = await unclearOrders.keep({
    payment: paid,
    step: { merchantPaymentId, codeId },
  });
  const outcome = await payWithPayPay({ step, ...way, ask });
  if (outcome.kind === 'paid' || outcome.kind === 'refused') forget();
  return outcome;
}

/** The bank asks the holder of the card. */
async function confirm(uri: string, find: () => ReturnType<typeof findPaid>): Promise<PaymentEnd> {
  const { kind, query, close } = await openPage({
    screen: 'GmoWebViewScreen',
    uri,
    statuses: ['success', 'error'],
  });
  if (kind === 'left') {
    // Perhaps only after the bank's yes.
    const paid = await find();
    return paid === null ? unpaid : (paid ?? stopped);
  }
  if (kind === 'failed') {
    close();
    return unpaid;
  }
  const { p } = query;
  const outcome = p && (await findOutcome(() => paymentOrderInfo({ p }), { isPaid: true }));
  close();
  return outcome && ['paid', 'cancelled'].includes(outcome.kind) ? outcome : unseen;
}

/** With the registered card, or with points alone: the request itself pays. */
async function atOnce(payment: OrderPayment): Promise<PaymentEnd> {
  const { order_id } = payment.order;
  const find = () => findPaid(order_id);
  const send = async (): Promise<PaymentEnd | undefined> => {
    const answer: (PaymentStep & PaymentOrderResult) | undefined = await payloadOf(
      paymentsReservationSuccess(completionOf(payment)),
    );
    if (!answer) return undefined;
    return sameId(answer.acs, 2) && answer.redirectUrl
      ? confirm(answer.redirectUrl, find)
      : { kind: 'paid', result: answer };
  };
  const end = await sendOnce(`payment ${order_id}`, {
    send,
    find,
    findRefused: find,
    texts: {
      undone: t('ReservationsPayment.messagePaymentFail'),
      unknown: t('ReservationsPayment.resultUnknown'),
    },
  });
  return end ?? stopped;
}

/** Pays a treatment, at most once. What had no clear end before is cleared up first. */
export async function payOrder(payment: OrderPayment): Promise<PaymentEnd> {
  const { order, rewards, method } = payment;
  const { order_id } = order;
  const earlier = await findEarlier(order_id);
  if (earlier) return earlier;
  if (rewards.length > 0 && !(await scoValidateCoupons({ order_id, rewards }))) return stopped;
  return method === 'payPay' ? byPayPay(payment) : atOnce(payment);
}
