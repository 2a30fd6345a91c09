import dayjs from 'dayjs';

import { sendEvent, type EventParams } from '@/platform/analytics';
import { now } from '@/platform/clock';

/** Records an event with the device's date and time. Losing one must never disturb the customer. */
export function logEvent(event: string, params: EventParams = {}): void {
  const time = dayjs(now());
  sendEvent(event, {
    ...params,
    date: time.format('YYYY-MM-DD'),
    hour: time.format('HH:mm'),
    os: 'android',
  }).catch(() => undefined);
}
