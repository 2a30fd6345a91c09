import { screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import { t } from '@/resources/translator';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { press, turn, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    UserVerifyBookingScreen: jest.requireActual('./UserVerifyBookingScreen')
      .UserVerifyBookingScreen,
  }),
);

const SEARCH = 'reservations/get_future_reservation_list';
const PHONE = '携帯電話番号';
const BUTTON = '予約確認';
const contact = { phone_no: '09012345678', birth_date: '1990-05-01' };

const isShown = (text: string) => screen.findByText(text);

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await openScreen('UserVerifyBookingScreen');
});

async function book(time: string) {
  const { dataApiConfirmBooking: body } = chosenTime();
  const reservations = body.reservations.map((person) => ({ ...person, ...contact }));
  const made = await confirmBooking({ ...body, reservation_start_time: time, reservations });
  return made!.data.reservations![0].id;
}

test('a guest comes back to the reservation by phone number and month of birth', async () => {
  // Made while signed in, with the same contact: only its member may open it.
  dispatch(updateUserInfo(await backend.login()));
  await book('12:00');
  dispatch(clearAllDataAuth());
  // As a Japanese keyboard writes it.
  await type(PHONE, '０９０１２３４５６７８');
  await turn('生まれた年 ----', 2027 - 1990 + 1);
  await turn('生まれた月 --', 5);
  await press(BUTTON);
  await isShown('※該当する予約情報が見つかりません');

  const id = await book('15:00');
  await press(BUTTON);
  await waitFor(() =>
    expect(front()).toEqual({
      place: 'CompleteBooking',
      params: { reservationsID: { id }, goBack: true },
    }),
  );
  expect((await backend.requests(SEARCH))[0].query).toEqual({ ...contact, email: '' });
});

test('a group that is found by a companion opens as that of who booked', async () => {
  const { dataApiConfirmBooking: body } = chosenTime(2);
  const made = await confirmBooking(body);
  const [{ id }, companion] = made!.data.reservations!;
  const data = [{ reservation_id: companion.id }];
  await backend.next(SEARCH, { body: { status: 200, data } });
  await type(PHONE, contact.phone_no);
  await turn('生まれた年 ----', 2027 - 1990 + 1);
  await turn('生まれた月 --', 5);
  await press(BUTTON);
  await waitFor(() => expect(front().params).toMatchObject({ reservationsID: { id } }));
});

test('what is missing is said below it, and nothing is asked', async () => {
  await type(PHONE, '090-1234567');
  await press(BUTTON);
  await isShown('※11桁の電話番号を入力してください');
  await isShown('※生年月を選択してください');
  expect(await backend.requests(SEARCH)).toEqual([]);
});

test.each([
  ['nobody is found', { status: 404 }, '※該当する予約情報が見つかりません'],
  ['the list is empty', { body: { status: 200, data: [] } }, '※該当する予約情報が見つかりません'],
  // That says nothing about the reservation.
  [
    'there is no connection',
    { fail: 'cut' as const },
    'インターネット接続がありません。接続設定を確認してください。',
  ],
  ['a proxy answers', { html: '<p>proxy</p>' }, t('TopScreen.an_error_has_occurred')],
])('when %s the search can be made again', async (_, answer, text) => {
  await type(PHONE, contact.phone_no);
  await turn('生まれた年 ----', 2027 - 1990 + 1);
  await turn('生まれた月 --', 5);
  await backend.next(SEARCH, answer);
  await press(BUTTON);
  await isShown(text);
  expect(front().place).toBe('UserVerifyBookingScreen');
  await type(PHONE, contact.phone_no.slice(0, -1));
  expect(screen.queryByText(text)).toBeNull();
});
