import { useRef, useState } from 'react';

import { getState } from '@/data/access';
import { scoQRCoupon } from '@/data/api/coupons';
import { isCancelled } from '@/data/api/request';
import { couponIdOf } from '@/data/booking/coupons';
import { useLoading } from '@/data/requests/useLoading';
import { getCustomerID } from '@/data/util/customer';
import { responseSuccess } from '@/data/util/response';
import { REST } from '@/data/util/useCodeScan';
import { useNewest } from '@/data/util/useNewest';
import { t } from '@/resources/translator';
import type { Id, ShopId } from '@/types/base';
import type { CheckoutCoupon } from '@/types/coupon';

interface Options {
  mstShopId: ShopId;
  productId: Id[];
  /** Closes the scanner. */
  onAdded: (coupons: CheckoutCoupon[]) => void;
}

/** Adds the coupon whose code the camera sees. The camera tells of it many times. */
export function useCouponScan({ mstShopId, productId, onAdded }: Options) {
  const isTaken = useRef(false);
  const { isLoading, load } = useLoading();
  const newest = useNewest();
  /** Why the coupon wasn't added; the text can be empty. */
  const [refusal, setRefusal] = useState<string>();
  const goOn = () => {
    setRefusal(undefined);
    setTimeout(() => {
      isTaken.current = false;
    }, REST);
  };

  const insertCoupon = async (code: string): Promise<void> => {
    // The scanner may have been closed meanwhile.
    const isOpen = newest();
    try {
      if (!mstShopId) throw undefined;
      const customer = getCustomerID(getState().auth);
      const answer = await scoQRCoupon(mstShopId, code, customer, productId);
      if (!isOpen()) return;
      if (!answer) {
        goOn();
        return;
      }
      if (!responseSuccess(answer)) throw answer;
      const { status_code, data } = answer.data;
      if (Number(status_code) === 200) {
        onAdded(Array.isArray(data) ? data : []);
      } else {
        setRefusal((!Array.isArray(data) && data?.message) || '');
      }
    } catch (failure) {
      if (!isOpen()) return;
      if (isCancelled(failure)) goOn();
      else setRefusal(t('Coupon.notAdded'));
    }
  };

  const onBarCodeRead = (text: string): void => {
    if (isTaken.current) return;
    const code = couponIdOf(text);
    if (!code) return;
    isTaken.current = true;
    void load(() => insertCoupon(code));
  };

  return { onBarCodeRead, isLoading, refusal, goOn };
}
