import dayjs from 'dayjs';
import { useEffect, useEffectEvent, useState } from 'react';

import { getState } from '@/data/access';
import { queryText, reservationsQuery } from '@/data/api/query';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { useClock, useVisit } from '@/data/util/useClock';
import { TYPE_PUSH_NOTIFI } from '@/resources/constants/links';
import type { Numeric, ServerRecord } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type { RewardItem } from '@/types/coupon';
import type { BookedShop } from '@/types/shop';
import type { NominationChoice } from '@/types/therapist';

import type { Choice, ReservationUpdate } from './booking.rules';
import type { Wish } from './nomination.rules';
import { slotRows } from './slots.rules';
import { useCourseMinutes } from './useCourseMinutes';
import { useNominations } from './useNominations';
import { useSlotDay } from './useSlotDay';

export interface CalendarParams {
  dataShop: BookedShop;
  /** The reservation that is being changed. */
  dataUpdate: ReservationUpdate;
  tpDefault: NominationChoice;
  listTpDefault: readonly NominationChoice[];
  searchCondition: {
    target_date?: string;
    treatment_minutes?: Numeric;
    number_of_customers?: Numeric;
    start_time?: string;
    end_time?: string;
    type?: string;
  };
  /** Courses shorter than the searched one too. */
  offersShorter: boolean;
  /** Takes what was chosen last back to the shop's page. */
  callBackUpdateParam: (condition: Partial<SearchCondition>) => void;
  /** What a visit offer gives to the person who books. */
  reward_items: Partial<RewardItem>;
  eventTrackingType: string;
  eventTrackingParam: ServerRecord;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CalendarScreenV2: CalendarParams;
  }
}

function firstDate({ dataUpdate, searchCondition }: Partial<CalendarParams>): string {
  const wanted =
    dataUpdate?.target_date ||
    searchCondition?.target_date ||
    getState().stack.paramsLoadHome.target_date;
  return dayjs(wanted.replaceAll('/', '-')).format('YYYY-MM-DD');
}

function firstNumbers({ dataUpdate, searchCondition }: Partial<CalendarParams>) {
  const home = getState().stack.paramsLoadHome;
  const persons =
    dataUpdate?.max_pax || searchCondition?.number_of_customers || home.number_of_customers;
  return {
    persons: Number(persons) || 1,
    minutes:
      dataUpdate?.treatment_minutes || searchCondition?.treatment_minutes || home.treatment_minutes,
  };
}

export function useDayCalendar(params: Partial<CalendarParams>) {
  const { dataShop, dataUpdate, searchCondition } = params;
  const shopId = dataShop?.id ?? '';
  const isModifying = !!dataUpdate;
  const isOffer = searchCondition?.type === TYPE_PUSH_NOTIFI.OFFER;
  const visit = useVisit();
  useClock();
  const flags = useAppSelector(selectHighload);
  const banner = useAppSelector(({ stack }) => stack.flagHighLoad?.is_display_banner_calendar);

  const [first] = useState(() => firstNumbers(params));
  const [chosenDate, setDate] = useState(() => firstDate(params));
  const today = getCurrentTimeJP().date;
  // The day may have gone by; an offer ends with its own.
  const date = chosenDate < today && !isOffer ? today : chosenDate;
  const [persons, setPersons] = useState(first.persons);
  const minutes = useCourseMinutes(
    shopId,
    date,
    visit,
    first.minutes,
    params.offersShorter ? undefined : searchCondition?.treatment_minutes,
    isOffer,
  );
  const nominations = useNominations(shopId, date, visit, {
    update: dataUpdate,
    each: params.listTpDefault,
    first: params.tpDefault,
  });

  const { option } = minutes;
  const chosen = nominations.choices?.slice(0, persons);
  // Whoever was asked for by name may not work on the new date.
  const isUnsure =
    nominations.state === 'loading' &&
    !!chosen?.some(({ therapist_type }) => therapist_type === 'PERSONAL');
  const choice: Choice | undefined =
    option && chosen && !isUnsure ? { date, persons, option, nominations: chosen } : undefined;
  // Also what can't be had on that day: another one may still be chosen.
  const handBack = useEffectEvent(() =>
    params.callBackUpdateParam?.({
      targetDate: { targetDateEN: date },
      coursesMinutes: { id: option?.product_id, treatment_minutes: minutes.wanted },
      numberOfCustomers: persons,
      ...(chosen && { listTherapist: chosen }),
    }),
  );
  useEffect(() => () => handBack(), []);

  const slots = useSlotDay(
    choice && {
      date,
      persons,
      isNamed: choice.nominations[0].therapist_type === 'PERSONAL',
      question: {
        shopId,
        shopNo: dataShop?.shop_no ?? '',
        date,
        treatmentMinutes: choice.option.value,
        productId: choice.option.product_id ?? '',
        persons,
        suffix: `&${queryText(
          choice.nominations.flatMap(({ therapist_type, therapist_id }, person) =>
            reservationsQuery(person, {
              nomination_type: therapist_type,
              therapist_id: therapist_id ?? '',
              ...(isModifying && {
                reservation_id: dataUpdate.reservations?.[person]?.reservation_id ?? '',
              }),
            }),
          ),
        )}`,
        startTime: searchCondition?.start_time ?? '',
        endTime: searchCondition?.end_time ?? '',
        isBannerShown: banner ?? false,
      },
    },
    visit,
  );

  const { shown } = slots;
  const leadMinutes = Number(flags.flag_set_latest_reservation_time) || 0;
  const rowsNow = () => (shown ? slotRows(shown.day, { ...shown, isModifying, leadMinutes }) : []);

  const hasNoMinutes = minutes.options?.length === 0 && !minutes.isTooShort;
  const hasFailed =
    hasNoMinutes || slots.hasFailed || (!nominations.choices && nominations.state === 'failed');
  const mustChoose = !!minutes.options && !option;

  return {
    isModifying,
    isOffer,
    visit,
    shop: {
      ...dataShop,
      ...(shown && {
        business_start_time: shown.day.business_hour_start,
        business_end_time: shown.day.business_hour_end,
      }),
    },
    date,
    persons,
    minutes,
    nominations,
    choice,
    day: shown?.day,
    isNamed: !!shown?.isNamed,
    rows: rowsNow(),
    /** The times are there, but they or the therapists could not be read anew. */
    isOutdated: slots.isCurrent && (slots.hasFailed || nominations.state === 'failed'),
    state: slots.isCurrent
      ? ('ready' as const)
      : hasFailed
        ? ('failed' as const)
        : mustChoose
          ? ('choose' as const)
          : ('loading' as const),
    /** A quarter as it is at this moment: the screen may have been open for long. */
    cellAt: (hour: number, quarter: number) =>
      slots.isCurrent ? rowsNow().find((row) => row.hour === hour)?.cells[quarter] : undefined,
    changePersons: (count: number) => {
      setPersons(count);
      nominations.limit(count);
    },
    changeDate: (next: string, wish?: Wish) => {
      setDate(next);
      void nominations.changeDate(next, wish);
    },
    reload: () => {
      if (nominations.state === 'failed') void nominations.reload();
      if (mustChoose) void minutes.reload();
      void slots.reload();
    },
  };
}

export type DayCalendar = ReturnType<typeof useDayCalendar>;
