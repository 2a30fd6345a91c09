import type { Id, Numeric, ShopId } from '@/types/base';

/** The server's check-out of a treatment, under the names of this screen. */
export interface TreatmentPaymentParams {
  orderId: Id;
  modifiedOrder: string;
  /** Yen before points and coupons. */
  totalAmountPayment: Numeric;
  mstShopId: ShopId;
  productId: Id | Id[];
  treatmentMinute: number;
  totalAquiredBonusPoint: Numeric;
  /** Coupons that are chosen from the start. */
  rewardItem: { id: Id }[];
  /** Whether the treatment was booked with coupons; then it takes no others. */
  obj_apply_reward: { value: boolean };
  pointProduct: unknown;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ReservationsPaymentComponent: TreatmentPaymentParams;
  }
}
