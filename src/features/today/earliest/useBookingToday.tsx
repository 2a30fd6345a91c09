import { useEffect, useEffectEvent, useState } from 'react';

import { getState } from '@/data/access';
import { getLastTreatmentTherapist, getTpAvaiableIn6Week } from '@/data/api/therapists';
import { getFirstReservationTimeOfShopMulti } from '@/data/api/times';
import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import { useLoadingOverlay } from '@/data/requests/useLoading';
import { bookedShop } from '@/data/shops/bookedShop';
import { useShopFacts } from '@/data/shops/useShopFacts';
import { logEvent } from '@/data/util/analytics';
import { getCurrentTimeJP, incraseTime } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { listOf, responseSuccess } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { useSeen } from '@/data/util/useSeen';
import { showTherapistCard } from '@/features/therapist/card/ModalInfoTherapist';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { NominationChoice, NominationList } from '@/types/therapist';
import { ModalMessageAction } from '@/ui/dialogs/ModalMessageAction';

import {
  buildFirstReservationQueryString,
  calendarParams,
  changesOf,
  chosenTime,
  firstConditions,
  firstOffer,
  processTherapistDefault,
  readShop,
  resultOf,
  withLastTherapist,
  withListed,
  withPersons,
  withTherapist,
  type BookingTodayParams,
  type Conditions,
} from './earliest.rules';
import { useEarliestTime } from './useEarliestTime';

const EVENTS = AnalyticsName.BookingTodayScreen;

const nameOnly = ['shop_name'] as const;

function report(event: string) {
  const customer_id = getCustomerID(getState().auth);
  logEvent(event, customer_id ? { customer_id } : {});
}

/** Whom the customer can choose among. Without an answer nobody but the one they came for. */
interface Offer extends Omit<NominationList, 'nomination_list'> {
  list: readonly NominationChoice[];
  state: 'loading' | 'ready' | 'failed';
}

export function useBookingToday(params: Partial<BookingTodayParams>) {
  const { tpDefault, callBackUpdateParam } = params;
  const facts = useShopFacts(params.dataShop, nameOnly);
  const shop = readShop(facts.shop);
  const { shopId, shopNo } = shop;
  const isKnown = isTrue(shopId) && isTrue(shopNo);
  // Without its id nothing can be asked about the shop.
  const hasFailed = facts.status === 'error';

  const [conditions, setConditions] = useState(() => firstConditions(tpDefault));
  const {
    first: firstReservation,
    result,
    findTime,
    renew,
  } = useEarliestTime(
    conditions.change,
    () =>
      listOf(
        getFirstReservationTimeOfShopMulti(
          buildFirstReservationQueryString(shop, conditions, incraseTime(0)),
        ),
      ),
    facts.status === 'ready' && !isKnown ? { change: 0 } : undefined,
  );
  const [offer, setOffer] = useState<Offer>(() => ({
    list: firstOffer(tpDefault).updatedNominationList,
    state: isTrue(params.dataShop?.shop_no) ? 'loading' : 'ready',
  }));
  const load = useLoadingOverlay();
  const visit = useVisit();

  const loadTherapists = async () => {
    const { date } = getCurrentTimeJP();
    const customerId = getCustomerID(getState().auth);
    const [offered, lastVisit] = await Promise.all([
      getTpAvaiableIn6Week(shopId, customerId, date).catch(() => undefined),
      customerId ? getLastTreatmentTherapist(shopId, date).catch(() => undefined) : undefined,
    ]);
    const last = responseSuccess(lastVisit) ? lastVisit.data?.data : undefined;
    if (!responseSuccess(offered)) {
      setOffer((before) => ({
        ...before,
        list: withLastTherapist(before.list, last),
        state: 'failed',
      }));
      return;
    }
    const { nomination_list, ...counts } = offered.data ?? {};
    const { updatedNominationList, dataTherapistSelected } = processTherapistDefault(
      tpDefault,
      nomination_list ?? [],
    );
    setOffer({
      ...counts,
      list: withLastTherapist(updatedNominationList, last),
      state: 'ready',
    });
    // When it took a second try, the customer may have chosen already.
    setConditions((before) =>
      before.change === 0 ? withListed(before, dataTherapistSelected) : before,
    );
  };

  const open = useEffectEvent(() => {
    if (isKnown) void load(() => Promise.all([findTime(), loadTherapists()]));
  });
  // On another day others work.
  const day = useSeen(getCurrentTimeJP().date);
  useEffect(() => open(), [day, isKnown]);

  const renewKnown = useEffectEvent(() => {
    if (isKnown) renew();
  });
  useEffect(() => {
    if (visit) renewKnown();
  }, [visit]);

  const change = (event: string, next: (before: Conditions) => Conditions) => {
    report(event);
    setConditions(next);
  };

  const handBack = useEffectEvent(() => {
    if (conditions.change > 0) callBackUpdateParam?.(changesOf(conditions, tpDefault));
  });
  useEffect(() => () => handBack(), []);

  const openWeekCalendar = () =>
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'WeekCalendarTopScreen'], {
      ...calendarParams(shop, conditions),
      callBackUpdateParam,
    });

  const leaveForGood = () => {
    report(EVENTS.today_calendar_close);
    dismissPopup();
    NavigationHelper.goBack();
  };

  return {
    shop,
    conditions,
    offer: hasFailed ? { ...offer, state: 'failed' as const } : offer,
    firstReservation,
    result: hasFailed ? resultOf(undefined, conditions.change, true) : result,

    chooseMinutes: (treatmentMinutes: number) =>
      change(EVENTS.reserve_today_minutes, (before) => ({
        ...before,
        treatmentMinutes,
        change: before.change + 1,
      })),
    choosePersons: (count: number) =>
      change(EVENTS.reserve_today_number, (before) => withPersons(before, count)),
    chooseTherapist: (entry: NominationChoice, person: number) =>
      change(EVENTS.reserve_today_nomination, (before) => withTherapist(before, person, entry)),

    /** Its calendars go on with what was chosen here, and its days with everybody's nomination. */
    openCard: (entry: NominationChoice, person: number) => {
      const search = {
        target_date: getCurrentTimeJP().date,
        reservation_start_time: '',
        treatment_minutes: conditions.treatmentMinutes,
        number_of_customers: conditions.numberOfCustomers,
      };
      showTherapistCard({
        shopId,
        shopNo,
        therapistId: entry.therapist_id,
        search,
        openDay: (target_date) =>
          NavigationHelper.navigate('CalendarScreenV2', {
            dataShop: bookedShop({ id: shopId, no: shopNo, record: shop.record }),
            listTpDefault: withTherapist(conditions, person, entry).therapistSelected,
            searchCondition: { ...search, target_date },
            offersShorter: true,
          }),
      });
    },

    update: () =>
      load(async () => {
        if (!isKnown) return facts.reload();
        await Promise.all([findTime(), offer.state === 'failed' && loadTherapists()]);
      }),
    reloadTherapists: () =>
      load(async () => void (await (isKnown ? loadTherapists() : facts.reload()))),

    goOn: () => {
      if (!firstReservation?.time) return openWeekCalendar();
      report(EVENTS.reserve_today_select);
      const { eventTrackingType, eventTrackingParam } = params;
      return continueBooking(
        bookingParams(chosenTime(shop, conditions, firstReservation), {
          eventTrackingType,
          eventTrackingParam,
          callBackUpdateParam,
        }),
      );
    },
    /** Nobody leaves without having heard of the other days. */
    leave: () =>
      showFullModal(
        <ModalMessageAction
          isNoticeWarning
          title={t('EarliestToday.otherTimes')}
          message={t('EarliestToday.otherTimesHint')}
          titleButton={t('EarliestToday.searchCalendar')}
          customBack={() => {
            report(EVENTS.today_calendar);
            openWeekCalendar();
          }}
          onCloseButtonPress={leaveForGood}
        />,
        undefined,
        leaveForGood,
      ),
  };
}

export type BookingToday = ReturnType<typeof useBookingToday>;
