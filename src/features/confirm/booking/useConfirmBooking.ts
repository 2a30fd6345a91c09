import { useCallback, useEffect, useMemo, useRef, useState } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { noCoupons, noOffer, type CouponList, type CouponSelection } from '@/data/util/coupons';
import { getCustomerID } from '@/data/util/customer';
import { useLoading } from '@/data/util/useLoading';
import { useNewest } from '@/data/util/useNewest';
import { noOptions } from '@/features/menu/options/options.rules';
import type { Id, Numeric } from '@/types/base';
import type { BookingParams } from '@/types/bookingRoad';

import type { BookingChoices } from './body.rules';
import { offeredCoupon, stillListed } from './coupons.rules';
import { readEntry } from './entry';
import {
  readCoupons,
  readCourses,
  readHistory,
  readIsDeleted,
  readNominations,
  readOptions,
  readPrice,
} from './loads';

interface Held extends Omit<BookingChoices, 'customerId'> {
  canAddCoupons: boolean;
  hasMattress: boolean;
  hasFoot: boolean;
  price: Numeric | undefined;
  couponList: CouponList;
  coupons: CouponSelection;
  isDeleted: boolean;
  /** The additional options that are switched on. */
  optionIds: readonly Id[];
}

const nothing: Held = {
  nominations: [],
  history: [],
  bodyCourses: [],
  footCourses: [],
  withFoot: false,
  withMattress: false,
  options: noOptions,
  comment: '',
  canAddCoupons: false,
  hasMattress: false,
  hasFoot: false,
  price: undefined,
  couponList: noOffer,
  coupons: noCoupons,
  isDeleted: false,
  optionIds: [],
};

/** The booking that is about to be made: what is known of it, and what the customer chooses. */
export function useConfirmBooking(params: BookingParams) {
  const user = useAppSelector((state) => state.auth.userInfo);
  const customerId = getCustomerID({ userInfo: user });
  const entry = useMemo(() => readEntry(params, user), [params, user]);
  const [held, setHeld] = useState<Held>({ ...nothing, ...params.draft });
  const change = useCallback((part: Partial<Held> | undefined) => {
    if (part) setHeld((before) => ({ ...before, ...part }));
  }, []);
  const { isLoading, load } = useLoading();
  const newestPrice = useNewest();
  const newestCoupons = useNewest();

  // Loads that end later go by what is chosen then.
  const latest = useRef({ entry, held, user });
  useEffect(() => {
    latest.current = { entry, held, user };
  });

  /** Again each time the picker opens: what applies depends on the products. */
  const reloadCoupons = useCallback(
    () =>
      load(async () => {
        const isNewest = newestCoupons();
        const { entry: booking, held: choices, user: customer } = latest.current;
        const id = getCustomerID({ userInfo: customer });
        const list = await readCoupons(booking, { ...choices, customerId: id });
        if (!list || !isNewest()) return;
        const offer = booking.request.reservations[0]?.reward_items?.[0];
        setHeld((before) => ({
          ...before,
          couponList: list,
          coupons: offer
            ? offeredCoupon(list, offer.reward_item_id)
            : stillListed(before.coupons, list),
        }));
      }),
    [load, newestCoupons],
  );

  useEffect(() => {
    const { entry: booking, user: customer } = latest.current;
    const { draft } = booking.params;
    const readBefore = async () => {
      if (booking.params.menuShopInfo) {
        change(await readNominations(booking));
      } else {
        const courses = await readCourses(booking);
        change(courses);
        const [nominations, options] = await Promise.all([
          readNominations(booking),
          courses && readOptions(booking, courses, customer),
        ]);
        change({ ...nominations, ...options, ...(draft && { withFoot: draft.withFoot }) });
      }
      change({ history: await readHistory(booking, customer) });
    };
    if (getCustomerID({ userInfo: customer })) {
      void readIsDeleted().then((isDeleted) => change({ isDeleted }));
    }
    void reloadCoupons();
    void load(readBefore);
  }, [change, load, reloadCoupons]);

  const { withFoot, withMattress, options } = held;
  const { totalPrice } = params;
  useEffect(() => {
    if (totalPrice) return;
    const isNewest = newestPrice();
    void load(async () => {
      const price = await readPrice(entry, { withFoot, withMattress, options }, user);
      if (price !== undefined && isNewest()) change({ price });
    });
  }, [entry, user, totalPrice, withFoot, withMattress, options, newestPrice, load, change]);

  const choices = useMemo<BookingChoices>(() => ({ ...held, customerId }), [held, customerId]);

  return {
    entry,
    ...held,
    price: totalPrice || held.price,
    choices,
    customerId,
    isLoading,
    load,
    change,
    reloadCoupons,
  };
}

export type ConfirmedBooking = ReturnType<typeof useConfirmBooking>;
