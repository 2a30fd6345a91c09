import { useMemo, useState } from 'react';

import { getScoListCoupon } from '@/data/api/coupons';
import {
  getOverallCouponAndSingleCoupon,
  getRewardItem,
  type CouponSelection,
} from '@/data/booking/coupons';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { fieldsOf } from '@/data/util/response';

import type { TreatmentPaymentParams } from './params';

/** The coupons that an order can take, and those that the customer has chosen for it. */
export function useOrderCoupons(params: Partial<TreatmentPaymentParams>) {
  const { orderId, mstShopId = '', productId = [], rewardItem, obj_apply_reward } = params;
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const products = [productId].flat();
  const wereBooked = isTrue(obj_apply_reward?.value);
  const read = useRead(wereBooked ? undefined : `${customer} ${orderId}`, () =>
    fieldsOf(
      getScoListCoupon({ mst_shop_id: mstShopId, customer_id: customer, product_id: products }),
      'data',
    ),
  );

  const offered = read.data?.rewards;
  const list = useMemo(() => getOverallCouponAndSingleCoupon(offered), [offered]);
  const preset = useMemo(
    () => getRewardItem(offered?.filter(({ id }) => rewardItem?.some((one) => sameId(one.id, id)))),
    [offered, rewardItem],
  );
  const [choice, choose] = useState<CouponSelection>();

  return {
    read,
    list,
    chosen: choice ?? preset,
    choose,
    shopId: mstShopId,
    products,
    /** An order that was booked with coupons takes no others. */
    wereBooked,
  };
}
