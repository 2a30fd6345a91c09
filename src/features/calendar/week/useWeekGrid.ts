import dayjs from 'dayjs';
import { useEffect, useMemo, useState } from 'react';

import { getDataCalendarShop } from '@/data/api/times';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { payloadOf } from '@/data/util/response';
import { useClock, useVisit } from '@/data/util/useClock';
import { now } from '@/platform/clock';
import { AnalyticsName } from '@/resources/analyticsName';
import type { Flag, Numeric, ShopNo } from '@/types/base';
import type { CalendarWeek } from '@/types/booking';
import type { NominationChoice } from '@/types/therapist';

import {
  askedDays,
  hasEarlier,
  hasLater,
  lastWeek,
  nextWeek,
  previousWeek,
  weekFrom,
  weekRows,
  type Week,
} from './week.rules';

const EVENTS = AnalyticsName.ShopDetailCalendar;

export type WeekTurn = 'first' | 'previous' | 'next' | 'last';

const moment = () => dayjs(now()).format('YYYY-MM-DD HH:mm');
/** The weeks go by the date of the phone, also after midnight. */
const today = () => moment().slice(0, 10);

/** The week in sight, which begins with the date that is searched for until it is turned. */
export function useShownWeek(targetDate: string) {
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  useClock();
  const [shown, setShown] = useState(() => ({ targetDate, week: weekFrom(targetDate) }));
  if (shown.targetDate !== targetDate) setShown({ targetDate, week: weekFrom(targetDate) });
  const { week } = shown;

  const turn = (to: WeekTurn) => {
    const date = today();
    if (to === 'next') logEvent(EVENTS.nextWeek, { customer_id });
    if (to === 'previous') logEvent(EVENTS.previousWeek, { customer_id });
    const turned = {
      first: () => weekFrom(date),
      previous: () => previousWeek(week, date),
      next: () => nextWeek(week, date),
      last: () => lastWeek(targetDate, date),
    }[to]();
    setShown({ targetDate, week: turned });
  };

  return {
    week,
    /** What a request for it asks for. */
    days: askedDays(week, today()),
    hasEarlier: hasEarlier(week, today()),
    hasLater: hasLater(week, today()),
    turn,
  };
}

export type ShownWeek = ReturnType<typeof useShownWeek>;

export interface WeekConditions {
  /** Nothing is read without a shop and a nomination. */
  shopNo: ShopNo | undefined;
  nomination: Pick<NominationChoice, 'therapist_type' | 'therapist_id'> | undefined;
  minutes: Numeric;
  persons: number;
  minutesInterval?: number;
  isFavouriteScreen?: boolean;
  isBannerShown?: Flag;
}

/** The free half hours of a shop in the week in sight. */
export function useWeekGrid({ week, days }: ShownWeek, conditions: WeekConditions) {
  const { shopNo, nomination, isFavouriteScreen = false } = conditions;
  const { minutes, persons, minutesInterval = 5, isBannerShown = false } = conditions;
  const visit = useVisit();

  const { therapist_type = 'NONE', therapist_id } = nomination ?? {};
  const question = [shopNo, days.from, days.to, minutes, persons, therapist_type, therapist_id];
  const key = shopNo && nomination ? question.join(' ') : undefined;
  const { data, status, reload } = useRead(key, () =>
    payloadOf<CalendarWeek>(
      getDataCalendarShop({
        shopNo: shopNo!,
        startDate: days.from,
        endDate: days.to,
        minutesInterval,
        treatmentMinutes: minutes,
        persons,
        nominationType: therapist_type,
        therapistId: therapist_id ?? '',
        now: moment(),
        today: getCurrentTimeJP().date,
        isFavouriteScreen,
        isBannerShown,
      }),
    ),
  );
  useEffect(() => {
    if (visit > 1) void reload();
  }, [visit, reload]);

  // The week before stays in sight, pale, until the next one is there.
  const [held, setHeld] = useState<{ answer: CalendarWeek; week: Week }>();
  if (data && held?.answer !== data) setHeld({ answer: data, week });
  const { answer, week: drawn } = held ?? { answer: undefined, week };
  const rows = useMemo(() => weekRows(answer, drawn), [answer, drawn]);

  return {
    /** The week whose marks are in sight; one that can't be read has none. */
    week: status === 'error' ? week : drawn,
    rows,
    status,
    isCurrent: status === 'ready',
    notice: answer?.setting_text,
    bannerUrl: answer?.banner_url,
    reload,
  };
}

export type WeekGridState = ReturnType<typeof useWeekGrid>;
