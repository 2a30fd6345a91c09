import dayjs from 'dayjs';

import { now } from '@/platform/clock';

/** "5/3 9:05" of this year, otherwise the date above the time. */
export function lastTime(stamp: string | undefined): string {
  const time = dayjs(stamp || '');
  if (!time.isValid()) return '-';
  return time.format(time.year() === dayjs(now()).year() ? 'M/D H:mm' : 'YYYY/M/D\nH:mm');
}
