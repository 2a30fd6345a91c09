import dayjs from 'dayjs';

import { now } from '@/platform/clock';
import { t } from '@/resources/translator';

/** The half year in which the treatments count towards the royal membership. */
export function judgingPeriod(): string {
  const today = dayjs(now());
  const half = today.month() < 6 ? '1月1日～6月30日' : '7月1日～12月31日';
  return t('MyPage.judgingPeriod', { value: `${today.year()}年${half}` });
}

export function loyalProgress(minutes: number, target: number) {
  const isReached = minutes >= target;
  return { isReached, part: isReached ? 1 : Math.max(0, minutes / target) };
}

/** Whole days since the day of the last treatment. */
export function frequencyOfVisits(lastOrderDate: string | undefined): number {
  const last = dayjs(lastOrderDate || NaN);
  return last.isValid() ? dayjs(now()).startOf('day').diff(last.startOf('day'), 'day') : 0;
}
