import { t } from '@/resources/translator';
import type { SlotPoint } from '@/types/booking';

import { offerWaiting } from '../waiting/offerWaiting';
import { dateLabel } from './booking.rules';
import type { DayCalendar } from './useDayCalendar';
import { noticeOf, settingOf, waitingRange } from './waiting.rules';

/** Offers to tell the customer when a place opens in a full quarter of an hour. */
export function offerWaitingAt({ choice, shop }: DayCalendar, point: SlotPoint): void {
  if (!choice) return;
  const range = waitingRange(point.point_time, shop.business_end_time);
  offerWaiting(
    {
      shopId: shop.id,
      setting: (existing) => settingOf({ choice, shop, existing }, range),
    },
    {
      date: dateLabel(choice.date),
      times: range.from === range.to ? range.from : `${range.from}~${range.to}`,
      note: choice.persons > 1 ? `\n${t('CalendarBookingScreen.msgCancelWaiting')}` : undefined,
      notice: (existing) => noticeOf({ choice, shop, existing }, range),
    },
  );
}
