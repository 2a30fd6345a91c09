import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { getDataReservationDetail, setDataFloagHighLoad } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { scale } from '@/resources/metrics';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice, type } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';
import type { NominationType } from '@/types/therapist';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ModifyBooking: jest.requireActual('./ModifyBooking').ModifyBooking,
    SearchOfModifyScreen: jest.requireActual('./SearchOfModifyScreen').SearchOfModifyScreen,
  }),
);

const UPDATE = 'reservations/reservation_update';
const DUPLICATE = 'reservations/check_duplicate_reservations';
const TIMES = 'treatment_menu/get_reservable_times_of_shop';

/** Thursday at 15:00, for an hour. */
async function open(persons = 1, nomination_type: NominationType = 'NONE') {
  await signIn();
  const booking = chosenTime(persons).dataApiConfirmBooking;
  const [first, ...others] = booking.reservations;
  const reservations = [{ ...first, nomination_type }, ...others];
  const answer = await confirmBooking({ ...booking, reservations });
  const [reservationsID] = answer!.data.reservations!;
  dispatch(getDataReservationDetail({}));
  await openScreen('ModifyBooking', { reservationsID });
  await slot('15:00');
  return reservationsID;
}

const slot = (time: string) => screen.findByRole('button', { name: new RegExp(`^${time}`) });
/** The keyboard has one as well. */
const changeButton = () => screen.getAllByRole('button', { name: '変更' }).at(-1);
const updates = async () => (await backend.requests(UPDATE)).map(({ body }) => body as any);

test('a new time and number are sent once, and the reservation is shown', async () => {
  const reservationsID = await open();
  expect(await slot('15:00')).toBeSelected();
  expect(changeButton()).toBeDisabled();
  await pressOn(await slot('16:05'));
  expect(screen.getByText('1月7日 木曜日 16:05')).toBeOnTheScreen();

  const phone = '本予約に関するご連絡先';
  await type(phone, '03-1234-567');
  expect(screen.getByText(/半角数字10桁~11桁/)).toBeOnTheScreen();
  expect(changeButton()).toBeDisabled();
  await type(phone, '03-1234-5678 9012');
  expect(screen.getByLabelText(phone)).toHaveProp('value', '03123456789');

  await pressTwice('変更');
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  expect(front().params).toEqual({ reservationsID });
  expect(await updates()).toMatchObject([
    {
      target_date: '2027-01-07',
      reservation_start_time: '16:05',
      treatment_minutes: 60,
      reservations: [{ phone_no: '03123456789', nomination_type: 'NONE' }],
    },
  ]);
});

test('a time is given up by a second tap, and cannot be chosen once it has passed', async () => {
  await open();
  await pressOn(await slot('15:30'));
  expect(changeButton()).toBeEnabled();
  await pressOn(await slot('15:30'));
  expect(changeButton()).toBeDisabled();
  await pressOn(await slot('15:30'));
  expect(changeButton()).toBeEnabled();
  await act(async () => setNow('2027-01-07T15:30'));
  await waitFor(() => expect(screen.queryByRole('button', { name: '15:30' })).toBeNull());
  expect(changeButton()).toBeDisabled();
});

test('a refusal says why and leaves the choice; an accepted change of coupons names the lost ones', async () => {
  await open();
  await pressOn(await slot('16:00'));
  await type('お店へ連絡事項', '少し遅れます');
  await backend.next(UPDATE, {
    status: 500,
    body: { ErrorTitle: '予約エラー', ErrorDetail: 'この時間は予約できません。' },
  });
  await press('変更');
  await press('OK');
  await idle();
  // Somebody else may have it.
  expect(await backend.requests(TIMES)).toHaveLength(2);
  expect(front().place).toBe('ModifyBooking');
  expect(await slot('16:00')).toBeSelected();
  expect(screen.getByLabelText('お店へ連絡事項')).toHaveProp('value', '少し遅れます');

  await backend.next(UPDATE, { body: { data: [{ reward_error: true }] } });
  await press('変更');
  expect(await screen.findByText(/クーポンが解除されました/)).toBeOnTheScreen();
  await pressOn(await screen.findByLabelText('閉じる'));
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
});

test('a search for other conditions asks for its times, and says when they cannot be read', async () => {
  await open();
  await type('お店へ連絡事項', '少し遅れます');
  await pressOn(await screen.findByRole('button', { name: /検索条件/ }));
  expect(screen.getByRole('radio', { name: '2' })).toBeDisabled();
  await press('90分');
  await fireEvent(await screen.findByTestId('wheel-left'), 'momentumScrollEnd', {
    nativeEvent: { contentOffset: { x: 0, y: (2 * scale(250)) / 7 } },
  });
  await backend.next(TIMES, { status: 500 });
  await press('検索');
  await waitFor(() => expect(front().place).toBe('ModifyBooking'));
  await press('もう一度読み込む');
  expect(await slot('10:00')).toBeSelected();
  expect(screen.getByLabelText('お店へ連絡事項')).toHaveProp('value', '少し遅れます');
  const asked = (await backend.requests(TIMES)).at(-1)?.query;
  expect(asked).toMatchObject({
    target_date: '2027-01-08',
    treatment_minutes: '90',
    reservation_start_time: '10:00',
    'reservations[0][product_ids][]': '6',
    'reservations[0][reservation_status]': 'RESERVED',
  });
  await idle();
  await press('変更');
  await waitFor(async () =>
    expect(await updates()).toMatchObject([
      { target_date: '2027-01-08', treatment_minutes: '90', comment: '少し遅れます' },
    ]),
  );
});

test('another search begins with the length that is booked, also after a look at a shorter time', async () => {
  const times = { color: 'red', treatment_minutes: 60, product_ids: '23101060' };
  const shorter = { color: 'yellow', treatment_minutes: 45, product_ids: '23101045' };
  const data = [
    { ...times, time: ['15:00'] },
    { ...shorter, time: ['16:05'] },
  ];
  await backend.next(TIMES, { body: { data } });
  await open();
  await pressOn(await slot('16:05'));
  await pressOn(await screen.findByRole('button', { name: /検索条件.*45分/ }));
  await press('検索');
  await waitFor(async () => expect(await backend.requests(TIMES)).toHaveLength(2));
  expect((await backend.requests(TIMES)).at(-1)?.query).toMatchObject({
    treatment_minutes: '60',
    reservation_start_time: '16:05',
  });
});

test('one customer nominates on the way to the times', async () => {
  await open();
  await pressOn(await screen.findByRole('button', { name: /検索条件/ }));
  await press('あり');
  await backend.next('reservations/available/therapists.json', { status: 500 });
  await press('検索');
  await press('OK');
  expect(front().place).toBe('SearchOfModifyScreen');
  await press('検索');
  await press(/^男性/);
  // The choice outlives a step back to the conditions.
  await press('戻る');
  await press('75分');
  await press('検索');
  await idle();
  await press('検索');
  await waitFor(() => expect(front().place).toBe('ModifyBooking'));
  await slot('15:00');
  await press('変更');
  await waitFor(async () =>
    expect(await updates()).toMatchObject([{ reservations: [{ nomination_type: 'MALE' }] }]),
  );
});

test('a group with nominations goes on to choose one by one', async () => {
  const reservationsID = await open(2, 'FEMALE');
  // Both places count as free.
  const asked =
    (await backend.requests('treatment_menu/get_reservable_times_when_modify')).at(-1)?.query ?? {};
  const ids = [0, 1].map((index) => asked[`reservations[${index}][reservation_id]`]);
  expect(ids).toEqual([String(reservationsID.id), expect.stringMatching(/^\d+$/)]);
  expect(ids[1]).not.toBe(ids[0]);
  await pressOn(await slot('16:00'));
  await press('変更');
  await waitFor(() => expect(front().place).toBe('MultipleTherapistScreen'));
  expect(front().params).toMatchObject({
    from: 'modify',
    reservationsID,
    data: {
      max_pax: 2,
      reservation_start_time: '16:00',
      shop_no: '1301',
      reservations: [{ therapist_type_modify: 'FEMALE' }, { therapist_type_modify: 'NONE' }],
    },
    data_therapist: { nomination_list: expect.any(Array) },
  });
  expect(await updates()).toEqual([]);
});

test('another reservation at that time is asked about first, and chosen coupons stay', async () => {
  await open();
  const other = chosenTime().dataApiConfirmBooking;
  await confirmBooking({ ...other, reservation_start_time: '18:00' });
  await pressOn(await slot('18:00'));
  await press('ご利用可能なクーポン');
  await pressOn(await screen.findByLabelText('60分以上で500円引き'));
  await press('選択したクーポンを適用する');
  await press('予約時間を選び直す');
  expect(await slot('15:00')).toBeSelected();
  expect(changeButton()).toBeEnabled();
  await pressOn(await slot('18:00'));
  await press('変更');
  await press('そのまま予約する');
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  expect(await updates()).toMatchObject([{ reservations: [{ reward_items: [{ value: 500 }] }] }]);
});

test('whoever goes back before the change is sent keeps the reservation as it was', async () => {
  await open();
  await pressOn(await slot('16:00'));
  const release = await backend.hold(DUPLICATE);
  await press('変更');
  await waitFor(async () => expect(await backend.requests(DUPLICATE)).toHaveLength(1));
  await act(async () => NavigationHelper.goBack());
  await act(release);
  await idle();
  expect(await updates()).toEqual([]);
});

test('chosen coupons are sent at once, and not with a time that was given up', async () => {
  await backend.next('sco_list_coupons', { status: 500 });
  await backend.next('treatment_menu/tm_get_history_menu', { status: 500 });
  await open();
  await pressOn(await slot('16:00'));
  await pressOn(await slot('16:00'));
  await screen.findByText('クーポンを読み込めませんでした');
  // Whether the shop takes any, and then which.
  await press('もう一度読み込む');
  await idle();
  await press('もう一度読み込む');
  await press('ご利用可能なクーポン');
  await pressOn(await screen.findByLabelText('60分以上で500円引き'));
  // The reservation is read again, and has the same coupons.
  const reads = async () => (await backend.requests('tm_get_reservation_detail')).length;
  const before = await reads();
  await returnToApp();
  await waitFor(async () => expect(await reads()).toBeGreaterThan(before));
  await idle();
  await press('選択したクーポンを適用する');
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  expect(await updates()).toMatchObject([
    { reservation_start_time: '15:00', reservations: [{ reward_items: [{ value: 500 }] }] },
  ]);
});

test('an option is added to the time that is booked, also when no time is chosen', async () => {
  await open();
  await pressOn(await slot('15:00'));
  expect(changeButton()).toBeDisabled();
  const option = await screen.findByRole('switch', { name: 'プレミアムマットレス' });
  await fireEvent(option, 'valueChange', true);
  await waitFor(() => expect(changeButton()).toBeEnabled());
  await press('変更');
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  const [{ reservations, ...body }] = await updates();
  expect(body).toMatchObject({ reservation_start_time: '15:00', treatment_minutes: 60 });
  expect(Object.values(reservations[0].product_ids).map(Number)).toEqual([23101060, 29900001]);
  expect(reservations[0].if_use_premium_mattress).toBe(1);
});

test.each([
  ['courses, where menus have screens of their own', true, 'tm_available_courses_minutes'],
  ['options', false, 'get_trial_option_of_shop.json'],
])('another length keeps the time and waits for the %s', async (_, flag_show_menu_shop, path) => {
  dispatch(setDataFloagHighLoad({ flag_show_menu_shop }));
  // The courses are read once, the options for each length.
  if (flag_show_menu_shop) await backend.next(`treatment_menu/${path}`, { status: 500 });
  await open();
  if (!flag_show_menu_shop) {
    await screen.findByRole('switch', { name: 'プレミアムマットレス' });
    await backend.next(`treatment_menu/${path}`, { status: 500 });
  }
  await pressOn(await slot('16:05'));
  await pressOn(await screen.findByRole('button', { name: /検索条件/ }));
  await press('75分');
  await press('検索');
  expect(await slot('16:05')).toBeSelected();
  expect(changeButton()).toBeDisabled();
  await press('もう一度読み込む');
  await waitFor(() => expect(changeButton()).toBeEnabled());
  // A search moves nothing while no time is chosen, not even by a coupon.
  await screen.findByText('ご利用可能なクーポン');
  await pressOn(await slot('16:05'));
  expect(changeButton()).toBeDisabled();
  expect(screen.queryByText('ご利用可能なクーポン')).toBeNull();
  dispatch(setDataFloagHighLoad({}));
});

test('whoever has switched an option waits for those of another day', async () => {
  await open();
  const mask = () => screen.findByRole('switch', { name: '温熱アイマスク' });
  await fireEvent(await mask(), 'valueChange', true);
  await backend.next('treatment_menu/get_trial_option_of_shop.json', { status: 500 });
  await pressOn(await screen.findByRole('button', { name: /検索条件/ }));
  await fireEvent(await screen.findByTestId('wheel-left'), 'momentumScrollEnd', {
    nativeEvent: { contentOffset: { x: 0, y: (2 * scale(250)) / 7 } },
  });
  await press('検索');
  expect(await slot('10:00')).toBeSelected();
  await idle();
  expect(changeButton()).toBeDisabled();
  await press('もう一度読み込む');
  expect((await mask()).props.value).toBe(true);
  await waitFor(() => expect(changeButton()).toBeEnabled());
});

test('another length can be had at a shop that has no list of courses', async () => {
  await backend.next('treatment_menu/tm_available_courses_minutes', { body: {}, times: 9 });
  await open();
  await pressOn(await screen.findByRole('button', { name: /検索条件/ }));
  await press('75分');
  await press('検索');
  await slot('15:00');
  await waitFor(() => expect(changeButton()).toBeEnabled());
});
