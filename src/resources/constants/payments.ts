/** Units of a coupon's benefit, and whether it goes together with others. */
export const COUPON = {
  pointBonus: 1,
  money: 2,
  pointTime: 3,
  isAbleToBeUsedInCombinationOfRewards: 1,
  notAbleToBeUsedInCombinationOfRewards: 0,
} as const;

export const StatusPoint = {
  PURCHASING: 'PURCHASING',
  CANCELLATION: 'CANCELLATION',
  GIVENT_BY_GIFT_CARD: 'GIVENT_BY_GIFT_CARD',
  OPERATED_BY_ADMIN: 'OPERATED_BY_ADMIN',
  EXPIRED: 'EXPIRED',
  EVENT: 'EVENT',
  DATA_MIGRATION: 'DATA_MIGRATION',
} as const;

export const StatusPointType = {
  LIMITED_TIME_BONUS_POINT: 'LIMITED_TIME_BONUS_POINT',
  BONUS_POINT: 'BONUS_POINT',
  CHARGE_POINT: 'CHARGE_POINT',
} as const;

export interface PaymentMethod {
  id: number;
  namePayment: string;
  status: number;
  selected: boolean;
  infor: boolean;
  numberCard?: string;
  textInfor?: string;
}

// Purchases and reservations number their methods differently.
export const listMethodPayment: readonly PaymentMethod[] = [
  { id: 2, namePayment: 'PayPay', status: 1, selected: true, infor: false },
];

export const LIST_METHOD_PAYMENT_RESERVATIONS: readonly PaymentMethod[] = [
  { id: 1, namePayment: 'PayPay', status: 1, selected: true, infor: false },
];

/** How a PayPay payment is handed over. */
export const redirectType = { APP: 'APP_DEEP_LINK', WEB: 'WEB_LINK' } as const;

export const ConfigPayPay = {
  paypay: { pkgName: 'jp.ne.paypay.android.app', urlScheme: 'paypay', urlParams: 'app' },
} as const;
