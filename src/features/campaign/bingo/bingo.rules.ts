import dayjs from 'dayjs';

import { now } from '@/platform/clock';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { BingoCompletionNotice, BingoDetail } from '@/types/content';

const EVENTS = AnalyticsName.BingoScreen;

/** The last day still counts. */
export const hasFinished = ({ end_date }: BingoDetail): boolean =>
  !!end_date && dayjs(now()).isAfter(dayjs(end_date), 'day');

/** The server sends the number 1 to those who have entered. */
export const isEarly = ({ is_approved, start_date }: BingoDetail): boolean =>
  is_approved === 1 && !!start_date && dayjs(now()).isBefore(dayjs(start_date));

const kinds = {
  POINT: {
    ok: EVENTS.bingo_comp_point_pop_ok,
    close: EVENTS.bingo_comp_point_pop_close,
    text: ({ reward_value_point, expire_date }: BingoCompletionNotice) =>
      t('Bingo.points', { points: reward_value_point, date: expire_date }),
  },
  COUPON: {
    ok: EVENTS.bingo_comp_coupon_pop_ok,
    close: EVENTS.bingo_comp_coupon_pop_close,
    text: ({ reward_item_name, reward_title }: BingoCompletionNotice) =>
      reward_item_name || reward_title || '',
  },
};
const other = { ok: EVENTS.bingo_pop_ok, close: EVENTS.bingo_pop_close, text: () => '' };

/** What a notice says of its reward, and how it is reported. */
export function rewardOf(notice: BingoCompletionNotice) {
  const { ok, close, text } = kinds[notice.reward_type as keyof typeof kinds] ?? other;
  return { ok, close, text: text(notice) };
}
