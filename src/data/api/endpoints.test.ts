import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { clearAllDataAuth, setNotiByLocation, updateUserInfo } from '@/data/store/actions/auth';
import { clearAllDataStack, updateParamsLoadHome } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { Environment } from '@/resources/environment';

import * as account from './account';
import * as booking from './booking';
import * as campaign from './campaign';
import * as chat from './chat';
import * as content from './content';
import * as coupons from './coupons';
import * as prices from './prices';
import { queryText, reservationsQuery } from './query';
import * as reservations from './reservations';
import * as shops from './shops';
import * as therapists from './therapists';
import * as times from './times';

/** Keeps requests exactly as they arrive; the stand-in reads their queries already. */
const arrived: { line: string; token?: unknown; body?: unknown }[] = [];
const server = createServer((asked, answer) => {
  let text = '';
  asked.on('data', (chunk) => (text += chunk));
  asked.on('end', () => {
    arrived.push({
      line: `${asked.method} ${asked.url}`,
      token: asked.headers['x-velmora-token'],
      body: text ? JSON.parse(text) : undefined,
    });
    answer.end('{}');
  });
});

const address = () => `http://localhost:${(server.address() as AddressInfo).port}`;

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, resolve));
  jest.spyOn(Environment, 'API_HOST', 'get').mockImplementation(address);
  jest.spyOn(Environment, 'API_HOST_HP', 'get').mockImplementation(() => `${address()}/second`);
});
afterAll(() => server.close());

const search = {
  latitude: 35.6,
  longitude: 139.7,
  treatment_minutes: 60,
  number_of_customers: 2,
  target_date: '2027-01-06',
  reservation_start_time: '25:30',
};
const SEARCH =
  'latitude=35.6&longitude=139.7&treatment_minutes=60&number_of_customers=2' +
  '&target_date=2027-01-06&reservation_start_time=25:30';

beforeEach(() => {
  arrived.length = 0;
  store.dispatch(clearAllDataStack());
  store.dispatch(clearAllDataAuth());
  store.dispatch(updateParamsLoadHome({ ...search, currentLatitude: 0, currentLongitude: 0 }));
});

const signIn = () =>
  store.dispatch(
    updateUserInfo({ customer_id: 1001, members_card_no: '0123', access_token: 'stored' }),
  );

/** With the brackets of names readable. */
async function lineOf(call: () => Promise<unknown>) {
  await call();
  return arrived
    .map(({ line }) => line.replace('/api/v2/', '').replace(/%5[BD]/g, decodeURIComponent))
    .join('\n');
}

type Case = [name: string, call: () => Promise<unknown>, line: string];

const signedOut: Case[] = [
  [
    'shop lists',
    () => shops.getShopByArea('東京都'),
    `GET reservations/get_available_shops?${SEARCH}&members_card_no=undefined&customer_id=` +
      '&area_name=%E6%9D%B1%E4%BA%AC%E9%83%BD',
  ],
  [
    'duplicate check',
    () => booking.checkReservationDuplicate('10:00', '2027-01-06'),
    'GET reservations/check_duplicate_reservations?members_card_no=undefined' +
      '&target_date=2027-01-06&reservation_start_time=10:00&customer_id=undefined',
  ],
  [
    'therapists of a day',
    () => therapists.getListInfoTherapistAvaiable(41, '2027-01-06'),
    'GET reservations/available/therapists.json?shop_id=41&target_date=2027-01-06',
  ],
  [
    'last therapist',
    () => therapists.getTherapistTop(60, 41, '10:00', '2027-01-06', '23101060'),
    'GET reservations/get_last_therapist_reservation?treatment_minutes=60&shop_id=41' +
      '&reservation_start_time=10:00&target_date=2027-01-06&members_card_no=&product_ids=23101060',
  ],
  ['coupons', () => coupons.getCoupons(), 'GET coupons.json'],
  ['one coupon', () => coupons.getCouponItemDetail(undefined, 5), 'GET coupons.json?&coupon_id=5'],
  ['news', () => content.getNews(), 'GET news.json?limit=0&offset=0'],
  ['like of a shop', () => shops.getShopLike('1301'), ''],
  ['a phone without a push token', () => account.registerDeviceID(1001, 'fresh'), ''],
];

test.each(signedOut)('signed out: %s', async (_, call, line) => {
  expect(await lineOf(call)).toBe(line);
});

const NOMINATED = '[nomination_type]=PERSONAL&reservations[0][therapist_id]=77';
const COURSE_TIMES =
  'shop_id=41&target_date=2027-01-06&minutes_interval=5&treatment_minutes=60' +
  '&reservations[0][product_ids][]=23101060&reservations[0][if_use_premium_mattress]=0' +
  `&reservations[0]${NOMINATED}&number_of_customers=1&reservation_start_time=10:00` +
  '&business_start_time=09:00&reservations_thirty_minutes[0][product_ids][]=23101030' +
  '&reservations_thirty_minutes[0][if_use_premium_mattress]=0' +
  `&reservations_thirty_minutes[0]${NOMINATED.replace('reservations', 'reservations_thirty_minutes')}`;
const course = {
  shopId: 41,
  date: '2027-01-06',
  treatmentMinutes: 60,
  productId: '23101060',
  persons: 1,
  nominationType: 'PERSONAL',
  therapistId: 77,
  startTime: '10:00',
  businessStartTime: '09:00',
};

const signedIn: Case[] = [
  [
    'the home data',
    () => shops.getAllDataHome({ ...search, members_card_no: '0123', customer_id: 1001 }),
    `GET reservations/get_reservation_shops/?${SEARCH}&members_card_no=0123&customer_id=1001` +
      '&is_apply_220=undefined&is_new_app=1',
  ],
  [
    'a search with reserved characters and empty conditions',
    () =>
      shops.getShopDetail({ freeword: 'A&B 1+#%', pref_ids: null, shop_type: '1,3', x: undefined }),
    'GET reservations/search_shop?freeword=A%26B%201%2B%23%25&pref_ids=&shop_type=1,3&x=',
  ],
  [
    'the free times of a day',
    () =>
      times.getReservableTimes({
        shopId: 41,
        shopNo: '1301',
        date: '2027-01-06',
        treatmentMinutes: 60,
        persons: 2,
        nominationType: 'PERSONAL',
        therapistId: [7, 8],
        maleIds: [7],
      }),
    'GET treatment_menu/get_all_times_of_shop?shop_id=41&shop_no=1301&target_date=2027-01-06' +
      '&minutes_interval=5&treatment_minutes=60&reservations[0][if_use_premium_mattress]=0' +
      '&reservations[0][nomination_type]=PERSONAL&reservations[0][therapist_id]=7,8' +
      '&number_of_customers=2&reservation_start_time=&business_start_time=' +
      '&therapist_male_ids=7&therapist_female_ids=',
  ],
  [
    'times to watch',
    () => times.getReservableTimesWarning(course),
    `GET reservations/available/get_times?${COURSE_TIMES}`,
  ],
  [
    'times to move to',
    () => times.getReservableTimesModify([['reservations[0][reservation_id]', 1]], course),
    `GET treatment_menu/get_reservable_times_of_shop?${COURSE_TIMES}&reservations[0][reservation_id]=1`,
  ],
  [
    'a price of three products',
    () =>
      prices.getTotalPrices({
        shopId: 41,
        date: '2027-01-06',
        startTime: '10:00',
        productIds: [1, 2, 3],
        treatmentMinutes: 60,
        nominationType: 'NONE',
        therapistId: '',
        mattress: 1,
        reservationId: 9,
        cardNo: '0123',
      }),
    'GET reservations/compute_total_prices.json?reservations[0][nomination_type]=NONE' +
      '&reservations[0][therapist_id]=&shop_id=41&target_date=2027-01-06' +
      '&reservations[0][if_use_premium_mattress]=1&reservations[0][members_card_no]=0123' +
      '&reservation_start_time=10:00&reservation_id=9&treatment_minutes=60' +
      '&reservations[0][product_ids][]=1&reservations[0][product_ids][]=2&reservations[0][product_ids][]=3',
  ],
  [
    'reservable therapists',
    () => therapists.getListTherapistAvaiable('shop_id=41'),
    'GET reservations/get_reservable_therapists?shop_id=41&customer_id=1001',
  ],
  [
    'a ranking, longitude first',
    () => therapists.getTpRankOfNearShop(1, 139.7, 35.6),
    'GET therapist_rank_for_near_shops.json?type=1&latitude=35.6&longitude=139.7',
  ],
  [
    'coupons of two products',
    () => coupons.getScoListCoupon({ mst_shop_id: 41, product_id: [1, 2], target_date: undefined }),
    'GET sco_list_coupons?mst_shop_id=41&product_id[]=1&product_id[]=2',
  ],
  [
    'a questionnaire without a place',
    () => campaign.getSurveysRegister(null, 7),
    'GET surveys/get_data_survey.json?place=null&survey_category_id=7',
  ],
  [
    'check-in under high load',
    () => reservations.getReservationCheckIn('2'),
    'GET /secondreservations/get_reservation_checkin?members_card_no=0123&isCheckOut=1&customerId=1001',
  ],
  [
    'visits to review',
    () => reservations.getOrders(),
    'GET reviewsv3.json?customer_id=1001&limit=1&offset=0',
  ],
];

test.each(signedIn)('asks for %s', async (_, call, line) => {
  signIn();
  expect(await lineOf(call)).toBe(line);
});

const bodies: [name: string, call: () => Promise<unknown>, line: string, body: unknown][] = [
  [
    'a booking with the version of this app',
    () => booking.confirmBooking({ shop_id: 41 }),
    'POST reservations/confirm_booking.json',
    { shop_id: 41, version: expect.any(String) },
  ],
  [
    'changes of a reservation, null included',
    () => reservations.reservationUpdate({ comment: null, gone: undefined }),
    'POST reservations/reservation_update',
    { comment: null, version: expect.any(String) },
  ],
  [
    'a review in the name of the customer',
    () => reservations.reviewsv3({ rate: 1, customer_id: 5 }, 'PUT'),
    'PUT reviewsv3.json',
    { Review: { rate: 1, customer_id: 1001 } },
  ],
  [
    'a profile',
    () => account.updateProfile({ phone_no: '090' }),
    'POST accounts/update_accounts.json',
    { customer_id: 1001, phone_no: '090', is_new_app: 1 },
  ],
  [
    'a withdrawal',
    () => account.deleteUserAccount(),
    'DELETE customers.json?customer_id=1001',
    { Customer: { customer_id: 1001 } },
  ],
  [
    'no favourites at all',
    () => therapists.addTherapistFavourite([]),
    'POST therapists/add_therapist_favorite',
    [],
  ],
  [
    'a look for new messages',
    () => chat.getChatDetail({ channel_id: 3, last_message_id: 9, new_message: 1 }),
    'POST chats/get_data_chat',
    { url: 'get_chat_message', channel_id: 3, last_message_id: 9, new_message: 1, limit: 20 },
  ],
  [
    'a partner shop the name as it is registered',
    () =>
      shops.addMemberSat({ shop_id: 41, start_date: 'd', customer_no: '7', name: ' 山田  花子 ' }),
    'POST shops/add_member_sat',
    {
      CorporateCustomers: {
        ...{ customer_id: 1001, members_card_no: '0123', customer_no: '7' },
        ...{ name: '山田 花子', shop_id: 41, start_date: 'd' },
      },
    },
  ],
];

test.each(bodies)('sends %s', async (_, call, line, body) => {
  signIn();
  expect(await lineOf(call)).toBe(line);
  expect(arrived[0].body).toEqual(body);
});

test('the token of a checked code goes into the header, not into the body', async () => {
  signIn();
  const password = { customer_id: 1, password: 'a', password_confirm: 'a' };
  await account.NewPassRegis({ ...password, token: 'of the code' });
  expect(arrived).toEqual([
    expect.objectContaining({ token: 'of the code', body: { Customer: password } }),
  ]);
});

test('the position goes along with notices only when the customer has allowed it', async () => {
  signIn();
  const here = { currentLatitude: 35.1, currentLongitude: 139.1 };
  store.dispatch(updateParamsLoadHome(here));
  await content.getReviewNewNotifi();
  store.dispatch(setNotiByLocation(true));
  await content.getReviewNewNotifi();
  store.dispatch(updateParamsLoadHome({ currentLongitude: 0 }));
  await content.getReviewNewNotifi();
  expect(arrived.map(({ line }) => line.includes('&latitude=35.1&longitude=139.1'))).toEqual([
    false,
    true,
    false,
  ]);
});

test('queries of screens tell of each person', () => {
  const persons = [
    { nomination_type: 'PERSONAL', product_ids: ['1', '2'] },
    { nomination_type: 'NONE', product_ids: [] },
  ];
  expect(queryText(persons.flatMap((person, i) => reservationsQuery(i, person)))).toBe(
    'reservations[0][nomination_type]=PERSONAL&reservations[0][product_ids][]=1' +
      '&reservations[0][product_ids][]=2&reservations[1][nomination_type]=NONE',
  );
});

test('an address leaves nothing for an iPhone to encode', async () => {
  const target_date = '2027-01-08 15:00';
  await coupons.getScoListCoupon({ mst_shop_id: 41, product_id: [1], target_date });
  await prices.getTotalPriceBookingV2('?option_ids[]=1');
  expect(arrived.map(({ line }) => line.split('?')[1])).toEqual([
    'mst_shop_id=41&product_id%5B%5D=1&target_date=2027-01-08%2015:00',
    'option_ids%5B%5D=1',
  ]);
});
