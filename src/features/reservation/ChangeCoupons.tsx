import { useMemo } from 'react';

import { couponProducts } from '@/data/booking/changeCoupons';
import type { CouponList } from '@/data/booking/coupons';
import { Coupons } from '@/features/confirm/coupons/Coupons';
import type { ChangedReservation } from '@/features/menu/order';
import { OPTION_COUPON } from '@/resources/constants/booking';
import type { RewardItem } from '@/types/coupon';

import { chosenAmong, itemsOf } from './coupons';

interface Props {
  change: ChangedReservation;
  list: CouponList;
  /** Those that apply so far. */
  items: readonly RewardItem[] | undefined;
  onChoose: (items: RewardItem[]) => void;
  onRefresh: () => unknown;
  onClose: () => void;
}

/** Chooses the coupons of a reservation. One that is scanned joins the list, to be chosen there. */
export function ChangeCoupons({ change, list, items, onChoose, ...picker }: Props) {
  const choice = useMemo(() => chosenAmong(list, items), [list, items]);
  const products = couponProducts(change);
  return (
    <Coupons
      {...picker}
      visible
      listCoupon={list}
      coupon={choice}
      onCoupons={(chosen, origin) => !origin && onChoose(itemsOf(chosen, products))}
      from={OPTION_COUPON.OPTION_MODIFY}
      date_booking={change.target_date ?? ''}
      mstShopId={change.shop_id ?? ''}
      productId={products}
    />
  );
}
