import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { updateUserInfo } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { press, pressOn, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ConfirmBooking: jest.requireActual('../booking/ConfirmBooking').ConfirmBooking,
  }),
);

const ACCOUNT = 'accounts/update_accounts.json';
const BOOK = 'reservations/confirm_booking.json';
const ASKED = '以下の情報が未入力のため、ご入力ください。';
const PHONE = '電話番号';
const CODE = '認証コード';

const reserve = () => press('注意事項に同意して予約する');
const bodies = async (path: string) =>
  (await backend.requests(path)).map(({ body }) => body as any);
const sent = async () =>
  (await bodies(ACCOUNT)).map(({ customer_id, is_new_app, ...fields }) => fields);
const booked = async () => (await bodies(BOOK)).map(({ reservations }) => reservations[0]);
const isBooked = () => waitFor(() => expect(front().place).toBe('CompleteBooking'));

const open = async (known: object = {}, params: object = {}) => {
  dispatch(updateUserInfo({ ...(await backend.login('withoutPhone')), ...known }));
  await render(<App />);
  await act(async () =>
    NavigationHelper.navigate('ConfirmBooking', { ...chosenTime(), ...params }),
  );
  await screen.findByText(ASKED);
};

test('a mobile number is proved by its code, then saved and booked with', async () => {
  await open({ birth_date: '1985-03-15' });
  expect(screen.queryByText('月生')).toBeNull();
  await reserve();
  expect(await sent()).toEqual([]);
  // The form may lie out of sight.
  const reason = /お客様情報が未入力です/;
  expect(screen.getAllByText(reason)[0]).toBeOnTheScreen();

  await type(PHONE, ' 09055556666 ');
  expect(screen.queryByText(reason)).toBeNull();
  await reserve();
  await screen.findByText('認証コードを再送する');
  await type(CODE, '9999');
  expect(await screen.findByText('認証コードが正しくありません。')).toBeTruthy();
  await type(CODE, '1 2a34');
  await isBooked();

  const phone_no = '09055556666';
  expect(await sent()).toEqual([
    { phone_no },
    { phone_no, activation_sms_key: '9999' },
    { phone_no, activation_sms_key: '1234' },
  ]);
  expect(await booked()).toMatchObject([{ phone_no, birth_date: '1985-03-15' }]);
  expect(getState().auth.userInfo?.phone_no).toBe(phone_no);
});

test('whoever closes the question for the code while it is checked does not book', async () => {
  await open({ birth_date: '1985-03-15' });
  await type(PHONE, '09055556666');
  await reserve();
  await screen.findByText('認証コードを再送する');
  const release = await backend.hold(ACCOUNT);
  await type(CODE, '1234');
  await pressOn(screen.getByLabelText('閉じる'));
  await act(release);
  // The number is known from now on.
  await waitFor(() => expect(screen.queryByText(ASKED)).toBeNull());
  expect(await booked()).toEqual([]);
});

test('a number that needs no code is saved at once, after what the server had against it', async () => {
  await open({ birth_date: '1985-03-15' });
  await backend.next(ACCOUNT, {
    status: 400,
    body: { ErrorDetail: { phone_no: 'この電話番号はすでに登録されています。' } },
  });
  await type(PHONE, '0312345670');
  await reserve();
  const refusal = 'この電話番号はすでに登録されています。';
  expect(await screen.findByText(refusal)).toBeTruthy();
  expect(await booked()).toEqual([]);

  await type(PHONE, '0312345678');
  expect(screen.queryByText(refusal)).toBeNull();
  await reserve();
  await isBooked();
  expect(await booked()).toMatchObject([{ phone_no: '0312345678' }]);
});

test('a failure is told, and what was typed stays, also when the account is read again', async () => {
  await open({ birth_date: '1985-03-15' });
  await backend.next(ACCOUNT, { status: 500 });
  await type(PHONE, '0312345678');
  await act(async () => void dispatch(updateUserInfo({ number_of_visits: 3 })));
  await reserve();
  await press('OK');
  expect(screen.getByLabelText(PHONE).props.value).toBe('0312345678');
  // Whoever goes back to change the menu has typed it once.
  await act(async () => NavigationHelper.goBack());
  await act(async () => NavigationHelper.navigate('ConfirmBooking', chosenTime()));
  await screen.findByText(ASKED);
  await reserve();
  await isBooked();
});

test('values that were saved serve the next try too', async () => {
  await open({ birth_date: '1985-03-15' });
  await backend.next(BOOK, { body: {} });
  await type(PHONE, '0312345678');
  await reserve();
  await waitFor(async () => expect(await booked()).toHaveLength(1));
  await waitFor(() => expect(screen.queryByText(ASKED)).toBeNull());

  await screen.findAllByText('注意事項に同意して予約する');
  await reserve();
  await isBooked();
  expect(await sent()).toHaveLength(1);
  expect(await booked()).toMatchObject([{ phone_no: '0312345678' }, { phone_no: '0312345678' }]);
});

test('who books without an account gets the code on the number just typed', async () => {
  await open({ birth_date: '1985-03-15' }, { bookingAny: true });
  await type(PHONE, '0312345678');
  await reserve();
  await press('SMSで認証コードを受け取る');
  await waitFor(async () =>
    expect(await bodies('customers/send_veryfication_code')).toMatchObject([
      { phone_no: '0312345678', birth_date: '1985-03-15' },
    ]),
  );
});
