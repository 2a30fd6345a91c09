import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getState } from '@/data/access';
import { findChoice, isSameChoice } from '@/data/booking/nomination';
import { openWeekCalendarOfTab } from '@/data/destinations';
import { bookedShop } from '@/data/shops/bookedShop';
import { isTrue, sameId } from '@/data/util/compare';
import { toggleShopFavorite, useShopHearts } from '@/features/search/shop/toggleShopFavorite';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import type { SearchCondition } from '@/types/booking';
import type { NominationChoice } from '@/types/therapist';

import {
  bookingContext,
  bookingRequest,
  weekCalendarParams,
  type ChosenTherapist,
} from '../booking/handOff.rules';
import { useBookingError } from '../page/useBookingError';
import { useShopPage, type ShopPageProps } from '../page/useShopPage';

/** What the controls of the page do. */
export function useShopContentV2(props: ShopPageProps) {
  const page = useShopPage(props);
  const { facts, book } = page;
  const { condition, shop, shopId, shopNo } = facts;

  const dataShop = bookedShop({ id: shopId, no: shopNo, record: shop });
  // Where a chat's link has asked for one, or a booking with one has come to nothing.
  const [asked] = condition.listTherapist ?? [];
  // Women or men are asked for by everybody.
  const persons =
    asked?.therapist_type === 'PERSONAL' ? 1 : Number(condition.numberOfCustomers) || 1;
  /** Whom each person has wanted since then. A therapist whose calendar was opened is only looked at. */
  const [held, setHeld] = useState<{ of: unknown; wishes?: readonly NominationChoice[] }>();
  const wishes =
    held?.of === condition.listTherapist
      ? held?.wishes
      : asked && Array.from({ length: persons }, () => asked);
  const take = (chosen: Partial<SearchCondition>) => {
    const { listTherapist } = chosen;
    if (listTherapist) setHeld({ of: condition.listTherapist, wishes: listTherapist });
    page.takeSearch(chosen);
  };
  const openCalendar = (
    therapist?: NominationChoice,
    target_date = condition.targetDate.targetDateEN,
  ) =>
    NavigationHelper.navigate('CalendarScreenV2', {
      dataShop,
      tpDefault: therapist,
      listTpDefault: therapist ? undefined : wishes,
      searchCondition: {
        target_date,
        treatment_minutes: condition.coursesMinutes.treatment_minutes,
        number_of_customers: condition.numberOfCustomers,
      },
      offersShorter: true,
      callBackUpdateParam: (chosen) => {
        const isWish = (one: NominationChoice) =>
          one.therapist_type !== 'NONE' && !(therapist && isSameChoice(one, therapist));
        if (!therapist || chosen.listTherapist?.some(isWish)) take(chosen);
        else page.takeSearch(chosen);
      },
    });
  useBookingError(props, openCalendar);

  return {
    ...page,
    toggleFavourite: useFavourite(page),
    bookToday: () =>
      book(() =>
        NavigationHelper.navigate('BookingToday', {
          dataShop,
          tpDefault: findChoice(wishes, asked),
          callBackUpdateParam: take,
        }),
      ),
    bookOnCalendar: () => book(() => openCalendar()),
    bookOnDay: (therapist: NominationChoice, date: string) =>
      book(() => openCalendar(therapist, date)),
    goToWeekCalendarTherapist: (therapist: ChosenTherapist) =>
      book(() => {
        const calendar = weekCalendarParams(facts, therapist);
        const listTherapist = therapist.from === 'ranking' ? [therapist] : [];
        openWeekCalendarOfTab({
          ...calendar,
          paramReservation: { ...calendar.paramReservation, listTherapist },
          callBackUpdateParam: page.takeSearch,
        });
      }),
    onPressToRankingByShop: () => {
      const { routeName } = getState().bottom;
      NavigationHelper.navigate(`TherapistRanking${routeName}`, {
        tabIndex: 4,
        fromShopDetail: true,
        dataShop: {
          shop_no: shopNo,
          shop_id: shopId,
          shop_name: shop.shop_name ?? '',
          pref_name: shop.pref_name ?? '',
        },
      });
    },

    /** For the cancel waiting that is set at this shop. */
    waitingRecords: () => {
      const request = bookingRequest(facts, getState().auth);
      return {
        searchCondition: bookingContext(condition),
        shopInfoDetail: shop,
        dataConfirmBooking: {
          ...request,
          reservations: request.reservations.map((person) => ({
            ...person,
            nomination_fee: undefined,
          })),
        },
      };
    },
  };
}

type Page = ReturnType<typeof useShopPage>;

/** The shop's heart. A guest signs in first, and the shop is a favourite when they come back. */
function useFavourite({ customerId, facts, changeShop, reloadShop, status }: Page) {
  const { shop, shopId } = facts;
  const isPending = useRef(false);
  const isFocused = useIsFocused();

  const toggle = () =>
    toggleShopFavorite({
      id: shopId,
      shop_no: shop.shop_id,
      shop_favorite: shop.is_favorite,
    });
  useShopHearts(({ id, isLike }) => {
    if (sameId(id, shopId)) changeShop({ is_favorite: isLike });
  });

  const readFor = useRef(customerId);
  const goOn = useEffectEvent(async () => {
    const isDue = isPending.current && shop.shop_id && !isTrue(shop.is_favorite);
    isPending.current = false;
    if (isDue) await toggle();
    if (readFor.current !== customerId) void reloadShop();
    readFor.current = customerId;
  });
  useEffect(() => {
    if (isFocused && customerId) void goOn();
  }, [isFocused, customerId]);

  return () => {
    if (status !== 'ready') return undefined;
    if (customerId) return toggle();
    isPending.current = true;
    return NavigationHelper.navigate('LoginScreen', {
      loginAction: KEY_LOGIN_ACTION.FAVORITE_SHOP,
    });
  };
}
