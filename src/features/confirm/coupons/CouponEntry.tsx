import { useState } from 'react';

import { unlessLeft } from '@/navigation/unlessLeft';
import { OPTION_COUPON } from '@/resources/constants/booking';

import { finishedBody, productsOf } from '../booking/body.rules';
import type { ConfirmedBooking } from '../booking/useConfirmBooking';
import { CouponButton } from './CouponButton';
import { Coupons } from './Coupons';

/** Leads to the coupons that a booking could use. An offer has its own and takes no others. */
export function CouponEntry({ booking }: { booking: ConfirmedBooking }) {
  const [isOpen, setOpen] = useState(false);
  const { entry, choices, couponList, coupons, canAddCoupons, change, reloadCoupons } = booking;
  const hasCoupons = couponList.singleCoupon.length + couponList.overallCoupon.length > 0;

  return (
    <>
      {hasCoupons && canAddCoupons && !entry.isOffer && (
        <CouponButton
          onPress={async () => {
            if (await unlessLeft(reloadCoupons())) setOpen(true);
          }}
        />
      )}
      {isOpen && (
        <Coupons
          visible
          listCoupon={couponList}
          coupon={coupons}
          onCoupons={(choice) => change({ coupons: choice })}
          onClose={() => setOpen(false)}
          onRefresh={reloadCoupons}
          from={OPTION_COUPON.OPTION_BOOKING}
          date_booking={entry.date}
          mstShopId={entry.shopId}
          productId={productsOf(finishedBody(entry, choices))}
        />
      )}
    </>
  );
}
