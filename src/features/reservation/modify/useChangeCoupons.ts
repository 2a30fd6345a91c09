import { readCoupons } from '@/data/util/changeCoupons';
import { noOffer } from '@/data/util/coupons';
import { useRead } from '@/data/util/useRead';
import type { ChangedReservation } from '@/features/menu/order';

import type { ModifiedBooking } from './useModifyBooking';

/** The coupons that could be used for the reservation as it is about to be. */
export function useChangeCoupons({ treatment, changeWith, canAddCoupons }: ModifiedBooking) {
  const change = changeWith() as ChangedReservation | undefined;
  const id = treatment.reservation?.first.reservation_id;
  const {
    data: list = noOffer,
    status,
    reload,
  } = useRead(change && String(id), () => readCoupons(change!));
  return {
    change,
    list,
    areOffered: canAddCoupons && list.singleCoupon.length + list.overallCoupon.length > 0,
    hasFailed: canAddCoupons && status === 'error',
    reload,
  };
}
