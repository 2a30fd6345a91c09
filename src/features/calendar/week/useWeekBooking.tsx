import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';

import { getState } from '@/data/access';
import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import { showModifyBookingModal } from '@/data/booking/bookingPopups';
import { bodyProductId } from '@/data/booking/courses';
import { feeOf, findChoice, haveTherapist, nobodyNamed } from '@/data/booking/nomination';
import { readOtherReservation } from '@/data/booking/otherReservation';
import { slotMinutes, type Slot } from '@/data/booking/slots';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { AnalyticsName } from '@/resources/analyticsName';
import { PROMOTED_MINUTES } from '@/resources/constants/booking';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import type { SearchCondition } from '@/types/booking';
import type { SearchTime } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

import { readCellTimes } from './cellTimes';
import type { WeekCalendarParams } from './params';
import { TimePopup } from './TimePopup';
import { useCalendarNominations } from './useCalendarNominations';
import { useCalendarShops } from './useCalendarShops';
import { useShownWeek, useWeekGrid } from './useWeekGrid';
import type { WeekCell } from './week.rules';

/** The conditions as the shop's page keeps them. */
const conditionOf = (
  search: SearchTime,
  choices: readonly NominationChoice[],
): SearchCondition => ({
  targetDate: { targetDateEN: search.target_date },
  coursesMinutes: { treatment_minutes: search.treatment_minutes },
  numberOfCustomers: search.number_of_customers,
  availableTime: search.reservation_start_time,
  haveTherapist: haveTherapist(choices),
  listTherapist: [...choices],
});

/** What the calendar was opened for; the home's search where the screen before doesn't say. */
function firstSearch(given: Partial<WeekCalendarParams>['paramReservation']): SearchTime {
  const home = getState().stack.paramsLoadHome;
  return {
    target_date: given?.target_date || home.target_date,
    reservation_start_time: given?.reservation_start_time || home.reservation_start_time,
    treatment_minutes: Number(given?.treatment_minutes) || home.treatment_minutes,
    number_of_customers: Number(given?.number_of_customers) || home.number_of_customers,
  };
}

/** A booking on the week calendar: of one shop, or with one therapist at any of their shops. */
export function useWeekBooking(params: Partial<WeekCalendarParams>) {
  const { flagShowListShop = false, paramReservation, callBackUpdateParam, shop_no } = params;
  const [searched, setSearched] = useState(() => firstSearch(paramReservation));
  const { date: target_date, timeFomat: reservation_start_time } = getCurrentTimeJP();
  // The day may have gone by since the search, or while the screen is open.
  const search =
    searched.target_date < target_date
      ? { ...searched, target_date, reservation_start_time }
      : searched;
  const isBannerShown = useAppSelector(
    ({ stack }) => stack.flagHighLoad?.is_display_banner_calendar,
  );
  // A therapist treats one person, whatever was searched for.
  const isForOne = flagShowListShop || params.showChoosePerson === '0';
  const persons = isForOne ? 1 : search.number_of_customers;
  const { send } = useSendingLock();

  /** Something was chosen here that the shop's page doesn't know. */
  const hasNews = useRef(false);
  const change = useCallback((values: Partial<SearchTime>) => {
    hasNews.current = true;
    setSearched((last) => ({ ...last, ...values }));
  }, []);

  const shown = useShownWeek(search.target_date);
  const place = useCalendarShops(params);
  const nominations = useCalendarNominations(
    params,
    { ...search, number_of_customers: persons },
    shown,
    isBannerShown,
  );
  const { shop } = place;
  const { nomination, choose: nominate } = nominations;
  const hasChosen = useRef(false);
  const tellShop = (found: SearchTime) => {
    hasNews.current = false;
    // The calendar shows one of several wishes. All of them stay unless one was chosen here.
    const wishes = paramReservation?.listTherapist ?? [];
    const shown = nomination ?? nominations.wish ?? nobodyNamed;
    const areKept = !hasChosen.current && !!findChoice(wishes, shown);
    callBackUpdateParam?.(conditionOf(found, areKept ? wishes : [shown]));
  };
  const choose = useCallback(
    (choice: NominationChoice) => {
      hasNews.current = true;
      hasChosen.current = true;
      nominate(choice);
    },
    [nominate],
  );
  const grid = useWeekGrid(shown, {
    shopNo: shop?.no,
    nomination,
    minutes: search.treatment_minutes,
    persons,
    minutesInterval: Number(paramReservation?.minutes_interval) || undefined,
    isFavouriteScreen: flagShowListShop,
    isBannerShown,
  });

  const goOn = (cell: WeekCell, slot: Slot) =>
    withOverlay(async () => {
      dismissPopup();
      const { date, time: reservation_start_time } = cell;
      const choice = nomination ?? nobodyNamed;
      tellShop({ ...search, target_date: date, reservation_start_time });
      // Rankings don't say what a nomination costs.
      const nomination_fee = feeOf(choice) || slot.nomination_fee;
      const minutes = slotMinutes(slot, search.treatment_minutes);
      // The day's course is of the length that was searched for.
      const isShorter = minutes !== Number(search.treatment_minutes);
      const course = isShorter ? bodyProductId(minutes) : cell.productId;
      const booking = bookingParams(
        {
          shop: shop!,
          date,
          persons,
          nominations: [{ ...choice, nomination_fee }],
          slot: {
            time: slot.time,
            treatment_minutes: minutes,
            product_ids: slot.product_ids || course,
          },
          searchedMinutes: search.treatment_minutes,
        },
        {
          loginAction: paramReservation?.topAction || KEY_LOGIN_ACTION.CALENDAR_CONFIRM,
          fromScreen: 'CalendarScreen',
          flagShowListShop,
          eventTrackingType: params.eventTrackingType,
          eventTrackingParam: params.eventTrackingParam,
          callBackUpdateParam,
        },
      );
      try {
        const other = await readOtherReservation(slot.time, date);
        if (other === undefined) return;
        if (other) {
          showModifyBookingModal(other.message, booking, shop?.no);
          return;
        }
      } catch (failure) {
        tellFailure(failure);
        return;
      }
      continueBooking(booking);
    });

  const openTimes = (cell: WeekCell) =>
    send(async () => {
      const customer_id = getCustomerID(getState().auth);
      logEvent(AnalyticsName.ShopDetailCalendar.calendarSelect, { customer_id });
      try {
        const slots = await unlessLeft(
          withOverlay(() =>
            readCellTimes(cell, {
              shopId: shop?.id,
              shopNo: shop?.no,
              opening: shop?.record?.business_start_time,
              minutes: search.treatment_minutes,
              persons,
              nomination,
              therapists: nominations.list,
            }),
          ),
        );
        if (!slots) return;
        const choose = (slot: Slot) => void send(() => goOn(cell, slot));
        showFullModal(
          <TimePopup
            date={cell.date}
            start={cell.time}
            slots={slots}
            searched={search.treatment_minutes}
            onChoose={choose}
          />,
          () => {},
        );
      } catch (failure) {
        tellFailure(failure);
      }
    });

  const askAboutOther = useEffectEvent(() => {
    const { showConfirmModify, paramsShop } = params;
    if (showConfirmModify?.message && paramsShop) {
      showModifyBookingModal(showConfirmModify.message, paramsShop, shop_no);
    }
  });
  useEffect(() => askAboutOther(), [params.showConfirmModify]);

  const navigation = useNavigation();
  // In the history's own tab what lies below is a visit of the past.
  const isInHistory = navigation.getState()?.routes[0].name === 'HistoryBookingScreen';
  const handBack = useEffectEvent(() => {
    if (hasNews.current) tellShop(search);
  });
  // By the back link, the phone's key or its gesture.
  useEffect(() => navigation.addListener('beforeRemove', () => handBack()), [navigation]);

  return {
    search,
    isForOne,
    persons,
    shown,
    grid,
    place,
    nominations,
    choose,
    /** A failure of what the grid waits for is one of the grid. */
    hasFailed: place.hasFailed || nominations.hasFailed,
    reload: () => {
      if (place.hasFailed) void place.reload();
      if (nominations.hasFailed) void nominations.reload();
    },
    openTimes,
    change,
    promote: () => change({ treatment_minutes: PROMOTED_MINUTES }),
    leave: isInHistory ? NavigationHelper.popToTop : NavigationHelper.goBack,
  };
}

export type WeekBooking = ReturnType<typeof useWeekBooking>;
