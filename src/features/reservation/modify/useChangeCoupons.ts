import { readCoupons } from '@/data/booking/changeCoupons';
import { noOffer } from '@/data/booking/coupons';
import { useRead } from '@/data/requests/useRead';
import type { ChangedReservation } from '@/features/menu/order';

import type { ModifiedBooking } from './useModifyBooking';

/** The coupons that could be used for the reservation as it is about to be. */
export function useChangeCoupons(booking: ModifiedBooking) {
  const { treatment, changeWith, menus, canAddCoupons } = booking;
  const change = changeWith() as ChangedReservation | undefined;
  const id = treatment.reservation?.first.reservation_id;
  const coupons = useRead(change && String(id), () => readCoupons(change!));
  const { data: list = noOffer, reload } = coupons;
  return {
    change,
    list,
    areOffered: canAddCoupons && list.singleCoupon.length + list.overallCoupon.length > 0,
    /** What has to be read again before one knows whether there are coupons. */
    failed: [menus, ...(canAddCoupons ? [coupons] : [])].find(({ status }) => status === 'error'),
    reload,
  };
}
