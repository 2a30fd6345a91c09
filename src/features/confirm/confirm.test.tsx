import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';

import { getReservableTimes } from '@/data/api/booking';
import { dispatch } from '@/data/store/access';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import { updateFeatureFlags } from '@/data/store/actions/stack';
import { dataBooking } from '@/data/util/booking';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { ReservableTimeItem } from '@/types/booking';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ConfirmBooking: jest.requireActual('./booking/ConfirmBooking').ConfirmBooking,
    CompleteBooking: jest.requireActual('./complete/CompleteBooking').CompleteBooking,
    CancelBooking: jest.requireActual('@/features/modify/cancelled/CancelBooking').CancelBooking,
  }),
);

const DATE = '2027-01-08';
const shop = { id: 41, shop_id: 41, shop_no: '1301', shop_name: '新宿西口', url_type: 1 };

/** What a calendar hands over for a free time. */
async function road(wish: Partial<ReservableTimeItem> = { nomination_type: 'NONE' }) {
  const { nomination_type = 'NONE', therapist_id } = wish;
  const answer = await getReservableTimes(
    ...([41, '1301', DATE, 5, 60, '23101060', nomination_type, therapist_id, 1] as const),
  );
  const free = answer?.data.data.find((group) => group.color === 'red' && group.time.length > 0);
  const reservableTimeItem = {
    time: free!.time[0],
    treatment_minutes: 60,
    product_ids: '23101060',
    ...wish,
  };
  const searchConditonObj = {
    targetDate: { targetDateEN: DATE },
    coursesMinutes: { treatment_minutes: 60 },
    numberOfCustomers: 1,
    listTherapist: [],
  };
  return {
    dataDetail: shop,
    searchCondition: { searchConditonObj, reservableTimeItem },
    target_time_confirm: DATE,
    dataApiConfirmBooking: dataBooking(
      { ...shop, product_ids: '23101060', searchConditonObj, reservableTimeItem },
      true,
    ),
    formShopDetail: true,
  };
}

async function signIn(name: Parameters<typeof backend.login>[0]) {
  const customer = await backend.login(name);
  await act(async () => {
    dispatch(clearAllDataAuth());
    dispatch(updateUserInfo(customer));
  });
}

let second = 0;
const press = (label: string | RegExp) =>
  fireEvent.press(screen.getAllByText(label).at(-1)!, {
    nativeEvent: { timestamp: (second += 1000) },
  });
const idle = () => waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
const open = async (params: object) => {
  await act(async () => NavigationHelper.navigate('ConfirmBooking', params));
  await idle();
};
const RESERVE = '注意事項に同意して予約する';
const bookings = () => backend.requests('confirm_booking.json');

beforeEach(async () => {
  await signIn('plain');
  dispatch(updateFeatureFlags({ status: 1 }));
  await render(<App />);
});

test('a member books once with two presses, sees the reservation and cancels it', async () => {
  const params = await road();
  await open(params);
  const { time } = params.searchCondition.reservableTimeItem;
  expect(screen.getByText(`2027/01/08 ${time}`)).toBeOnTheScreen();
  const price = screen.getByText(/^[\d,]+ 円$/).props.children as string;
  expect(price).not.toBe('0 円');

  const { onClick } = screen.getByText(RESERVE).parent!.props;
  await act(async () => {
    // Within one tick, before the button can show that it works.
    onClick({ nativeEvent: { timestamp: 1000 } });
    onClick({ nativeEvent: { timestamp: 2000 } });
  });
  await waitFor(() => expect(front().place).toBe('CompleteBooking'));
  expect(await screen.findByText(/予約番号 : R\d+/)).toBeOnTheScreen();
  await idle();
  expect(await bookings()).toHaveLength(1);
  expect(screen.getByText(`01月08日 (金) ${time}`)).toBeOnTheScreen();
  const menu = within(screen.getByTestId('section_1'));
  expect(menu.getByText(new RegExp(price.replace(' ', '')))).toBeOnTheScreen();

  await press(/キャンセルする/);
  await press('はい');
  expect(await screen.findByText('ご予約をキャンセルしました')).toBeOnTheScreen();
  expect(await screen.findByText('次のご利用はこちらで！')).toBeOnTheScreen();
  const [pushed] = await backend.requests('push_notification_batch');
  expect(pushed.body).toMatchObject([{ start_datetime: `${DATE} ${time}:00` }]);
});
