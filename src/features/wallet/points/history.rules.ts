import dayjs from 'dayjs';

import { getSortDayJP } from '@/data/util/businessTime';
import { dateText } from '@/data/util/format';
import { now } from '@/platform/clock';
import { t } from '@/resources/translator';
import type { ChargePointBatch, PointHistoryRow } from '@/types/coupon';

const [gained, spent] = [t('PointHistory.gained'), t('PointHistory.spent')];

/** What has changed the points, by a gain and by a loss. */
const causes: Partial<Record<string, readonly [gain: string, loss: string]>> = {
  PURCHASING: [gained, spent],
  CANCELLATION: [gained, spent],
  OPERATED_BY_ADMIN: [gained, spent],
  EVENT: [gained, spent],
  GIVENT_BY_GIFT_CARD: [gained, ''],
  EXPIRED: ['EXPIRED', t('PointHistory.expired')],
};

/** "取得 2027年01月06日" */
export function changeText(row: PointHistoryRow): string {
  const { status = '', amount_of_point_increased_or_decreased: amount } = row;
  const date = dateText(row.registered_business_date, 'YYYY年MM月DD日');
  if (status === 'DATA_MIGRATION') return t('PointHistory.before', { date });
  const [gain, loss] = causes[status] ?? ['', ''];
  return `${amount > 0 ? gain : loss} ${date}`;
}

const kinds: Partial<Record<string, string>> = {
  LIMITED_TIME_BONUS_POINT: t('MyPage.limited_time_points'),
  BONUS_POINT: t('MyPage.bonus_point'),
  CHARGE_POINT: t('MyPage.charge_point'),
};

export const kindText = ({ status, point_type = '' }: PointHistoryRow): string =>
  (status && kinds[point_type]) || '';

/** "2027年01月06日(水) 14:05" */
export const momentText = (moment = ''): string =>
  dateText(moment, `YYYY年MM月DD日(${getSortDayJP(moment) ?? ''}) HH:mm`);

/** Points hold through their last day of the calendar: at 01:00 yesterday's are gone. */
const isValid = (expiry: string | undefined) =>
  !!expiry && dayjs(expiry).isValid() && !dayjs(expiry).isBefore(now(), 'day');

export const validBatches = (batches: readonly ChargePointBatch[]) =>
  batches.filter(({ expiration_date }) => isValid(expiration_date));

/** Limited-time points that were given and can still be used. */
export const limitedGrants = (rows: readonly PointHistoryRow[]) =>
  rows.filter(
    (row) =>
      row.point_type === 'LIMITED_TIME_BONUS_POINT' &&
      row.amount_of_point_increased_or_decreased > 0 &&
      isValid(row.expiration_date),
  );
