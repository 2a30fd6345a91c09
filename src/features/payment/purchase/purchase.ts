import { dispatch, getState } from '@/data/access';
import {
  checkAllowPaymentAmount,
  checkBuyItem,
  completePaymentServiceTicket,
  createUrlPaymentType,
  getAllListServiceTicket,
  giftCardChargePointInfo,
  gmoPaymentMemberIdTransaction,
  gmoPaymentTransaction,
  gmoPaymentTransactionFinish,
  gmoTransactionSubmit,
  listGifCard,
  paymentPayPay,
  paymentServiceTicketGmo,
  paypayTransactionFinish,
  paypayTransactionSubmit,
  serviceTicketInfo,
  transactionFinishServiceTicket,
} from '@/data/api/payments';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { sameId } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { responseSuccess, type listOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Answer, Id, Numeric, Payload } from '@/types/base';
import type {
  PaymentStep,
  PendingPurchase,
  PurchaseResult,
  ServiceTicketPackage,
  StoredCard,
} from '@/types/payment';

import { payPayWay } from '../handOver/payPay';
import { countGiftCards } from './countGiftCards';
import { chargePoints, giftCard, type PurchaseKind } from './kinds';

type Asked<T> = Promise<Answer<Payload<T>> | undefined>;

export interface Held {
  id: string;
  /** Missing where the entry doesn't tell. */
  isSame: boolean | undefined;
  /** When it was bought. */
  time?: string;
  result: PurchaseResult;
}

/** The requests that pay for something, and that find out what came of it. */
export interface Purchase {
  /** What it is made from. */
  params: Partial<PurchaseParams>;
  /** Open payments of the same thing are cleared up first. */
  thing: string;
  amount: number;
  /** False when nothing was asked, as during maintenance; fails with the reason when it may not be. */
  isAllowed: () => Promise<boolean>;
  payPay: { link: string; finish: string };
  startPayPay: (way: Awaited<ReturnType<typeof payPayWay>>) => Asked<PaymentStep>;
  completePayPay: (payment: Id | undefined) => Asked<PendingPurchase>;
  cardFinish: string;
  startCardPage: () => Asked<PaymentStep>;
  completeCard: (payment: Id | undefined) => Asked<PendingPurchase>;
  /** Before each question about a card payment. */
  cardWait: number;
  /** Charges the card, unless its bank wants to ask first. */
  chargeCard: (card: StoredCard) => Asked<PaymentStep & PurchaseResult>;
  afterBank: (order: Id | undefined) => Asked<PendingPurchase>;
  /** All that was ever bought, with a mark on what looks like this purchase. */
  readHeld: (read: typeof listOf) => Promise<Held[] | undefined>;
  /** Its id there; empty when the result doesn't tell. */
  idOf: (result: PurchaseResult) => string;
  showResult: (result: PurchaseResult) => void;
  /** Where the customer finds what was bought. */
  listName: string;
  openList: () => void;
}

export const openPurchases = () =>
  NavigationHelper.navigate('HistoryRegisterPointScreen', { source: 2 });
export const openTickets = () => NavigationHelper.navigate('ReceiveServiceTicketScreen');

/** PayPay confirms a payment a moment after the customer. */
export const CONFIRMING = 1000;

export interface PurchaseParams {
  valueMoney: Numeric;
  /** 1 a gift card, 3 charge points. */
  valueRedirect: Id;
  /** Under which the server expects the payment. */
  valueIdPaymentAmount: Id;
  /** A package of service tickets, in place of an amount. */
  dataTicket: ServiceTicketPackage & { comboTicket?: boolean };
  /** The purchase began in the home's tab, and ends there. */
  goToTabTop: boolean;
}

export const isGiftCard = ({ valueRedirect }: Partial<PurchaseParams>): boolean =>
  sameId(valueRedirect, giftCard.valueRedirect);

export const purchaseOf = (params: Partial<PurchaseParams>): Purchase =>
  params.dataTicket?.comboTicket
    ? packagePurchase(params, params.dataTicket)
    : amountPurchase(params);

const payer = () => {
  const { auth } = getState();
  return {
    customer_id: getCustomerID(auth),
    members_card_no: getMemberCardNo(auth),
    device_id: auth.userInfo?.uniqueIdDevice ?? '',
  };
};

async function isGranted(asked: Promise<Answer | undefined>): Promise<boolean> {
  const answer = await asked;
  if (answer && !responseSuccess(answer)) throw answer;
  return !!answer;
}

/** Of a card that counts as points. */
const CHARGED = 2;

export const thingOf = ({ valueRedirect }: PurchaseKind) => `amount ${valueRedirect}`;

/** A gift card or charge points. */
function amountPurchase(params: Partial<PurchaseParams>): Purchase {
  const { valueMoney, valueRedirect, valueIdPaymentAmount, goToTabTop } = params;
  const kind = isGiftCard(params) ? giftCard : chargePoints;
  const { customer_id, members_card_no, device_id } = payer();
  const payment = { amount: String(valueMoney ?? ''), payment_amount_id: valueIdPaymentAmount };
  const byCard = { ...payment, charge_type: String(kind.chargeType), device_id, members_card_no };
  const completion = (merchant_payment_id: Id | undefined) => ({
    merchant_payment_id,
    charge_type: kind.chargeType,
    device_id,
    payment_amount_id: valueIdPaymentAmount,
  });

  return {
    params,
    thing: thingOf(kind),
    amount: Number(valueMoney),
    isAllowed: async () =>
      (await isGranted(checkBuyItem(kind.itemType, payment.amount))) &&
      (await isGranted(checkAllowPaymentAmount(kind.chargeType))),
    payPay: { link: 'tovaku://', finish: paypayTransactionFinish() },
    startPayPay: (way) =>
      paymentPayPay({
        ...payment,
        ...way,
        currency: 'JPY',
        order_description: kind === giftCard ? 'GiftCard' : 'Point',
      }),
    completePayPay: (id) => paypayTransactionSubmit(completion(id)),
    cardFinish: gmoPaymentTransactionFinish(),
    startCardPage: () =>
      gmoPaymentTransaction({
        ...byCard,
        redirect_url: gmoPaymentTransactionFinish(),
        type: 'input',
      }),
    completeCard: (id) => gmoTransactionSubmit(completion(id)),
    cardWait: 0,
    chargeCard: ({ cardSeq }) => gmoPaymentMemberIdTransaction({ ...byCard, card_seq: cardSeq }),
    afterBank: (order_id = '') => giftCardChargePointInfo({ customer_id, order_id }),
    idOf: ({ id = '' }) => String(id),
    readHeld: async (read) =>
      (await read(listGifCard(1, '', '')))?.map(({ GiftCards: card }) => ({
        id: String(card.id),
        isSame:
          sameId(card.status, CHARGED) === (kind === chargePoints) &&
          Number(card.amount) === Number(valueMoney),
        time: card.created_at,
        result: card,
      })),
    showResult: (dataInfoNumberCard) => {
      void countGiftCards();
      // The home shows the balance.
      dispatch(getUserInfoAction());
      NavigationHelper.navigate('CompletePaymentScreen', {
        dataInfoNumberCard,
        valueRedirect,
        goToTabTop,
      });
    },
    listName: t('BuyGiftCardChargePoint.title_screen_history_register_point'),
    openList: () => {
      void countGiftCards();
      openPurchases();
    },
  };
}

const PAYPAY = 0;
const CARD = 1;

/** A package of service tickets. */
function packagePurchase(params: Partial<PurchaseParams>, ticket: ServiceTicketPackage): Purchase {
  const { customer_id, members_card_no, device_id } = payer();
  const order = {
    amount: ticket.sales_price,
    ticket_name: ticket.receipt_name,
    expiration_date: ticket.applicable_end_date,
    ticket_number: ticket.product_id,
    device_id,
  };
  const finish = transactionFinishServiceTicket();
  const start = (payment_method: number, way: object) =>
    createUrlPaymentType({ ...order, ...way, payment_method, order_description: 'SERVICE-KEN' });
  const complete = (payment_method: number) => (merchant_payment_id: Id | undefined) =>
    completePaymentServiceTicket({ ...order, merchant_payment_id, payment_method });

  return {
    params,
    thing: `package ${ticket.product_id}`,
    amount: Number(ticket.sales_price),
    // It was asked when the package was chosen.
    isAllowed: async () => true,
    payPay: { link: 'tovaku://servicePayment', finish },
    startPayPay: (way) => start(PAYPAY, way),
    completePayPay: complete(PAYPAY),
    cardFinish: finish,
    // It comes back to the address either way.
    startCardPage: async () => start(CARD, await payPayWay({ link: finish, finish })),
    completeCard: complete(CARD),
    cardWait: CONFIRMING,
    chargeCard: ({ cardSeq, cardName }) =>
      paymentServiceTicketGmo({ ...order, members_card_no, card_seq: cardSeq, cardName }),
    afterBank: (order_id = '') => serviceTicketInfo({ customer_id, order_id }),
    idOf: ({ order_id = '' }) => String(order_id),
    readHeld: async (read) => {
      const tickets = await read(getAllListServiceTicket());
      const orders = new Map(
        tickets?.map((one) => [String(one.order_id ?? one.reward_item_id), one]),
      );
      return (
        tickets &&
        [...orders].map(([id, { name, time }]) => ({
          id,
          time,
          // Without the number of tickets, or under another name altogether.
          isSame: (!!name && ticket.receipt_name?.startsWith(name)) || undefined,
          result: { order_id: id, ticket_name: ticket.receipt_name, amount: ticket.sales_price },
        }))
      );
    },
    showResult: (dataInfoNumberCard) =>
      NavigationHelper.navigate('CompletePaymentScreen', {
        comboTicket: true,
        dataInfoNumberCard,
        goToTabTop: params.goToTabTop,
      }),
    listName: t('HeldTickets.title'),
    openList: openTickets,
  };
}
