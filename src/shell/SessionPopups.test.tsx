import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { dropOffers, settleBooked } from '@/data/booking/waitingOffers';
import { forgetCustomer } from '@/data/session/session';
import { updateStatusCallApiChat, updateChatListAction } from '@/data/store/actions/chat';
import {
  updateDataHomeScreen,
  updateMaintenanceStatus,
  updateWaitingCancelModal,
} from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { showAlert } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { sleep } from '@/data/util/timing';
import { handleOpenSchemesVelmora } from '@/features/links/linkRouter';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { setNow } from '@/platform/clock';
import { LoadingType } from '@/resources/constants/app';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { CancelWaitingOffer } from '@/types/booking';
import type { ChatChannel } from '@/types/state';
import { offerLazyParts } from '@/ui/lazyPart';
import { isPopupOpen } from '@/ui/popup/host';
import { Popup } from '@/ui/popup/Popup';

import { MainStack } from './navigators';
import { actionNotification } from './pushRouting';
import { SessionPopups } from './SessionPopups';

jest.mock('@/shell/ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));
// Jest has no pictures of its own.
jest.mock('@/platform/pictures', () => ({
  isPicture: async (uri: string) => (await fetch(uri)).ok,
}));

const offer = (id: number, shop_name: string, time = '19:00'): CancelWaitingOffer => ({
  id,
  shop_id: 41,
  shop_name,
  shop_detail: { id: 41, shop_no: '1301' },
  target_date: '2027-01-07',
  reservation_start_time: time,
  treatment_minutes: 60,
  number_of_customers: 1,
  nomination_type_name: '指名しない',
  product_ids: '23101060',
});

const message = (id: number) => ({
  id,
  is_new_message: 1,
  last_message_create: '2027-01-06 09:00',
});

const loadHome = () => {
  const { auth, stack } = getState();
  const search = { ...stack.paramsLoadHome, customer_id: auth.userInfo?.customer_id };
  dispatch(updateDataHomeScreen({ search }));
};

/** As once the home has loaded. */
const load = (offers: CancelWaitingOffer[] = [], chats: ChatChannel[] = []) =>
  act(async () => {
    loadHome();
    dispatch(updateWaitingCancelModal(offers));
    dispatch(updateChatListAction(chats));
    dispatch(updateStatusCallApiChat(LoadingType.Done));
  });

/** Once the popup has been seen. */
const closeMark = async () => {
  const mark = await screen.findByLabelText('閉じる');
  await act(() => sleep(350));
  await pressOn(mark);
};
const isQuiet = async () => {
  await act(() => sleep(500));
  expect(isPopupOpen()).toBe(false);
};

beforeEach(async () => {
  offerLazyParts(async () => ({
    ...jest.requireActual('@/features/waiting/offer/PopupWaitingCancel'),
    ...jest.requireActual('@/features/history/reviews/PopupReviewComponent'),
    ...jest.requireActual('@/features/campaign/popups/PopupSurveyComponent'),
    ...jest.requireActual('@/features/campaign/popups/PopupMarathonComponent'),
  }));
  Object.assign(RuntimeFlags, {
    flagHiddenPopupCms: false,
    isBackFromCheckInToTop: false,
  });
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
});

it('offers the times that a customer has waited for, one after the other and over nothing else', async () => {
  // Not over the page of a bank either.
  RuntimeFlags.isOnPaymentPage = true;
  await load([offer(4, '上野店')]);
  await isQuiet();
  RuntimeFlags.isOnPaymentPage = false;

  await act(async () => showAlert({ title: '先のお知らせ', message: '本文' }));
  const wished = { nomination_type: 'PERSONAL', nomination_type_name: '石田、高橋' } as const;
  await load([
    offer(5, '新宿西口店'),
    offer(8, '中野店', '18:00'),
    { ...offer(6, '渋谷道玄坂店'), ...wished },
  ]);
  await act(() => sleep(300));
  expect(screen.getByText('先のお知らせ')).toBeOnTheScreen();
  expect(screen.queryByText('ご予約の準備ができました')).toBeNull();

  await press('OK');
  await screen.findByText(/新宿西口店/);
  await press('いいえ');
  // Its time comes while it is offered.
  await screen.findByText(/中野店/);
  await act(async () => setNow('2027-01-07T18:30'));
  await press('はい');
  await screen.findByText(/空きが出た時間を過ぎた/);
  await press('OK');
  await screen.findByText(/渋谷道玄坂店/);
  await backend.next('reservations/get_reservation_waiting_by_shop', {
    body: { data: { therapist_id: '4101,4102' } },
  });
  await press('はい');
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  expect(front().params.dataApiConfirmBooking).toMatchObject({
    shop_id: 41,
    shop_no: '1301',
    reservation_start_time: '19:00',
    // Whoever of them has become free.
    reservations: [{ therapist_id: '4101,4102', therapist_name: '石田、高橋' }],
  });
  await waitFor(async () => {
    const handled = await backend.requests('update_flag_reservation_waiting');
    expect(handled.map(({ body }) => body)).toEqual([{ id: 5 }, { id: 8 }, { id: 6 }]);
  });

  // Once a session, wherever the customer goes.
  await act(async () => NavigationHelper.reset());
  await isQuiet();
});

it('asks about the last visit first, and tells everything once in its order', async () => {
  await backend.switch({ flags: { popups: true, marathon: true } });
  await backend.next('get_setting_data', { body: { data: 1 }, times: 5 });
  await backend.next('sco_update_date_show_popup.json', { status: 500 });
  await load([offer(7, '上野店')], [message(3)]);

  await screen.findByText('施術はいかがでしたか？');
  await closeMark();
  await screen.findByLabelText('ご来店スタンプ');
  await closeMark();
  await screen.findByLabelText('詳しく見る');
  // A double tap on the popup before it.
  await pressOn(screen.getByLabelText('閉じる'));
  await pressOn(screen.getByLabelText('詳しく見る'));
  expect(screen.getByLabelText('詳しく見る')).toBeOnTheScreen();
  await press('次回から表示しない');
  await closeMark();
  await screen.findByText('ちょうどよい');
  // Its question is a picture.
  expect(screen.getByLabelText('べるもらからのお知らせ')).toBeOnTheScreen();
  await closeMark();
  await screen.findByLabelText('アンケートに答える');
  await closeMark();
  await press('あとで見る');
  await screen.findByText(/上野店/);
  await press('いいえ');

  const shown = await backend.requests('popups/update_status_display');
  expect(shown.map(({ body }) => body)).toMatchObject([{ popup_id: 6 }, { popup_id: 7 }]);
  expect(await backend.requests('popups/add_popup_status_log')).toMatchObject([
    { body: { popup_id: 5 } },
  ]);

  await act(async () => NavigationHelper.navigate('ShopAllScreen'));
  await isQuiet();
  await act(async () => NavigationHelper.reset());
  await isQuiet();
  // Something new is told anywhere, but not where it stands already.
  await load([], [message(3), message(4)]);
  await screen.findByText('新着メッセージ');
  await press('確認する');
  await waitFor(() => expect(front().place).toBe('ChatListScreen'));
  await load([], [message(3), message(4), message(5)]);
  await isQuiet();
  // They have stood in the list.
  await act(async () => NavigationHelper.reset());
  await isQuiet();
});

it('leaves a customer alone who follows a link, and tells the next one anew', async () => {
  const link = () => screen.findByLabelText('詳しく見る');
  await backend.switch({ flags: { popups: true } });
  await load([], [message(8)]);
  await link();
  await act(() => handleOpenSchemesVelmora('velmora://launch_app?state=customer_info'));
  expect(front().place).toContain('TreatmentCustomizeScreen');
  await isQuiet();
  await act(async () => NavigationHelper.reset());
  await screen.findByText('新着メッセージ');

  // The popup was the former customer's.
  await act(async () => forgetCustomer());
  await isQuiet();
  await signIn('royal');
  await load();
  await link();
});

it('tells what arrives while a round of popups ends', async () => {
  await load([offer(5, '新宿西口店')]);
  await screen.findByText(/新宿西口店/);
  await load([offer(5, '新宿西口店')], [message(9)]);
  await press('いいえ');
  await press('あとで見る');

  // A push message has told of another time.
  await load([offer(6, '渋谷道玄坂店')], [message(9)]);
  await press('いいえ');
  await load([offer(7, '上野店')], [message(9)]);
  await screen.findByText(/上野店/);
});

const OFFERS = 'reservations/get_popup_reservation_waiting';
const isGone = () => screen.findByText('ただいまご案内できる空き時間はありません。');
const tapMessage = () =>
  act(async () => void actionNotification({ data: { data_waiting_cancel: '1' } }));

it('offers to whoever taps the message what they have closed, and nothing that they have answered', async () => {
  const offers = [offer(5, '新宿西口店'), offer(6, '渋谷道玄坂店'), offer(7, '上野店')];
  await backend.switch({ flags: { popups: true } });
  await act(async () => NavigationHelper.navigate('ShopAllScreen'));
  await load(offers);
  await backend.next(OFFERS, { fail: 'cut' });
  await backend.next(OFFERS, { body: { data: offers }, delay: 500, times: 2 });
  await tapMessage();
  await screen.findByText(/新宿西口店/);
  await closeMark();
  await screen.findByText(/渋谷道玄坂店/);
  await press('いいえ');
  await screen.findByText(/上野店/);
  await press('はい');
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));

  // The server hasn't heard of the answers yet.
  await tapMessage();
  await screen.findByText(/新宿西口店/);
  await press('はい');
  await backend.next(OFFERS, { body: { data: offers } });
  await tapMessage();
  await isGone();
  await press('OK');
  await screen.findByLabelText('詳しく見る');
});

it('offers no time that the customer has booked, but the same one to whoever waits for it anew', async () => {
  const offers = [offer(5, '新宿西口店'), offer(6, '渋谷道玄坂店', '18:00')];
  await act(async () => {
    dispatch(updateWaitingCancelModal(offers));
    settleBooked(41, '2027-01-07', '19:00');
  });
  await load(offers);
  await screen.findByText(/渋谷道玄坂店/);
  await press('いいえ');
  await isQuiet();
  await act(async () => dropOffers(6));
  await isQuiet();
  await load(offers);
  await screen.findByText(/渋谷道玄坂店/);
});

it('asks first whoever has another reservation at the offered time', async () => {
  const message = '01月07日 19:00~20:00';
  await backend.next('reservations/check_duplicate_reservations', {
    body: { data: { isMessage: true, message } },
  });
  await load([offer(5, '新宿西口店')]);
  await press('はい');
  await screen.findByText(new RegExp(message));
  expect(front().place).not.toBe('ConfirmBooking');
  // Nothing is decided yet.
  expect(await backend.requests('update_flag_reservation_waiting')).toEqual([]);
});

it('offers nothing during maintenance, but afterwards', async () => {
  const inMaintenance = (maintaint_status: boolean) =>
    act(async () => void dispatch(updateMaintenanceStatus({ maintaint_status })));
  await inMaintenance(true);
  await load([offer(5, '新宿西口店')]);
  await tapMessage();
  await isQuiet();
  expect(await backend.requests(OFFERS)).toHaveLength(0);
  await inMaintenance(false);
  await load();
  await isGone();
});

it('leaves the other offers for the next visit after a tap beside one', async () => {
  await load([offer(5, '新宿西口店'), offer(6, '渋谷道玄坂店')]);
  await screen.findByText(/新宿西口店/);
  await pressOn(screen.getByTestId('popup-backdrop'));
  await load([offer(5, '新宿西口店'), offer(6, '渋谷道玄坂店')], [message(9)]);
  await press('あとで見る');
  await isQuiet();
  await act(async () => NavigationHelper.navigate('ShopAllScreen'));
  await act(async () => NavigationHelper.reset());
  await screen.findByText(/渋谷道玄坂店/);
});

it('goes on when a popup was only closed, and offers again what another one covered', async () => {
  await backend.switch({ flags: { marathon: true } });
  await load([offer(5, '新宿西口店')], [message(9)]);
  await screen.findByLabelText('ご来店スタンプ');
  await closeMark();
  await screen.findByText('新着メッセージ');
  await closeMark();
  await screen.findByText(/新宿西口店/, {}, { timeout: 4000 });
  await act(async () => showAlert({ title: '別のお知らせ', message: '本文' }));
  await press('OK');
  await screen.findByText(/新宿西口店/);
});

it('closes only the campaign that was answered', async () => {
  await backend.switch({ flags: { popups: true } });
  await load();
  await screen.findByLabelText('詳しく見る');
  await closeMark();
  const release = await backend.hold('api/v2/popups.json', {});
  await press('ちょうどよい');
  await act(async () => showAlert({ title: '別のお知らせ', message: '本文' }));
  await act(release);
  expect(await backend.requests('api/v2/popups.json')).toHaveLength(1);
  expect(screen.getByText('別のお知らせ')).toBeOnTheScreen();
});

it('tells the rest when the campaigns can’t be read', async () => {
  await backend.next('popups/get_all_old_popup', { status: 500 });
  await backend.next('popups/get_all_popup_marathon', { fail: 'cut' });
  await load([offer(9, '池袋店')]);
  await screen.findByText(/池袋店/);
});

it('counts the visit that has just ended, and thanks for it', async () => {
  RuntimeFlags.isBackFromCheckInToTop = true;
  await backend.switch({ flags: { marathon: true } });
  await load();
  await screen.findByText(/ご来店ありがとうございます。/);
  expect(screen.getByLabelText('ご来店スタンプ').props.source).toMatchObject([
    { uri: expect.stringMatching(/marathon_10_5\.jpg/) },
  ]);
  await closeMark();
  expect(RuntimeFlags.isBackFromCheckInToTop).toBe(false);
});
