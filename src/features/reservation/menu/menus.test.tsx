import { act, render, screen, waitFor } from '@testing-library/react-native';

import { confirmBooking } from '@/data/api/booking';
import { getReservationDetail } from '@/data/api/reservations';
import { dispatch } from '@/data/store/access';
import { getDataReservationDetail } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import type { Id } from '@/types/base';

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    CompleteBooking: jest.requireActual('@/features/reservation/detail/CompleteBooking')
      .CompleteBooking,
  }),
);

let id: Id;

const open = async (persons = 1, change: object = {}) => {
  await signIn();
  const request = { ...chosenTime(persons).dataApiConfirmBooking, ...change };
  const answer = await confirmBooking(request);
  id = answer!.data.reservations![0].id;
  dispatch(getDataReservationDetail({}));
  await render(<App />);
  await act(async () => NavigationHelper.navigate('CompleteBooking', { reservationsID: { id } }));
  await screen.findByText('メニューを確認・変更する');
};

/** The products of each person, as the server has them. */
const booked = async () => {
  const { data } = (await getReservationDetail(id))!;
  return data.reservations!.map(({ reservation_products = [] }) =>
    reservation_products.map(({ product_id }) => String(product_id)).join(' '),
  );
};

const buttons = (menu: string) => screen.findAllByRole('button', { name: `${menu} 選択` });
const isSelected = async (menu: string) =>
  (await buttons(menu)).map(({ props }) => props.accessibilityState.selected);

const BODY = 'もみほぐし60分';
const WITH_FOOT = 'もみほぐし45分\n足つぼ15分';
const WITH_HEAD = 'もみほぐし45分\nクィックヘッド15分';

describe('where menus have no screens of their own', () => {
  const take = async (menu: string, person = 0) => {
    await pressOn((await buttons(menu))[person]);
    await screen.findByText('こちらのメニューへ変更しますか？');
    await press('はい');
  };

  test('each person of a group takes another menu, and keeps it', async () => {
    await open(3);
    await waitFor(async () => expect(await isSelected(BODY)).toEqual([true, true, true]));
    await take(WITH_FOOT, 1);
    await press('OK');
    await take(WITH_HEAD, 0);
    await press('OK');
    expect(await booked()).toEqual(['23101045 23103015', '23101045 23102015', '23101060']);
    expect(await isSelected(BODY)).toEqual([false, false, true]);
    expect(await isSelected(WITH_FOOT)).toEqual([false, true, false]);
    expect(await isSelected(WITH_HEAD)).toEqual([true, false, false]);
  });
});
