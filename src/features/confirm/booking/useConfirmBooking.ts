import { useCallback, useEffect, useMemo, useRef, useState } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { readBookingPrice } from '@/data/util/bookingPrice';
import { noCoupons, noOffer, type CouponList, type CouponSelection } from '@/data/util/coupons';
import { getCustomerID } from '@/data/util/customer';
import { useLoading } from '@/data/util/useLoading';
import { useNewest } from '@/data/util/useNewest';
import { useRead } from '@/data/util/useRead';
import { useShopFacts } from '@/data/util/useShopFacts';
import { noOptions } from '@/features/menu/options/options.rules';
import type { Id } from '@/types/base';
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
  priceQuestion,
} from './loads';

interface Held extends Omit<BookingChoices, 'customerId'> {
  canAddCoupons: boolean;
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
  couponList: noOffer,
  coupons: noCoupons,
  isDeleted: false,
  optionIds: [],
};

/** What the confirmation shows of the shop, or goes by. */
const SHOP_FACTS = ['shop_name', 'remarks', 'setting_price_display'] as const;

/** The booking that is about to be made: what is known of it, and what the customer chooses. */
export function useConfirmBooking(params: BookingParams) {
  const user = useAppSelector((state) => state.auth.userInfo);
  const customerId = getCustomerID({ userInfo: user });
  const { shop, ...shopRead } = useShopFacts(params.dataDetail, SHOP_FACTS);
  const entry = useMemo(() => ({ ...readEntry(params, user), shop }), [params, user, shop]);
  const [held, setHeld] = useState<Held>({ ...nothing, ...params.draft });
  const change = useCallback((part: Partial<Held> | undefined) => {
    if (part) setHeld((before) => ({ ...before, ...part }));
  }, []);
  const { isLoading, load } = useLoading();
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
    const readBefore = async () => {
      change(await readNominations(booking));
      change({ history: await readHistory(booking, customer) });
    };
    if (getCustomerID({ userInfo: customer })) {
      void readIsDeleted().then((isDeleted) => change({ isDeleted }));
    }
    void reloadCoupons();
    void load(readBefore);
  }, [change, load, reloadCoupons]);

  /** Whether feet and mattress can be had; a booking with a menu has no use for it. */
  const addOns = useRead(params.menuShopInfo ? undefined : '', async () => {
    const courses = await readCourses(entry);
    if (!courses) return undefined;
    change(courses);
    const offered = await readOptions(entry, courses, user);
    if (offered?.isFootUsual && !params.draft) change({ withFoot: true });
    return offered;
  });

  const { totalPrice } = params;
  const question = totalPrice ? undefined : priceQuestion(entry, held, user);
  const price = useRead(question, () => readBookingPrice(question ?? ''));

  const isBusy = isLoading || [shopRead, addOns, price].some(({ status }) => status === 'loading');
  // Once all that is read at first has answered, or failed, the page keeps its parts.
  const [phase, setPhase] = useState<'new' | 'reading' | 'settled'>('new');
  if (phase === 'new' && isBusy) setPhase('reading');
  if (phase === 'reading' && !isBusy) setPhase('settled');

  const choices = useMemo<BookingChoices>(() => ({ ...held, customerId }), [held, customerId]);

  return {
    entry,
    ...held,
    shopRead,
    addOns,
    price: totalPrice ? { ...price, data: totalPrice } : price,
    choices,
    customerId,
    isLoading: isBusy,
    isSettled: phase === 'settled',
    load,
    change,
    reloadCoupons,
  };
}

export type ConfirmedBooking = ReturnType<typeof useConfirmBooking>;
