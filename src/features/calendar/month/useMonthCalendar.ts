import dayjs from 'dayjs';
import { useState } from 'react';

import { getListInfoTherapistAvaiable } from '@/data/api/therapists';
import { getReservableTimes } from '@/data/api/times';
import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import { showModifyBookingModal } from '@/data/booking/bookingPopups';
import {
  findChoice,
  fulfilled,
  nominationName,
  therapistIdToString,
  therapistTypeStr,
  toggleChoice,
} from '@/data/booking/nomination';
import { readOtherReservation } from '@/data/booking/otherReservation';
import { comingGroups, mapTimesAvailable, type Slot } from '@/data/booking/slots';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { withOverlay } from '@/data/util/overlay';
import { listOf } from '@/data/util/response';
import { useClock, useVisit } from '@/data/util/useClock';
import { useSteady } from '@/data/util/useSteady';
import { now } from '@/platform/clock';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import type { SearchCondition } from '@/types/booking';
import type { NominationChoice } from '@/types/therapist';

import type { WeekCalendarParams } from '../week/params';

export interface MonthCalendarParams extends Pick<
  WeekCalendarParams,
  'paramReservation' | 'dataDetail' | 'shop_no' | 'showConfirmModify' | 'paramsShop'
> {
  searchConditonObj: SearchCondition;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CalendarScreen: MonthCalendarParams;
  }
}

const later = (one: string, other: string) => (one > other ? one : other);

/** A booking for a day of the month, with whoever works on it. */
export function useMonthCalendar(params: Partial<MonthCalendarParams>) {
  const { paramReservation: asked = {}, searchConditonObj: condition, shop_no = '' } = params;
  const { send } = useSendingLock();
  useClock();
  const visit = useVisit();
  const today = getCurrentTimeJP().date;
  const [chosenDay, setDay] = useState(asked.target_date ?? today);
  // The business day may turn while the screen is open.
  const day = later(chosenDay, today);
  const [wishes, setWishes] = useState<readonly NominationChoice[] | undefined>(
    condition?.listTherapist?.length ? condition.listTherapist : undefined,
  );

  const shopId = asked.shop_id ?? '';
  const therapists = useRead(shopId ? `${shopId} ${day}` : undefined, async () => {
    const offered = await listOf(getListInfoTherapistAvaiable(shopId, day), 'nomination_list');
    return offered?.map((entry) => ({
      ...entry,
      therapist_name: nominationName(entry.therapist_type, entry.therapist_name),
    }));
  });
  const list = therapists.data ?? [];
  // Who doesn't work on that day gives way to nobody in particular.
  const isOffered = wishes?.every((wish) => !!findChoice(list, wish));
  const choices = wishes && isOffered ? wishes : list.slice(0, 1);

  const persons = condition?.numberOfCustomers ?? asked.number_of_customers ?? 1;
  const type = therapistTypeStr(choices);
  const ids = therapistIdToString(choices);
  const isReady = ['ready', 'empty', 'error'].includes(therapists.status);
  const times = useRead(
    isReady && visit ? `${shopId} ${day} ${type} ${ids} ${visit}` : undefined,
    () =>
      listOf(
        getReservableTimes({
          shopId,
          shopNo: shop_no,
          date: day,
          minutesInterval: asked.minutes_interval,
          treatmentMinutes: asked.treatment_minutes ?? 60,
          persons,
          nominationType: type,
          therapistId: ids,
          startTime: asked.reservation_start_time,
          businessStartTime: asked.business_start_time,
        }),
      ),
  );

  const book = async (slot: Slot) => {
    const booking = bookingParams(
      {
        shop: { id: shopId, no: shop_no, record: params.dataDetail },
        date: day,
        slot: { ...slot, therapist_name: fulfilled(choices, slot.therapist_id).therapist_name },
        persons,
        searchedMinutes: asked.treatment_minutes,
      },
      { loginAction: asked.topAction || KEY_LOGIN_ACTION.CALENDAR_CONFIRM },
    );
    const other = await readOtherReservation(slot.time, day);
    if (other === undefined) return;
    if (other) showModifyBookingModal(other.message, booking, shop_no);
    else continueBooking(booking);
  };

  return {
    today,
    lastDay: dayjs(now()).add(1, 'year').format('YYYY-MM-DD'),
    day,
    chooseDay: (next: string) => {
      setDay(next);
      if (next !== day && wishes?.length === 0) setWishes(undefined);
    },
    therapists,
    list,
    choices,
    isGroup: Number(persons) > 1,
    toggle: (entry: NominationChoice) => setWishes(toggleChoice(choices, entry)),
    times,
    slots: useSteady(mapTimesAvailable(comingGroups(times.data ?? [], day))),
    choose: (slot: Slot) => send(() => withOverlay(() => book(slot).catch(tellFailure))),
  };
}
