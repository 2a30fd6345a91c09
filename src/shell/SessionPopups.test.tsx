import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch } from '@/data/store/access';
import { updateStatusMaintainHighLoad, updateWaitingCancelModal } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { showAlert } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { LoadingType } from '@/resources/constants/app';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import { offerLazyParts } from '@/ui/lazyPart';
import { Popup } from '@/ui/popup/Popup';

import { MainStack } from './navigators';
import { SessionPopups } from './SessionPopups';

jest.mock('@/shell/ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));

const offer = (id: number, shop_name: string) => ({
  id,
  shop_id: 41,
  shop_name,
  shop_detail: { id: 41, shop_no: '1301' },
  target_date: '2027-01-07',
  reservation_start_time: '19:00',
  treatment_minutes: 60,
  number_of_customers: 1,
  nomination_type_name: '指名しない',
  product_ids: '23101060',
});

async function openHome() {
  offerLazyParts(async () => ({
    ...jest.requireActual('@/features/waiting/offer/PopupWaitingCancel'),
    ...jest.requireActual('@/features/history/reviews/PopupReviewComponent'),
  }));
  RuntimeFlags.flagHiddenPopupWaitingCancel = false;
  await signIn();
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <MainStack />
      </NavigationContainer>
      <SessionPopups />
      <Popup />
    </Provider>,
  );
}

it('offers the times that a customer has waited for, one after the other and over nothing else', async () => {
  await openHome();
  await act(async () => showAlert('先のお知らせ', '本文'));
  await act(async () => {
    dispatch(updateWaitingCancelModal([offer(5, '新宿西口店'), offer(6, '渋谷道玄坂店')]));
    dispatch(updateStatusMaintainHighLoad(LoadingType.Done));
  });
  expect(screen.getByText('先のお知らせ')).toBeOnTheScreen();
  expect(screen.queryByText('ご予約の準備ができました')).toBeNull();

  await press('OK');
  await screen.findByText(/新宿西口店/);
  await press('いいえ');
  await screen.findByText(/渋谷道玄坂店/);
  await press('はい');
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  expect(front().params.dataApiConfirmBooking).toMatchObject({
    shop_id: 41,
    shop_no: '1301',
    reservation_start_time: '19:00',
  });
  const handled = await backend.requests('update_flag_reservation_waiting');
  expect(handled.map(({ body }) => body)).toEqual([{ id: 5 }, { id: 6 }]);

  // Once a session, wherever the customer goes.
  await act(async () => NavigationHelper.reset());
  expect(screen.queryByText('ご予約の準備ができました')).toBeNull();
});

it('asks once how the last visit was, before it tells of anything else', async () => {
  await openHome();
  await backend.next('get_setting_data', { body: { data: 1 }, times: 5 });
  await backend.next('sco_update_date_show_popup.json', { status: 500 });
  await act(async () => {
    dispatch(updateWaitingCancelModal([offer(7, '上野店')]));
    dispatch(updateStatusMaintainHighLoad(LoadingType.Done));
  });
  await screen.findByText('施術はいかがでしたか？');
  await pressOn(screen.getByLabelText('閉じる'));
  await screen.findByText(/上野店/);
  await press('いいえ');
  await act(async () => NavigationHelper.navigate('ShopAllScreen'));
  await act(async () => NavigationHelper.reset());
  expect(screen.queryByText('施術はいかがでしたか？')).toBeNull();
});
