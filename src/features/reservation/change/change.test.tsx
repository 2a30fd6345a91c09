import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { getReservationDetail } from '@/data/api/reservations';
import { register } from '@/data/ports';
import {
  getDataReservationDetail,
  setDataFloagHighLoad,
  updateFeatureFlags,
} from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { Id } from '@/types/base';
import type { RewardItem } from '@/types/coupon';

import { readReservation } from '../detail/reservation.rules';
import { changeOf } from './change.rules';

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    CompleteBooking: jest.requireActual('../detail/CompleteBooking').CompleteBooking,
    ConfirmUpdateBooking: jest.requireActual('../confirmChange/ConfirmUpdateBooking')
      .ConfirmUpdateBooking,
    UpdatePersonBooking: jest.requireActual('../persons/UpdatePersonBooking').UpdatePersonBooking,
  }),
);

const UPDATE = 'reservations/reservation_update';
const CANCEL = 'reservations/reservation_cancel';
const DETAIL = 'treatment_menu/tm_get_reservation_detail';
const COUPONS = 'sco_list_coupons';
const COUPON = '60分以上で500円引き';
const item = { reward_item_id: 3000101 };

const bodies = async (path: string) =>
  (await backend.requests(path)).map(({ body }) => body as any);
const isShown = (text: string | RegExp) => screen.findByText(text);
const read = async (id: Id) => (await getReservationDetail(id))!.data;

/** Books, and opens the reservation's page with the question what to change. */
const choose = async (persons: number, reward_items: RewardItem[] = [], params: object = {}) => {
  await signIn();
  const { dataApiConfirmBooking: body } = chosenTime(persons);
  const [first, ...others] = body.reservations;
  const answer = await confirmBooking({
    ...body,
    reservations: [{ ...first, reward_items }, ...others],
  });
  const ids = answer!.data.reservations!.map(({ id }) => id);
  dispatch(getDataReservationDetail({}));
  await openScreen('CompleteBooking', { reservationsID: { id: ids[0] }, ...params });
  await press(/内容を変更する/);
  await isShown('変更希望項目の選択');
  return ids;
};

const cameBack = (id: Id) =>
  waitFor(() =>
    expect(front()).toMatchObject({
      place: 'CompleteBooking',
      params: { reservationsID: { id } },
    }),
  );

describe('what can be changed', () => {
  test.each([
    ['the day calendar', 1, '2', '日時・指名などの変更', 'CalendarScreenV2'],
    ['the older screen', 0, '2', '日時・指名などの変更', 'ModifyBooking'],
    ['the menus', 1, '2', 'メニュー変更', 'ChooseMenuScreen'],
    // Only the text is that version.
    ['the older menus', 1, 2, 'メニュー変更', 'MenuShop'],
  ])('%s', async (_, status, menu_ui_version, choice, place) => {
    dispatch(updateFeatureFlags({ status }));
    dispatch(setDataFloagHighLoad({ menu_ui_version: menu_ui_version as string }));
    const [id] = await choose(1);
    expect(screen.queryByText('人数変更')).toBeNull();
    await press(choice);
    await waitFor(() => expect(front().place).toBe(place));
    const { dataUpdate, dataModify = dataUpdate, dataShop } = front().params as any;
    if (place === 'ModifyBooking') return;
    expect(dataModify).toMatchObject({
      shop_id: 41,
      target_date: '2027-01-07',
      reservation_start_time: '15:00',
      treatment_minutes: 60,
      reservations: [{ reservation_id: id, product_ids: { 23101060: '23101060' } }],
    });
    expect(dataModify.indexTP).toBe(place === 'MenuShop' ? 0 : undefined);
    expect(dataShop).toMatchObject({ shop_id: '1301' });
  });

  test('coupons that cannot be read are no lack of coupons, nor is that a failure', async () => {
    await backend.next(COUPONS, { status: 500 });
    await choose(1);
    await isShown('クーポンを読み込めませんでした');
    expect(screen.queryByText('クーポン適用・変更')).toBeNull();
    await press('もう一度読み込む');
    await isShown('クーポン適用・変更');

    await press('変更しない');
    await backend.next(COUPONS, { body: { data: [] } });
    await press(/内容を変更する/);
    await idle();
    expect(screen.queryByText('クーポン適用・変更')).toBeNull();
    expect(screen.queryByText('クーポンを読み込めませんでした')).toBeNull();
  });
});

test('a coupon comes off the price before the change is sent, and only once', async () => {
  const [id] = await choose(1);
  await press('クーポン適用・変更');
  await pressOn(await screen.findByLabelText(COUPON));
  await press('選択したクーポンを適用する');
  await isShown('3,480 円');
  await idle();
  expect(await bodies(UPDATE)).toEqual([]);
  await pressTwice('変更する');
  await cameBack(id);
  await isShown(COUPON);
  expect(await bodies(UPDATE)).toMatchObject([
    {
      comment: '',
      reservations: [
        {
          reservation_id: id,
          reward_items: [
            {
              ...item,
              product_id: ['23101060'],
              is_applicable_to_total_number_of_treatment_minutes: 0,
            },
          ],
        },
      ],
    },
  ]);
});

describe('a saved change', () => {
  /** Up to the press that sends it. */
  const useCoupon = async (params?: object) => {
    const [id] = await choose(1, [], params);
    await press('クーポン適用・変更');
    await pressOn(await screen.findByLabelText(COUPON));
    await press('選択したクーポンを適用する');
    await isShown('3,480 円');
    await idle();
    return id;
  };

  test('leads back to the page as it was opened, which says when it cannot be read', async () => {
    const id = await useCoupon({ goBackHistoryBooking: true, from: 'create_booking' });
    await backend.next(DETAIL, { status: 403 });
    await press('変更する');
    await cameBack(id);
    expect(front().params).toMatchObject({ goBackHistoryBooking: true, from: undefined });
    await isShown('読み込めませんでした');
    expect(screen.getByText('予約内容を変更しました')).toBeOnTheScreen();
    expect(screen.queryByText('ご予約が確定しました')).toBeNull();
    await press('もう一度読み込む');
    await isShown(COUPON);
  });

  test('leaves no booking below in whose place it may have been made', async () => {
    await openScreen('ConfirmBooking');
    const id = await useCoupon({ goBack: true });
    await press('変更する');
    await cameBack(id);
    await isShown(COUPON);
    await press('戻る');
    expect(front().place).toMatch(/^TopScreen/);
  });

  test.each([
    ['who has gone back sees it there', () => NavigationHelper.goBack(), 'CompleteBooking'],
    [
      'who has been elsewhere and come back, too',
      () => {
        NavigationHelper.navigate('LoginScreen', {});
        NavigationHelper.goBack();
      },
      'CompleteBooking',
    ],
    [
      'who has gone elsewhere stays, and is told',
      () => NavigationHelper.navigate('LoginScreen', {}),
      'LoginScreen',
    ],
  ])('%s', async (_, leave, place) => {
    await useCoupon();
    const release = await backend.hold(UPDATE);
    await press('変更する');
    await waitFor(async () => expect(await bodies(UPDATE)).toHaveLength(1));
    await act(async () => leave());
    // As long as the form is in front, it shows that it is being sent.
    if (front().place !== 'ConfirmUpdateBooking') await idle();
    const showBanner = jest.fn();
    register({ showBanner });
    await act(release);
    if (place === 'CompleteBooking') await isShown(COUPON);
    else await waitFor(() => expect(showBanner).toHaveBeenCalledTimes(1));
    expect(front().place).toBe(place);
    if (place === 'CompleteBooking') return;
    // The form has done its work.
    await act(async () => NavigationHelper.goBack());
    await isShown(COUPON);
    expect(front().place).toBe('CompleteBooking');
  });
});

test('a refused change says why, and the reservation stays as it was', async () => {
  const [id] = await choose(1, [item]);
  await press('クーポン適用・変更');
  await pressOn(await screen.findByLabelText(COUPON));
  await press('選択したクーポンを適用する');
  await isShown('適用なし');
  const ErrorDetail = '予約の内容がほかの画面で変更されています。';
  await backend.next(UPDATE, { status: 400, body: { ErrorTitle: '予約エラー', ErrorDetail } });
  await press('変更する');
  await isShown(ErrorDetail);
  expect(front().place).toBe('ConfirmUpdateBooking');
  expect((await read(id)).reservations?.[0].reward_items).toHaveLength(1);
});

describe('companions', () => {
  const removeAll = async () => {
    const ids = await choose(3, [item]);
    await press('人数変更');
    await isShown('代表者様');
    // In whatever order they are tapped.
    await pressOn(await screen.findByLabelText('ドウコウシャサマ2'));
    await pressOn(await screen.findByLabelText('ドウコウシャサマ1'));
    await press('選択した予約を削除する');
    await isShown('ドウコウシャサマ1\n2027/1/7 15:00\nドウコウシャサマ2\n2027/1/7 15:00');
    await press('はい');
    await isShown('3,480 円');
    await idle();
    return ids;
  };

  test('leave one by one; the others keep their reservation and its coupons', async () => {
    const [id, second, third] = await removeAll();
    // A browser may send again by itself what was done already.
    const ErrorDetail = 'この予約はすでにキャンセルされています。';
    await backend.next(CANCEL, { status: 400, body: { ErrorDetail }, isDone: true });
    // The list of coupons may not know one that is in use.
    await press('変更する');
    await cameBack(id);
    expect((await bodies(CANCEL)).map(({ reservation_id }) => reservation_id)).toEqual([
      second,
      third,
    ]);
    expect(await bodies(UPDATE)).toEqual([]);
    expect(await read(id)).toMatchObject({
      number_of_customers: '1',
      reservations: [{ reservation_id: id, reward_items: [item] }],
    });
  });

  const withoutCoupon = async () => {
    const [id] = await removeAll();
    await press('クーポンを適用・変更する');
    await pressOn((await screen.findAllByLabelText(COUPON)).at(-1)!);
    await press('選択したクーポンを適用する');
    await isShown('3,980 円');
    return id;
  };

  test('only with other coupons is there a change to be sent after them', async () => {
    const id = await withoutCoupon();
    await press('変更する');
    await cameBack(id);
    expect(await bodies(UPDATE)).toMatchObject([
      { max_pax: 1, reservations: [{ reservation_id: id, reward_items: [] }] },
    ]);
    const paths = (await backend.requests()).map(({ path }) => path.split('/').at(-1));
    expect(paths.lastIndexOf('reservation_cancel')).toBeLessThan(
      paths.indexOf('reservation_update'),
    );
  });

  test('are seen to be gone also when that change is refused', async () => {
    const id = await withoutCoupon();
    await backend.next(UPDATE, { status: 400, body: { ErrorDetail: '変更できません。' } });
    await press('変更する');
    await cameBack(id);
    await isShown('変更できません。');
    await waitFor(() => expect(screen.queryByText(/^同行者様/)).toBeNull());
  });

  test('who could not be cancelled is told of, and only they are sent again', async () => {
    const [id, second, third] = await removeAll();
    await backend.next(CANCEL, { status: 400, body: { ErrorDetail: '受付中です。' } });
    // That nothing gets through doesn't say that the reservation is gone.
    await backend.next(DETAIL, { status: 403 });
    await press('変更する');
    await isShown('受付中です。');
    await press('OK');
    expect(front().place).toBe('ConfirmUpdateBooking');
    await press('変更する');
    await cameBack(id);
    const sent = (await bodies(CANCEL)).map(({ reservation_id }) => reservation_id);
    expect(sent.slice(0, 2)).toEqual([second, third]);
    expect(sent).toHaveLength(3);
  });
});

test('a new menu releases the coupons, and says so before', async () => {
  const [id] = await choose(1, [item]);
  await press('変更しない');
  const reservation = readReservation(await read(id))!;
  await backend.next('reservations/get_total_price_booking', { status: 500 });
  await openScreen('ConfirmUpdateBooking', {
    dataUpdate: changeOf(reservation),
    dataDetail: reservation.shop,
  });
  await isShown('クーポン解除');
  await press('OK');
  // A price that can't be read is not 0.
  expect(screen.queryByText('0 円')).toBeNull();
  await press('もう一度読み込む');
  await isShown('3,980 円');
  await isShown('適用なし');
  await idle();
  await press('変更する');
  await cameBack(id);
  expect(await bodies(UPDATE)).toMatchObject([{ reservations: [{ reward_items: [] }] }]);
});
