import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { bookingParams } from '@/data/booking/bookingParams';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { App, openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { idle, press, type } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { BookingParams } from '@/types/bookingRequest';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ConfirmBooking: jest.requireActual('./booking/ConfirmBooking').ConfirmBooking,
    LoginScreen: jest.requireActual('@/features/auth/login/LoginScreen').LoginScreen,
  }),
);

const { email, password } = backend.customers.plain;
const MESSAGE = 'お店への連絡事項';
const OPTION = 'ヘッドスパ';

/** Two persons, of whom the first wants somebody. */
const chosen = () =>
  bookingParams({
    shop: { id: 41, no: '1301', record: { shop_name: '新宿西口店' } },
    date: '2027-01-08',
    persons: 2,
    slot: {
      time: '15:00',
      treatment_minutes: 60,
      product_ids: '23101060',
      nomination_type: 'PERSONAL',
      therapist_id: 12,
      therapist_name: '石田',
    },
  });

const isFree = (name: string) => ({
  id: 1,
  name,
  is_combined: 1,
  pm_displayed: 1,
  select_items: [{ product_id: '23103015', treatment_minutes: 15 }],
});

const signInOnTheWay = async () => {
  await press('ログインして予約する');
  await type('メールアドレス', email);
  await type('パスワード', password);
  await press('ログインする');
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  await idle();
};

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
});

test('what a guest has written and switched on is still there after the login', async () => {
  const options = { body: { data: [isFree(OPTION)] } };
  await backend.next('treatment_menu/get_trial_option_of_shop.json', options);
  await openScreen('ConfirmBooking', chosen());
  await type(MESSAGE, '肩こりです');
  await fireEvent(await screen.findByLabelText(OPTION), 'valueChange', true);

  await backend.next('treatment_menu/get_trial_option_of_shop.json', { ...options, delay: 900 });
  const { access_token: _, refresh_token: __, ...Customer } = await backend.login();
  const quiet = { AccountSetting: { setting_id: '32', setting_value: '1' } };
  const account = { Customer, account_setting: [quiet] };
  await backend.next('accounts/account_get_info.json', { body: account });
  await signInOnTheWay();
  expect(screen.getByLabelText(MESSAGE).props.value).toBe('肩こりです');
  expect((await screen.findByLabelText(OPTION)).props.value).toBe(true);
  expect(screen.getByText('1人目 石田\n2人目 指名しない')).toBeOnTheScreen();

  await press('注意事項に同意して予約する');
  const sent = () => backend.requests('confirm_booking.json');
  await waitFor(async () => expect(await sent()).toHaveLength(1));
  const [{ body }] = await sent();
  expect(body).toMatchObject({
    comment: '肩こりです',
    reservations: [
      {
        email_address: email,
        therapist_id: 12,
        product_ids: { 23103015: 23103015 },
        if_want_to_have_conversation: 'LEAST',
      },
      { nomination_type: 'NONE', if_want_to_have_conversation: 'LEAST' },
    ],
  });
});

test('the menu that was chosen before the login stays, and the cancel waiting to be replaced', async () => {
  const menu: BookingParams = {
    menuShopInfo: { value: 'もみほぐし60分', useProductIds: true },
    modifyAlert: true,
    oldReservation: { id: 7 },
  };
  await openScreen('ConfirmBooking', { ...chosen(), ...menu });
  await signInOnTheWay();
  expect(screen.getByText('もみほぐし60分')).toBeOnTheScreen();
  expect(front().params).toMatchObject({ ...menu, fromMultiTP: true });
});
