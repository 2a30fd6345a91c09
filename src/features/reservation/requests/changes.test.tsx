import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { getReservationCancel } from '@/data/api/reservations';
import { register } from '@/data/ports';
import {
  getDataReservationDetail,
  getReservationIncomingAction,
  setTingHighLoadFlag,
} from '@/data/store/actions/stack';
import { selectIncoming } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { showSystemAlert } from '@/platform/systemAlert';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, type } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';
import { front } from '@/testing/screens';
import type { Id } from '@/types/base';

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));
jest.mock('@/platform/systemAlert', () => ({ showSystemAlert: jest.fn() }));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    CompleteBooking: jest.requireActual('@/features/reservation/detail/CompleteBooking')
      .CompleteBooking,
  }),
);

const DETAIL = 'treatment_menu/tm_get_reservation_detail';
const UPDATE = 'reservations/reservation_update';
const MESSAGE = 'お店への連絡事項';
const CARD = 'メンバーズカードNo. (半角数字)';
const PHONE = 'お電話番号下4桁(半角数字)';

const updates = async () => (await backend.requests(UPDATE)).map(({ body }) => body as any);
const isMarked = (label: string) =>
  screen.getByRole('radio', { name: label }).props.accessibilityState.checked;
const message = () => screen.getByLabelText(MESSAGE).props.value;

const open = async (persons: number) => {
  await signIn();
  const { dataApiConfirmBooking: booking } = chosenTime(persons);
  const reservations = booking.reservations.map((person, index) =>
    index > 0 ? { ...person, strength_of_pressure: 'SOFTEST' } : person,
  );
  const answer = await confirmBooking({ ...booking, reservations });
  const [reservationsID] = answer!.data.reservations!;
  const show = async () => {
    dispatch(getDataReservationDetail({}));
    await render(<App />);
    await act(async () => NavigationHelper.navigate('CompleteBooking', { reservationsID }));
    await screen.findByText('代表者様メンバーズカードNo.');
    await screen.findByText('東京都新宿区西新宿1-12-5 西口ビル4F');
  };
  await show();
  return show;
};

test('strength and message are saved one by one, and still there later', async () => {
  const openAgain = await open(1);
  expect([isMarked('弱め'), isMarked('強め')]).toEqual([false, false]);

  await type(MESSAGE, '少し遅れます');
  await press('強め');
  await waitFor(() => expect(isMarked('強め')).toBe(true));
  expect(message()).toBe('少し遅れます');
  expect(await updates()).toMatchObject([
    { comment: '', reservations: [{ strength_of_pressure: 'HARDEST' }] },
  ]);

  await press('保存する');
  await waitFor(async () =>
    expect((await updates())[1]).toMatchObject({
      comment: '少し遅れます',
      reservations: [{ strength_of_pressure: 'HARDEST' }],
    }),
  );
  await press('保存する');
  expect(await updates()).toHaveLength(2);
  // The page reads itself again, which may know more than the record that was changed.
  await waitFor(async () => {
    const paths = (await backend.requests()).map(({ path }) => path);
    const last = (part: string) => paths.findLastIndex((path) => path.includes(part));
    expect(last(DETAIL)).toBeGreaterThan(last(UPDATE));
  });

  await openAgain();
  await waitFor(() => expect(message()).toBe('少し遅れます'));
  expect(isMarked('強め')).toBe(true);
});

test('what is saved sounds no alarm when the page cannot be read again', async () => {
  await open(1);
  const reads = async () => (await backend.requests(DETAIL)).length;
  const release = await backend.hold(UPDATE);
  await press('強め');
  await waitFor(async () => expect(await updates()).toHaveLength(1));
  const before = await reads();
  await backend.next(DETAIL, { status: 500 });
  await act(release);
  await waitFor(async () => expect(await reads()).toBe(before + 1));
  await idle();
  expect(isMarked('強め')).toBe(true);
  expect(screen.queryByText('OK')).toBeNull();
});

test('the answer for another reservation comes too late', async () => {
  await open(1);
  const { dataReservationDetail: here } = getState().stack;
  const [person] = here!.reservations!;
  const other = { ...here, reservations: [{ ...person, reservation_id: 999 }] };
  const release = await backend.hold(DETAIL, { body: other });
  const show = (id: Id) =>
    act(async () => NavigationHelper.navigate('CompleteBooking', { reservationsID: { id } }));
  const reads = async () => (await backend.requests(DETAIL)).length;
  const before = await reads();
  await show(999);
  await waitFor(async () => expect(await reads()).toBe(before + 1));
  await show(person.reservation_id!);
  await screen.findByText('東京都新宿区西新宿1-12-5 西口ビル4F');
  await act(release);
  expect(screen.getByText('東京都新宿区西新宿1-12-5 西口ビル4F')).toBeOnTheScreen();
});

test('a refused change says why and leaves everything as it was', async () => {
  await open(1);
  await type(MESSAGE, '少し遅れます');
  await backend.next(UPDATE, {
    status: 400,
    body: { ErrorTitle: '予約エラー', ErrorDetail: '変更できません。' },
  });
  await press('弱め');
  await waitFor(() =>
    expect(showSystemAlert).toHaveBeenCalledWith('予約エラー', '変更できません。'),
  );
  expect(isMarked('弱め')).toBe(false);
  expect(message()).toBe('少し遅れます');
});

test('once the treatment has begun nothing can be changed any more', async () => {
  await open(1);
  const cancel = () => screen.getByRole('button', { name: /キャンセルする/ });
  // Nothing is sent while the service is reduced.
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 3 })));
  await pressOn(cancel());
  await press('はい');
  await press('OK');
  expect(front().place).toBe('CompleteBooking');
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
  expect(cancel()).toBeEnabled();
  await act(async () => setNow('2027-01-07T15:01'));
  expect(cancel()).toBeDisabled();
});

test('a slow cancellation is told to whoever has left', async () => {
  await open(1);
  const release = await backend.hold('reservations/reservation_cancel');
  await pressOn(screen.getByRole('button', { name: /キャンセルする/ }));
  await press('はい');
  await act(async () => NavigationHelper.goBack());
  const showBanner = jest.fn();
  register({ showBanner });
  await act(release);
  const banner = expect.objectContaining({ message: 'ご予約をキャンセルしました' });
  await waitFor(() => expect(showBanner).toHaveBeenCalledWith(banner));
  expect(front().place).toContain('TopScreen');
});

test('a cancelled reservation leaves the home before the others have been read', async () => {
  await open(1);
  dispatch(getReservationIncomingAction());
  await waitFor(() => expect(selectIncoming(getState())).toHaveLength(1));
  // None of the reads that follow is answered.
  await backend.next('reservations/get_reservation_checkin', { fail: 'none', times: 9 });
  await pressOn(screen.getByRole('button', { name: /キャンセルする/ }));
  await press('はい');
  await waitFor(() => expect(front().place).toBe('CancelBooking'));
  expect(selectIncoming(getState())).toEqual([]);
});

test('what the shop has done meanwhile is seen on the return to the app', async () => {
  await open(1);
  await getReservationCancel(
    getState().stack.dataReservationDetail!.reservations![0].reservation_id!,
  );
  await returnToApp();
  await press('OK');
  expect(front().place).toContain('TopScreen');
  // There its card goes as well.
  await waitFor(async () =>
    expect(await backend.requests('reservations/get_reservation_checkin')).toHaveLength(1),
  );
});

test('a reservation that could not be read is read as soon as the connection is back', async () => {
  await open(1);
  await backend.next(DETAIL, { fail: 'cut' });
  await returnToApp();
  await press('OK');
  await getReservationCancel(
    getState().stack.dataReservationDetail!.reservations![0].reservation_id!,
  );
  const tell = (isConnected: boolean) =>
    act(async () =>
      jest
        .mocked(NetInfo.addEventListener)
        .mock.calls.forEach(([listener]) => listener({ isConnected } as NetInfoState)),
    );
  await tell(false);
  await tell(true);
  await press('OK');
  expect(front().place).toContain('TopScreen');
});

test('a reservation is read as soon as the service is back', async () => {
  await open(1);
  await act(async () => {
    dispatch(setTingHighLoadFlag({ app_status: 3 }));
    dispatch(getDataReservationDetail({}));
  });
  expect(screen.queryByText('ご予約が確定しました')).toBeNull();
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
  await screen.findByText('ご予約が確定しました');
});

test("a companion's card is saved for that person only", async () => {
  await open(3);
  await pressOn(await screen.findByLabelText(/^同行者様2.*変更$/));
  await type(CARD, '27800555 00001');
  expect(screen.getByLabelText(CARD).props.value).toBe('2780 0555 00001');
  await press('登録');
  expect(await updates()).toEqual([]);

  await type(PHONE, '2222');
  await backend.next(UPDATE, { status: 400, body: { ErrorDetail: 'カードが見つかりません。' } });
  await press('登録');
  expect(await screen.findByText('カードが見つかりません。')).toBeTruthy();
  await type(PHONE, '2222');
  expect(screen.queryByText('カードが見つかりません。')).toBeNull();
  await press('登録');
  expect(await screen.findByText('2780 0555 00001')).toBeTruthy();
  await waitFor(() => expect(screen.queryByText('必要情報入力')).toBeNull());

  const [, body] = await updates();
  expect(body.is_approved).toBeDefined();
  expect(body.reservations).toMatchObject([
    { is_update_members_card_no: false },
    { is_update_members_card_no: false },
    {
      is_update_members_card_no: true,
      members_card_no: '2780055500001',
      phone_no: '00000002222',
    },
  ]);

  // The page reads itself again, where the number may be one.
  await idle();
  expect(screen.getByText('2780 0555 00001')).toBeTruthy();
});

test('a warning of the server is shown after the reservation has been read again', async () => {
  await open(2);
  await pressOn(await screen.findByLabelText(/^同行者様1.*変更$/));
  await type(CARD, '2780055500001');
  await type(PHONE, '2222');
  const warning = { warning_title: 'ご確認', warning_message: '会員価格が変わります。' };
  await backend.next(UPDATE, { body: { data: [], ...warning } });
  await press('登録');
  expect(await screen.findByText('会員価格が変わります。')).toBeTruthy();
  expect(screen.queryByText('必要情報入力')).toBeNull();
});

test('changed preferences go to the shop with the reservation, companions keep their strength', async () => {
  await open(2);
  await press('施術カスタマイズはこちら');
  await screen.findByText('強さ加減は都度聞いてほしい');
  await press('強さ加減は都度聞いてほしい');
  await type(MESSAGE, 'まだ書いている途中');
  await press('保存');
  await waitFor(async () =>
    expect(await updates()).toMatchObject([
      {
        comment: '',
        reservations: [
          {
            strength_of_pressure: 'NORMAL',
            if_want_to_have_conversation: 'ASK_STRENGTH_WHENEVER_BODY_PART_IS_CHANGED',
          },
          { strength_of_pressure: 'SOFTEST' },
        ],
      },
    ]),
  );
});
