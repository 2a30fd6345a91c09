import { useEffect, useState } from 'react';

import { getReservationWaitingByShop } from '@/data/api/reservations';
import { responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { CancelWaitingRecord, SlotPoint } from '@/types/booking';

import { offerWaiting } from '../waiting/waitingRoad';
import { dateLabel } from './booking.rules';
import type { DayCalendar } from './useDayCalendar';
import { noticeOf, settingOf, waitingRange } from './waiting.rules';

/** The customer's request at this shop, if there is one. */
function useExisting({ shop: { id }, visit }: DayCalendar): CancelWaitingRecord | undefined {
  const [existing, setExisting] = useState<CancelWaitingRecord>();
  useEffect(() => {
    if (!visit || !id) return;
    getReservationWaitingByShop(id).then(
      (answer) => responseSuccess(answer) && setExisting(answer.data.data ?? undefined),
      () => undefined,
    );
  }, [id, visit]);
  return existing?.id ? existing : undefined;
}

/** Offers to tell the customer when a place opens in a full quarter of an hour. */
export function useWaiting(calendar: DayCalendar) {
  const existing = useExisting(calendar);
  const { choice, shop } = calendar;

  return (point: SlotPoint) => {
    if (!choice) return;
    const range = waitingRange(point.point_time, shop.business_end_time);
    const facts = { choice, shop, existing };
    offerWaiting(
      {
        existing,
        notice: () => noticeOf(facts, range),
        setting: () => settingOf(facts, range),
      },
      {
        date: dateLabel(choice.date),
        times: range.from === range.to ? range.from : `${range.from}~${range.to}`,
        note: choice.persons > 1 ? `\n${t('CalendarBookingScreen.msgCancelWaiting')}` : undefined,
      },
    );
  };
}
