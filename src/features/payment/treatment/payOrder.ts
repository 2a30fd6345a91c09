import { getState } from '@/data/access';
import {
  checkModifiedOrder,
  gmoSecureTransactionFinish,
  paymentOrderInfo,
  paymentPayPayReservation,
  paymentsReservationSuccess,
  paypayTransactionFinishReservation,
  scoValidateCoupons,
} from '@/data/api/payments';
import { getDataReviewNotifi } from '@/data/api/reservations';
import { openReservations } from '@/data/destinations';
import { sameId } from '@/data/util/compare';
import { getMemberCardNo } from '@/data/util/customer';
import { certainListOf, payloadOf } from '@/data/util/response';
import type { Id } from '@/types/base';
import type { PaymentOrderResult, PaymentStep, StoredCard } from '@/types/payment';

import { lookUp, outcomeOf } from '../ending/outcome';
import { paymentsOf } from '../ending/payments';
import { payPayWay } from '../handOver/payPay';
import type { Reward, usedPoints } from './amounts.rules';
import { HISTORY, tellEnd } from './tellEnd';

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

type PayPayStep = Pick<PaymentStep, 'merchantPaymentId' | 'codeId'>;

const completionOf = (payment: OrderPayment, step?: PayPayStep) => ({
  ...bodyOf(payment),
  merchant_payment_id: step?.merchantPaymentId ?? 0,
  codeId: step?.codeId ?? 0,
  payment_method: METHODS[payment.method],
  card_seq: payment.method === 'card' ? payment.card?.cardSeq : '',
  cardNo: payment.card?.cardNo ?? '',
  cardName: payment.card?.cardName ?? '',
  customer_name: getState().auth.userInfo?.name,
});

/** A treatment stands in the history as soon as it is paid, without the parts of its payment. */
const findInHistory = (order_id: Id) =>
  lookUp(async (): Promise<PaymentOrderResult | null | undefined> => {
    const orders = await certainListOf(getDataReviewNotifi(1, 0, order_id), 'orders');
    const isPaid = (one: { id?: Id; app_status?: Id }) =>
      sameId(one.id, order_id) && sameId(one.app_status, PAID_IN_APP);
    return orders && (orders.some(isPaid) ? { order_id } : null);
  });

/** No card: who pays by PayPay uses none, and the others are looked up in the history. */
interface Question {
  payment: Omit<OrderPayment, 'card'>;
  payPay?: PayPayStep;
}

export const treatments = paymentsOf<Question, PaymentOrderResult>({
  purpose: 'treatment',
  ask: async ({ question: { payment, payPay } }, isAgain) => {
    const complete = () =>
      outcomeOf(() => paymentsReservationSuccess(completionOf(payment, payPay)));
    if (payPay && !isAgain) return complete();
    // The completion also takes the points, so it isn't sent once the order is paid.
    const found = await findInHistory(payment.order.order_id);
    return payPay && found.kind !== 'paid' ? complete() : found;
  },
  idOf: (_, { order_id }) => String(order_id),
  tell: (_, end) => tellEnd(end),
  placeOf: () => ({ listName: HISTORY, openList: openReservations }),
});

const begin = ({ card, ...payment }: OrderPayment, payPay?: PayPayStep) =>
  treatments.begin({
    thing: String(payment.order.order_id),
    amount: payment.amount,
    question: { payment, payPay },
  });

async function byPayPay(payment: OrderPayment): Promise<void> {
  const { order, rewards } = payment;
  if (!(await checkModifiedOrder({ ...order, rewards }))) return;
  const way = { link: 'tovaku://reservation', finish: paypayTransactionFinishReservation() };
  const step = await payloadOf(
    paymentPayPayReservation({
      ...bodyOf(payment),
      currency: 'JPY',
      order_description: 'Reservation Payment',
      ...(await payPayWay(way)),
    }),
  );
  if (!step) return;
  const { merchantPaymentId, codeId } = step;
  await treatments.payByPayPay(await begin(payment, { merchantPaymentId, codeId }), {
    step,
    ...way,
  });
}

/** With the registered card, or with points alone. */
async function atOnce(payment: OrderPayment): Promise<void> {
  const begun = await begin(payment);
  await treatments.charge(
    begun,
    () => paymentsReservationSuccess(completionOf(payment)),
    ({ redirectUrl: uri, html = '' }) =>
      treatments.payOnPage(
        begun,
        {
          ...(uri
            ? { screen: 'GmoWebViewScreen', uri }
            : { screen: 'SecurityGmo', html, finish: gmoSecureTransactionFinish() }),
          statuses: ['success', 'error'],
        },
        {
          // Nobody hurries back from the bank's page: what isn't there now is looked for next time.
          retries: 1,
          confirmed: ({ p }) =>
            p ? outcomeOf(() => paymentOrderInfo({ p })) : treatments.ask(begun),
        },
      ),
  );
}

/** Pays a treatment, at most once. What had no clear end before is cleared up first. */
export async function payOrder(payment: OrderPayment): Promise<void> {
  const { order, rewards, method } = payment;
  const { order_id } = order;
  if (!(await treatments.isWayFree(String(order_id)))) return;
  if (rewards.length > 0 && !(await scoValidateCoupons({ order_id, rewards }))) return;
  await (method === 'payPay' ? byPayPay(payment) : atOnce(payment));
}
