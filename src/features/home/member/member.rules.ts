import dayjs from 'dayjs';

import { judgingPeriod as halfYear } from '@/features/mypage/page/profile.rules';
import { now } from '@/platform/clock';
import { t } from '@/resources/translator';

/** The half year in which the treatments count towards the royal membership. */
export const judgingPeriod = (): string => t('MyPage.judgingPeriod', { value: halfYear(now()) });

export function loyalProgress(minutes: number, target: number) {
  const isReached = minutes >= target;
  return { isReached, part: isReached ? 1 : Math.max(0, minutes / target) };
}

/** Whole days since the day of the last treatment. */
export function frequencyOfVisits(lastOrderDate: string | undefined): number {
  const last = dayjs(lastOrderDate || NaN);
  return last.isValid() ? dayjs(now()).startOf('day').diff(last.startOf('day'), 'day') : 0;
}
