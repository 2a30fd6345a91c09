import { dispatch } from '@/data/access';
import { updateFeatureFlags, updateParamsLoadHome } from '@/data/store/actions/stack';
import '@/data/store/store';
import * as popups from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { backend } from '@/testing/backend';

import { bookAgain } from './bookAgain';

const navigate = jest.spyOn(NavigationHelper, 'navigate').mockImplementation(() => undefined);
const showNotice = jest.spyOn(popups, 'showNotice');
const showError = jest.spyOn(popups, 'showError');

const shop = { shop_id: '1301', url_type: 1, business_start_time: '10:00' };
const cancelled = {
  shopInfo: shop,
  shopNo: '1301',
  therapistName: '山田',
  dataToCalendar: { therapist_id: 9001, mst_shop_id: 41, nomination_type: 'PERSONAL' as const },
};

beforeEach(() => {
  jest.clearAllMocks();
  dispatch(updateFeatureFlags({ status: 1 }));
});

const online = (is_available_to_book_online: number, is_online: boolean, is_web_view: boolean) => ({
  is_available_to_book_online,
  is_online,
  is_web_view,
});

it.each([
  [online(1, true, false), 'ShopDetailV2Cancel', { shop_no_detail: '1301' }],
  [online(1, false, false), 'WebViewScreen', { uri: expect.stringMatching(/from_shop=1301$/) }],
  [online(0, true, true), 'WebViewScreen', { uri: expect.stringMatching(/detail\/1301$/) }],
])('opens the shop where it can be booked: %j', async (body, route, params) => {
  await backend.next('shops/get_shop_online', { status: 200, body });
  await bookAgain(cancelled);
  expect(navigate).toHaveBeenCalledWith(route, params);
});

it('says so when the shop could not be asked', async () => {
  await backend.next('shops/get_shop_online', { status: 502, html: '<h1>Bad Gateway</h1>' });
  await bookAgain(cancelled);
  expect(showError).toHaveBeenCalledTimes(1);
  expect(navigate).not.toHaveBeenCalled();
});

it('tells when a shop takes no bookings, and asks nothing of one with a page of its own', async () => {
  await backend.next('shops/get_shop_online', { status: 200, body: online(0, true, false) });
  await bookAgain(cancelled);
  expect(showNotice.mock.lastCall?.[1]).toBe('この店舗ではネット予約を受け付けておりません。');
  expect(navigate).not.toHaveBeenCalled();

  const url_for_booking_online_sp = 'https://partner.example/';
  await bookAgain({ ...cancelled, shopInfo: { url_type: '2', url_for_booking_online_sp } });
  expect(navigate).toHaveBeenCalledWith('WebViewScreen', { uri: url_for_booking_online_sp });
  expect(await backend.requests('get_shop_online')).toHaveLength(1);
});

it('goes back to the calendar of the therapist who had been named there', async () => {
  setNow('2027-01-07T01:30');
  dispatch(updateParamsLoadHome({ target_date: '2027-01-04', reservation_start_time: '14:37' }));
  await bookAgain({ ...cancelled, fromScreen: 'CalendarScreen' });
  expect(navigate).toHaveBeenCalledWith(
    'WeekCalendarTopScreen',
    expect.objectContaining({
      shop_no: '1301',
      paramReservation: expect.objectContaining({
        target_date: '2027-01-06',
        reservation_start_time: '25:30',
        therapist_id: 9001,
      }),
    }),
  );

  const nobody = { ...cancelled.dataToCalendar, nomination_type: 'NONE' as const };
  await bookAgain({ ...cancelled, fromScreen: 'CalendarScreen', dataToCalendar: nobody });
  expect(navigate).toHaveBeenLastCalledWith('ShopDetailV2Cancel', { shop_no_detail: '1301' });
});
