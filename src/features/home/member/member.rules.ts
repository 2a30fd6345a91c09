import dayjs from 'dayjs';

import { formatNumberToMoney } from '@/data/util/format';
import { now } from '@/platform/clock';
import type { Numeric } from '@/types/base';
import type { UserInfo } from '@/types/state';

const pt = (points: number) => `${formatNumberToMoney(points)}pt`;

/** All balances together; 0 while one of them isn't known. */
export function totalPoints(customer: UserInfo): number {
  const balances = [
    customer.current_bonus_point,
    customer.current_charge_point,
    customer.current_limited_time_bonus_point,
  ];
  if (balances.includes(undefined)) return 0;
  return balances.reduce<number>((sum, balance) => sum + Number(balance), 0);
}

export const pointText = (points: Numeric | undefined): string =>
  pt(Math.max(0, Number(points) || 0));

/** When the next points expire, or "-". */
export function earliestExpiry(customer: UserInfo): string {
  const [earliest] = [
    customer.expiration_date_of_bonus_point,
    customer.expiration_date_of_charge_point,
    customer.expiration_date_of_limited_time_bonus_point,
  ]
    .map((date) => dayjs(date || NaN))
    .filter((date) => date.isValid())
    .sort((one, other) => one.valueOf() - other.valueOf());
  return earliest?.format('YYYY年M月D日') ?? '-';
}

/** Long amounts are set a little smaller. */
export function fixSize(points: number): number {
  if (points >= 100_000_000) return 16;
  if (points >= 10_000_000) return 18;
  return points >= 100_000 ? 19 : 20;
}

/** The half year in which the treatments count towards the royal membership. */
export function judgingPeriod(): string {
  const today = dayjs(now());
  const half = today.month() < 6 ? '1月1日～6月30日' : '7月1日～12月31日';
  return `判定期間: ${today.year()}年${half}`;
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
