import '@/data/store/store';
import { backend } from '@/testing/backend';

import type { NextAnswer } from '../../../backend/switches';
import {
  checkShowPopupReview,
  getAllPopupFromCsm,
  getApprovedBingo,
  getDetailMarathon,
  getOrderReview,
  updateStatusPopupReview,
} from './popupContent';

jest.mock('@/data/util/timing', () => {
  const timing = jest.requireActual('@/data/util/timing');
  const inTime = (work: Promise<unknown>, limit: number) => timing.inTime(work, limit / 20);
  return { ...timing, inTime };
});

it('asks only for what can be shown', async () => {
  expect(await getDetailMarathon('CouponTab')).toBeUndefined();
  expect(await checkShowPopupReview(undefined)).toBe(false);
  expect(await backend.requests()).toEqual([]);
});

it('a failing server means fewer popups', async () => {
  const failing = { status: 500, times: 10 };
  await Promise.all(
    [
      'popups/get_all_old_popup',
      'popups/get_all_popup_marathon',
      'orders/api_sco_get_order_history',
      'get_setting_data',
      'sco_update_date_show_popup.json',
      'bingo/get_setting',
    ].map((path) => backend.next(path, failing)),
  );
  expect(await getAllPopupFromCsm()).toBeUndefined();
  expect(await getDetailMarathon('ReserveTab')).toBeUndefined();
  expect(await getOrderReview()).toBeNull();
  expect(await checkShowPopupReview(9)).toBe(false);
  expect(await updateStatusPopupReview({ order_id: 9 })).toBeUndefined();
  expect(await getApprovedBingo()).toBe(0);
});

it.each<[NextAnswer, number]>([
  [{ body: { data: { is_approved: 1 } } }, 1],
  [{ body: { data: {} } }, 0],
  [{ body: { data: { is_approved: null } } }, 0],
  // A booking waits for it.
  [{ fail: 'none' }, 0],
])('the bingo approval of %j is %s', async (answer, approved) => {
  await backend.next('bingo/get_setting', answer);
  expect(await getApprovedBingo()).toBe(approved);
});
