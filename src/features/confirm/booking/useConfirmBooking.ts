import { useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react';

import { getVoiceStatusInAccountSetting } from '@/data/booking/bookingParams';
import { readBookingPrice } from '@/data/booking/bookingPrice';
import { noCoupons, noOffer, type CouponSelection } from '@/data/booking/coupons';
import { useLoading } from '@/data/requests/useLoading';
import { useRead } from '@/data/requests/useRead';
import { readAccountSettings } from '@/data/session/accountSettings';
import { useShopFacts } from '@/data/shops/useShopFacts';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { CHOSEN, draftOf, forgetDraft, keepDraft } from '@/data/util/drafts';
import { noOptions } from '@/features/menu/options/options.rules';
import type { Id } from '@/types/base';
import type { BookingParams } from '@/types/bookingRequest';

import { canAddFoot, type BookingChoices } from './body.rules';
import { offeredCoupon, stillListed, stillUsable } from './coupons.rules';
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
import { messageFor } from './makeBooking';

/** What the customer has chosen, and what only the rules need of what was read. */
interface Held extends Pick<
  BookingChoices,
  'bodyCourses' | 'footCourses' | 'withMattress' | 'options' | 'comment'
> {
  /** None until it is read, or has failed. */
  history?: BookingChoices['history'];
  /** As is usual in the shop, until the customer says. */
  withFoot?: boolean;
  coupons: CouponSelection;
  isDeleted: boolean;
  /** The additional options that are switched on. */
  optionIds: readonly Id[];
  areOptionsLoading: boolean;
}

const nothing: Held = {
  bodyCourses: [],
  footCourses: [],
  withMattress: false,
  options: noOptions,
  comment: '',
  coupons: noCoupons,
  isDeleted: false,
  optionIds: [],
  areOptionsLoading: false,
};

const NOBODY: BookingChoices['nominations'] = [];

/** What the confirmation shows of the shop, or goes by. */
const SHOP_FACTS = ['shop_name', 'remarks', 'setting_price_display'] as const;

/** The booking that is about to be made: what is known of it, and what the customer chooses. */
export function useConfirmBooking(params: BookingParams) {
  const user = useAppSelector((state) => state.auth.userInfo);
  const conversation = useAppSelector(getVoiceStatusInAccountSetting);
  const customerId = getCustomerID({ userInfo: user });
  // The home reads them, which may have failed or still be under way.
  const areSettingsKnown = useAppSelector(({ stack }) => !!stack.accountSetting);
  const settings = useRead(
    customerId && !areSettingsKnown ? String(customerId) : undefined,
    readAccountSettings,
  );
  const { shop, ...shopRead } = useShopFacts(params.dataDetail, SHOP_FACTS);
  const entry = useMemo(() => ({ ...readEntry(params, user), shop }), [params, user, shop]);
  const message = messageFor({ ...entry.request, customer_id: customerId });
  const here = `${customerId} ${entry.request.shop_no}`;
  const [kept] = useState<Partial<Held>>(() => JSON.parse(draftOf(CHOSEN) || '{}')[here] ?? {});
  useEffect(() => forgetDraft(CHOSEN), []);
  const [held, setHeld] = useState<Held>(() => ({
    ...nothing,
    comment: draftOf(message),
    ...kept,
    ...params.draft,
  }));
  const { comment } = held;
  useEffect(() => keepDraft(message, comment), [message, comment]);
  /** Should this time not be had, another one begins with what was chosen here. */
  const keepForNext = () => {
    const { withFoot, withMattress, optionIds, coupons } = held;
    const chosen = { withFoot, withMattress, optionIds, coupons, ...(comment && { comment }) };
    keepDraft(CHOSEN, JSON.stringify({ [here]: chosen }));
  };
  // As it was last: something may be given up before one looks for another time.
  const keepUp = useEffectEvent(() => {
    if (draftOf(CHOSEN)) keepForNext();
  });
  useEffect(() => keepUp(), [held]);
  const change = useCallback(
    (part: Partial<Held>) => setHeld((before) => ({ ...before, ...part })),
    [],
  );
  const { isLoading, load } = useLoading();

  const therapists = useRead('', () => readNominations(entry));
  const nominations = therapists.data?.nominations ?? NOBODY;

  /** Whether feet and mattress can be had; a booking with a menu has no use for it. */
  const addOns = useRead(params.menuShopInfo ? undefined : '', async () => {
    const courses = await readCourses(entry);
    if (!courses) return undefined;
    change(courses);
    return readOptions(entry, courses, user);
  });

  const choices = useMemo<BookingChoices>(() => {
    const { history = [], options, ...rest } = held;
    const known = { ...rest, history, options, nominations, conversation, customerId };
    const isKnown = held.history && !held.areOptionsLoading && addOns.data;
    return {
      ...known,
      // A switch that isn't there can't be on.
      withMattress: held.withMattress && options.isMattressShown,
      withFoot:
        held.withFoot ??
        (!!isKnown && isKnown.isFootUsual && canAddFoot(entry, { ...known, withFoot: false })),
    };
  }, [held, nominations, conversation, customerId, addOns.data, entry]);

  /** Guests have none. What applies depends on the products, so they are read for each look at them. */
  const couponRead = useRead(customerId ? String(customerId) : undefined, () =>
    readCoupons(entry, choices),
  );
  const couponList = couponRead.data ?? noOffer;
  const offer = entry.request.reservations[0]?.reward_items?.[0];
  const coupons = useMemo(() => {
    if (offer) return offeredCoupon(couponList, offer.reward_item_id);
    if (held.coupons === kept.coupons) return stillUsable(held.coupons, couponList);
    return couponRead.data ? stillListed(held.coupons, couponRead.data) : held.coupons;
  }, [offer, couponList, couponRead.data, held.coupons, kept.coupons]);

  useEffect(() => {
    if (customerId) void readIsDeleted().then((isDeleted) => change({ isDeleted }));
  }, [customerId, change]);
  const readMenus = useEffectEvent(() => readHistory(entry, user));
  useEffect(() => {
    void load(async () => change({ history: await readMenus() }));
  }, [change, load]);

  const { totalPrice } = params;
  const question = totalPrice ? undefined : priceQuestion(entry, choices, user);
  const price = useRead(question, () => readBookingPrice(question ?? ''));

  const reads = [settings, shopRead, therapists, addOns, couponRead, price];
  const isBusy =
    isLoading || held.areOptionsLoading || reads.some(({ status }) => status === 'loading');
  // Once all that is read at first has answered, or failed, the page keeps its parts.
  const [phase, setPhase] = useState<'new' | 'reading' | 'settled'>('new');
  if (phase === 'new' && isBusy) setPhase('reading');
  if (phase === 'reading' && !isBusy) setPhase('settled');

  const { reload: readCouponsAgain } = couponRead;
  return {
    entry,
    choices,
    optionIds: held.optionIds,
    isDeleted: held.isDeleted,
    shopRead,
    addOns,
    price: totalPrice ? { ...price, data: totalPrice } : price,
    coupons,
    couponList,
    canAddCoupons: !!therapists.data?.canAddCoupons,
    /** What has to be read again before one knows whether there are coupons. */
    couponsFailed: customerId
      ? [therapists, couponRead].filter(({ status }) => status === 'error')
      : [],
    customerId,
    isLoading: isBusy,
    isSettled: phase === 'settled',
    load,
    change,
    keepForNext,
    reloadCoupons: useCallback(() => load(readCouponsAgain), [load, readCouponsAgain]),
  };
}

export type ConfirmedBooking = ReturnType<typeof useConfirmBooking>;
