import dayjs from 'dayjs';

import { getSortDayJP } from '@/data/util/businessTime';
import type { WaitingRanges } from '@/types/booking';

const range = (start?: string | null, end?: string | null) => {
  if (!start || !end) return '';
  return start === end ? start : `${start}～${end}`;
};

/** "10:00～12:00・18:30": up to three ranges of start times. */
export function waitingTimes(item: WaitingRanges): string {
  const further = [
    range(item.reservation_start_time_2, item.reservation_end_time_2),
    range(item.reservation_start_time_3, item.reservation_end_time_3),
  ];
  return (
    range(item.reservation_start_time, item.reservation_end_time) +
    further.map((text) => text && `・${text}`).join('')
  );
}

/** "03月05日 (火)" */
export const waitingDate = (date = ''): string =>
  date && `${dayjs(date).format('MM月DD日')} (${getSortDayJP(date)})`;
