import dayjs from 'dayjs';

import { formatNumberToMoney } from '@/data/util/format';
import type { Numeric } from '@/types/base';
import type { UserInfo } from '@/types/state';

/** "-1,500pt"; what is missing or no number reads "0pt". */
export const pointText = (points: Numeric | null | undefined): string =>
  `${formatNumberToMoney(points)}pt`;

/** Bonus, charge and limited-time points together. */
export const totalPoints = (customer: UserInfo): number =>
  [
    customer.current_bonus_point,
    customer.current_charge_point,
    customer.current_limited_time_bonus_point,
  ].reduce<number>((sum, balance) => sum + (Number(balance) || 0), 0);

/** When the next points expire, or "-". A date counts also when its balance is used up. */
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
