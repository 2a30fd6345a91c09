import { act, screen, waitFor } from '@testing-library/react-native';

import { getReservationWaitingByShop } from '@/data/api/reservations';
import { register } from '@/data/ports';
import { bookedShop } from '@/data/shops/bookedShop';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { NominationChoice } from '@/types/therapist';

import type { WaitingSettingParams } from './condition/useWaitingCondition';
import { nominationOfSlot } from './records';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    NotificationSettingScreen: jest.requireActual('./condition/NotificationSettingScreen')
      .NotificationSettingScreen,
    NotificationConfirmationScreen: jest.requireActual('./result/NotificationConfirmationScreen')
      .NotificationConfirmationScreen,
  }),
);

const TIMES = 'reservations/available/get_times';
const ADD = 'reservations/add_reservation_waiting.json';
const REMOVE = 'reservations/delete_reservation_waiting_by_shop';
const STANDING = 'reservations/get_reservation_waiting_by_shop';
const CHANGE = 'reservations/update_reservation_waiting_by_shop';

const shop = bookedShop({
  id: 41,
  no: '1301',
  record: { shop_name: '新宿西口店', business_start_time: '10:00', business_end_time: '23:00' },
});
const open = (more: Partial<WaitingSettingParams> = {}) =>
  openScreen('NotificationSettingScreen', {
    shopInfoDetail: shop,
    dataConfirmBooking: { shop_id: 41, shop_no: '1301' },
    searchCondition: {
      searchConditonObj: {
        targetDate: { targetDateEN: '2027-01-07' },
        coursesMinutes: { treatment_minutes: 60 },
        numberOfCustomers: 1,
        haveTherapist: 'なし',
      },
    },
    timeSelected: '19:30',
    ...more,
  });
/** There is half an hour free where more is, and elsewhere, which serves nobody here. */
const answerTimes = (...time: string[]) =>
  backend.next(TIMES, {
    body: {
      data_treatment_minutes: [{ time, color: 'red', product_ids: '23101060' }],
      data_thirty_minutes: [
        { time: [...time, '19:45', '20:15'], color: 'yellow', product_ids: '23101030' },
      ],
    },
  });

beforeEach(() => signIn());

it('waits for a full time, once, and says so only when the server has taken it', async () => {
  await open();
  await answerTimes('10:00');
  await backend.next(ADD, { body: { status_code: 400 } });
  await press('設定');
  await press('OK');
  expect(front().place).toBe('NotificationSettingScreen');

  await answerTimes('10:00');
  // A cut connection may have it sent twice, of which the second one is refused.
  await backend.next(ADD, { body: { status_code: 400 }, isDone: true });
  await pressTwice('設定');
  await screen.findByText('キャンセル待ち設定が完了しました');
  expect(screen.getByText('19:30~21:30')).toBeOnTheScreen();
  const sent = await backend.requests(ADD);
  expect(sent).toHaveLength(2);
  expect(sent[1].body).toMatchObject({
    shop_id: 41,
    reservation_start_time: '19:30',
    reservation_end_time: '21:30',
    reservation_start_time_2: null,
    nomination_type: 'NONE',
  });
});

it('lets go whoever has no connection any more', async () => {
  await open({ fromToTabBookingShopNear: true });
  await answerTimes('10:00');
  await press('設定');
  await screen.findByText('キャンセル待ち設定が完了しました');
  await backend.next('shops/get_shop_online', { fail: 'cut' });
  await press('OK');
  await waitFor(() => expect(front().place).toContain('TopScreen'));
});

it('tells of a request that is set to whoever has gone on', async () => {
  await open();
  await answerTimes('10:00');
  const release = await backend.hold(ADD);
  await press('設定');
  await waitFor(async () => expect(await backend.requests(ADD)).toHaveLength(1));
  await act(async () => NavigationHelper.navigate('LawScreen'));
  const showBanner = jest.fn();
  register({ showBanner });
  await act(release);
  await waitFor(() =>
    expect(showBanner).toHaveBeenCalledWith(
      expect.objectContaining({ description: 'キャンセル待ち設定が完了しました' }),
    ),
  );
  expect(front().place).toContain('LawScreen');
});

it('offers what is free after all, and registers nothing', async () => {
  const oldReservation = {
    id: 5,
    shop_id: 41,
    target_date: '2027-01-07',
    reservation_start_time: '19:30',
    reservation_end_time: '21:30',
  };
  await open({ modify: true, oldReservation });
  await answerTimes('10:00', '20:00', '20:30', '22:30');
  await press('変更する');
  await screen.findByText('20:00');
  expect(screen.getByRole('button', { name: /^20:15/ })).toBeOnTheScreen();
  await act(async () => setNow('2027-01-07T20:00'));
  expect(screen.queryByRole('button', { name: '20:00' })).toBeNull();
  await press('20:30');
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  expect(front().params.dataApiConfirmBooking).toMatchObject({
    shop_id: 41,
    reservation_start_time: '20:30',
    treatment_minutes: 60,
  });
  // The booking takes the place of the request.
  expect(front().params).toMatchObject({ modifyAlert: true, oldReservation });
  expect(await backend.requests(ADD)).toHaveLength(0);
});

it('still wants the therapist who was chosen before a look at conditions and free times', async () => {
  await open({ searchCondition: {} });
  await press('設定');
  await press('宮本');
  await press('戻る');
  await press('設定');
  await answerTimes('20:00');
  await press('検索');
  await screen.findByText('20:00');
  await press('戻る');
  await press('設定');
  await screen.findByText('検索');
  expect(screen.getByRole('button', { name: /^宮本/, selected: true })).toBeOnTheScreen();
});

it.each([
  ['a day to come', '2027-01-06T10:02', '2027-01-08', '2027/1/8(金)'],
  ['a day that has passed', '2027-01-06T10:02', '2027-01-05', '2027/1/6(水)'],
  ['a day on which the shop has closed', '2027-01-06T23:30', '2027-01-06', '2027/1/7(木)'],
])('changes a request for %s', async (_, now, target_date, day) => {
  await act(async () => setNow(now));
  await open({ modify: true, oldReservation: { id: 5, target_date }, searchCondition: {} });
  expect(await screen.findByText(day, { exact: false })).toBeOnTheScreen();
});

it('sends a change only with the OK, and stays when it is refused', async () => {
  const oldReservation = {
    id: 5,
    modified: 'm1',
    shop_id: 41,
    target_date: '2027-01-07',
    number_of_customers: 2,
    reservation_start_time: '18:00',
    reservation_end_time: '18:30',
    reservation_start_time_3: '20:00',
    reservation_end_time_3: '21:00',
  };
  await open({ modify: true, oldReservation, timeSelected: undefined });
  await backend.next(REMOVE, { fail: 'cut' });
  await backend.next(STANDING, { body: { data: oldReservation } });
  await press('削除する');
  await press('はい');
  await screen.findByText(/を削除できませんでした/);
  await press('OK');
  expect(front().place).toBe('NotificationSettingScreen');

  await answerTimes();
  await press('変更する');
  await screen.findByText('18:00~18:30\n20:00~21:00');
  expect(await backend.requests(CHANGE)).toHaveLength(0);
  await backend.next(CHANGE, { status: 400, body: { ErrorDetail: '変更できません。' } });
  await press('OK');
  expect(await screen.findByText('変更できません。')).toBeOnTheScreen();
  expect((await backend.requests(CHANGE)).at(-1)?.body).toMatchObject({
    reservation_start_time_3: '20:00',
    reservation_end_time_3: '21:00',
  });
  expect(front().place).toBe('NotificationConfirmationScreen');
});

it('takes a change for made when only its answer was lost', async () => {
  await open();
  await answerTimes();
  await press('設定');
  await screen.findByText('キャンセル待ち設定が完了しました');
  const standing = (await getReservationWaitingByShop(41))?.data.data;

  await open({ modify: true, oldReservation: standing ?? undefined, timeSelected: undefined });
  await answerTimes();
  await press('変更する');
  await backend.next(CHANGE, { fail: 'cut', isDone: true });
  await press('OK');
  await waitFor(() => expect(front().place).not.toMatch(/Notification/));
  expect(await backend.requests(CHANGE)).toHaveLength(1);
});

it('begins with the next day once the shop has closed', async () => {
  await act(async () => setNow('2027-01-07T23:10'));
  await open({ timeSelected: undefined });
  expect(await screen.findByText('2027/1/8(金)', { exact: false })).toBeOnTheScreen();
});

it('ends no range before it begins', async () => {
  await act(async () => setNow('2027-01-07T14:12'));
  await open();
  await press('施術開始希望時間②');
  const [, end] = screen.getAllByRole('adjustable');
  expect(end).toHaveAccessibilityValue({ text: '14:15' });
});

it('closes a range that ends while it is in sight', async () => {
  await open();
  await screen.findByText('19:30~21:30');
  await act(async () => setNow('2027-01-07T21:31'));
  await screen.findAllByText('-----');
  expect(screen.queryByText('19:30~21:30')).toBeNull();
  expect(screen.getByRole('button', { name: '設定' })).toBeDisabled();
});

it('books a free time under the names and the fee of the wishes that it fulfils', () => {
  const therapist = (therapist_id: number, therapist_name: string): NominationChoice => ({
    therapist_type: 'PERSONAL',
    therapist_id,
    therapist_name,
    nomination_fee: 300,
  });
  const condition = {
    targetDate: '2027-01-07',
    coursesMinutes: { treatment_minutes: 60 },
    numberOfCustomers: 1,
    listTherapist: [therapist(12, '田中'), therapist(13, '佐藤')],
  };
  const of = (slot: object) => nominationOfSlot({ time: '10:00', ...slot }, condition);
  expect(of({ nomination_type: 'PERSONAL', therapist_id: '12' })).toMatchObject({
    therapist_name: '田中',
    nomination_fee: 300,
  });
  expect(of({ nomination_type: 'PERSONAL', therapist_id: '12,13' })).toMatchObject({
    therapist_id: '12,13',
    therapist_name: '田中、佐藤',
  });
  expect(of({ nomination_type: 'MALE', therapist_id: '' })).toMatchObject({ nomination_fee: 100 });
});
