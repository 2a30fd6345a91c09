import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { getReservationDetail } from '@/data/api/reservations';
import { register } from '@/data/ports';
import {
  getDataReservationDetail,
  setDataFloagHighLoad,
  setTingHighLoadFlag,
} from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { Id } from '@/types/base';

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    CompleteBooking: jest.requireActual('@/features/reservation/detail/CompleteBooking')
      .CompleteBooking,
    ChooseMenuScreen: jest.requireActual('@/features/menu/choose/ChooseMenuScreen')
      .ChooseMenuScreen,
    MenuDetailScreen: jest.requireActual('@/features/menu/detail/MenuDetailScreen')
      .MenuDetailScreen,
  }),
);

const UPDATE = 'reservations/reservation_update';
const DETAIL = 'treatment_menu/tm_get_reservation_detail';

let id: Id;

/** An hour's reservation; `change` is laid over the booking. */
async function open(persons = 1, change: object = {}, params: object = {}) {
  await signIn();
  const answer = await confirmBooking({ ...chosenTime(persons).dataApiConfirmBooking, ...change });
  id = answer!.data.reservations![0].id;
  dispatch(getDataReservationDetail({}));
  await render(<App />);
  const reservationsID = { id };
  await act(async () =>
    NavigationHelper.navigate('CompleteBooking', { reservationsID, ...params }),
  );
  await screen.findByText(/^店舗名 : \S/);
  await idle();
}

/** The products of each person, as the server has them. */
async function booked() {
  const { data } = (await getReservationDetail(id))!;
  return data.reservations!.map(({ reservation_products = [] }) =>
    reservation_products.map(({ product_id }) => String(product_id)).join(' '),
  );
}

const updates = async () => (await backend.requests(UPDATE)).map(({ body }) => body as any);
const button = (name: string | RegExp) => screen.getByRole('button', { name });
const refusal = {
  status: 400,
  body: { ErrorTitle: '予約エラー', ErrorDetail: '変更できません。' },
};

const BODY = 'もみほぐし60分';
const WITH_FOOT = 'もみほぐし45分\n足つぼ15分';
const WITH_HEAD = 'もみほぐし45分\nクィックヘッド15分';

describe('where menus have no screens of their own', () => {
  const rows = (menu: string) => screen.findAllByRole('button', { name: `${menu} 選択` });
  const isSelected = async (menu: string) =>
    (await rows(menu)).map(({ props }) => props.accessibilityState.selected);
  const take = async (menu: string, person = 0) => {
    await pressOn((await rows(menu))[person]);
    await screen.findByText('こちらのメニューへ変更しますか？');
    await pressTwice('はい');
  };

  test('each person of a group takes another menu, and the others keep theirs', async () => {
    await open(3);
    await take(WITH_FOOT, 1);
    await press('OK');
    await take(WITH_HEAD, 0);
    await press('OK');
    expect(await booked()).toEqual(['23101045 23103015', '23101045 23102015', '23101060']);
    expect(await updates()).toHaveLength(2);
    expect(await isSelected(BODY)).toEqual([false, false, true]);
    expect(await isSelected(WITH_FOOT)).toEqual([false, true, false]);
    expect(await isSelected(WITH_HEAD)).toEqual([true, false, false]);

    // The next change begins with the new menus and their prices.
    await idle();
    expect(screen.queryByText('もう一度読み込む')).toBeNull();
    await press('ご予約時間・\n内容を変更する');
    await press('人数変更');
    const reservations = [
      { menu_name: 'もみほぐし45分＋ヘッド15分', total_amount: 4080 },
      { menu_name: 'もみほぐし45分＋足つぼ15分', total_amount: 4080 },
      { menu_name: 'もみほぐし60分', total_amount: 3980 },
    ];
    expect(front().params).toMatchObject({ dataUpdate: { reservations } });
  });

  test('a refusal is told and changes nothing, a lost answer is looked up', async () => {
    await open();
    await backend.next(UPDATE, refusal);
    await take(WITH_FOOT);
    await screen.findByText('変更できません。');
    await press('OK');
    expect(await isSelected(BODY)).toEqual([true]);

    await backend.next(UPDATE, { fail: 'cut', isDone: true });
    await take(WITH_FOOT);
    await screen.findByText('メニューを変更しました。');
    expect(await isSelected(WITH_FOOT)).toEqual([true]);
    expect(await updates()).toHaveLength(2);
  });

  test('the customer learns which coupons a menu has cost', async () => {
    const person = { nomination_type: 'NONE', product_ids: { 23101: '23101060' } };
    const reward_items = [{ reward_item_id: 3000101 }, { reward_item_id: 3000107 }];
    await open(1, { reservations: [{ ...person, reward_items }] });
    const { data } = (await getReservationDetail(id))!;
    const [first] = data.reservations!;
    const [{ name }, kept] = first.reward_items!;
    const updated = { reservation_id: id, modified: 'new', reward_error: true };
    await backend.next(UPDATE, { body: { data: [updated] } });
    const released = { ...data, reservations: [{ ...first, reward_items: [kept] }] };
    for (const body of [data, released]) await backend.next(DETAIL, { body });
    const rewards = [
      { id: 3000101, usable: 0, is_applicable_to_total_number_of_treatment_minutes: 0 },
      { id: 3000107, usable: 1, is_applicable_to_total_number_of_treatment_minutes: 0 },
    ];
    await backend.next('sco_list_coupons', { body: { data: { rewards } } });
    await take(WITH_FOOT);
    await screen.findByText(/以下のクーポンが解除されました/);
    expect(screen.getAllByText(name!)).toHaveLength(1);
    expect(screen.queryByText('メニューを変更しました。')).toBeNull();
  });

  test('menus that could not be read are read again', async () => {
    await backend.next('treatment_menu/tm_get_history_menu', { status: 500 });
    await open();
    await press('もう一度読み込む');
    await screen.findByText('ふくらはぎ');
    expect(await isSelected(BODY)).toEqual([true]);
    expect(screen.queryByText('もう一度読み込む')).toBeNull();
  });

  test('whoever is offered no menus lacks nothing', async () => {
    await backend.next('treatment_menu/tm_get_history_menu', { body: { menu_common: null } });
    await open();
    await screen.findByText('ふくらはぎ');
    expect(screen.queryByText('もう一度読み込む')).toBeNull();
    expect(await isSelected(BODY)).toEqual([true]);
  });

  test('a shop without a list of courses lacks nothing', async () => {
    const path = 'treatment_menu/tm_available_courses_minutes';
    await backend.next(path, { body: {}, times: 9 });
    await open();
    await press('個別にメニューを選択する');
    await screen.findByText('表示できる内容がありません');
    expect(screen.queryByText('もう一度読み込む')).toBeNull();
  });

  test('foot care for runners is each person’s own, and goes back when it is refused', async () => {
    await open(2, { shop_id: 47, reservation_start_time: '11:00' });
    const switches = () => screen.getAllByRole('switch', { name: /^スポーツフットケア/ });
    const states = () => switches().map(({ props }) => props.value);
    await waitFor(() => expect(states()).toEqual([false, false]));
    await fireEvent(switches()[1], 'valueChange', true);
    await waitFor(async () => expect(await updates()).toHaveLength(1));
    await idle();
    expect(states()).toEqual([false, true]);
    const notes = () => screen.getAllByText('上記金額に380円(税込)が加算されます');
    expect(notes()).toHaveLength(1);
    await pressOn(screen.getAllByText('個別にメニューを選択する')[1]);
    await waitFor(() => expect(notes()).toHaveLength(2));
    await press('閉じる');

    await backend.next(UPDATE, refusal);
    await fireEvent(switches()[0], 'valueChange', true);
    await screen.findByText('変更できません。');
    expect(states()).toEqual([false, true]);
    expect((await updates())[1].reservations).toMatchObject([
      { if_use_university_option: 1 },
      { if_use_university_option: 1 },
    ]);
    expect(await booked()).toEqual(['23101060', '23101060']);

    // With a shorter menu it is still paid for.
    await press('OK');
    await take(WITH_FOOT, 1);
    await press('OK');
    expect(states()).toEqual([false, true]);
    expect(notes()).toHaveLength(1);
  });

  test('minutes of one’s own become a menu in front of the others', async () => {
    await open(2);
    const settings = async () =>
      pressOn((await screen.findAllByText('個別にメニューを選択する'))[1]);
    await settings();
    await pressOn(await screen.findByLabelText('足つぼ 30 分'));
    await pressOn(await screen.findByLabelText('ふくらはぎ 15 分'));
    await screen.findByText('金額：4,210円(税込)');

    // Nothing is sent during maintenance.
    await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 1 })));
    await press('選択する');
    await screen.findByText(/^予約は変更されていません/);
    await press('OK');
    await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
    await idle();
    await backend.next(UPDATE, refusal);
    await press('選択する');
    await screen.findByText('変更できません。');
    await press('OK');
    await pressTwice('選択する');
    await waitFor(() => expect(screen.queryByText('個別メニュー設定')).toBeNull());
    expect(await booked()).toEqual(['23101060', '23101015 23102030 23106015']);
    const OWN = 'もみほぐし15分\n足つぼ30分\nふくらはぎケア15分';
    expect(await isSelected(OWN)).toEqual([true]);

    // The next one takes its place, and one that the shop offers needs none.
    await settings();
    await pressOn(await screen.findByLabelText('足つぼ 15 分'));
    await idle();
    await press('選択する');
    await waitFor(async () => expect(await isSelected(WITH_FOOT)).toEqual([false, true]));
    await waitFor(() => expect(screen.queryByRole('button', { name: `${OWN} 選択` })).toBeNull());
    expect(await booked()).toEqual(['23101060', '23101045 23102015']);
  });

  test('nothing can be taken once the treatment has begun', async () => {
    await open();
    await isSelected(BODY);
    await act(async () => setNow('2027-01-07T15:01'));
    expect(button(`${WITH_FOOT} 選択`)).toBeDisabled();
    expect(button('個別にメニューを選択する')).toBeDisabled();
  });
});

describe('where menus have screens of their own', () => {
  beforeEach(() =>
    dispatch(setDataFloagHighLoad({ flag_show_menu_shop: true, menu_ui_version: '2' })),
  );

  test('a companion gets another menu there, and the way leads back', async () => {
    const [first, second] = chosenTime(2).dataApiConfirmBooking.reservations;
    const members_card_no = '2780055500001';
    const reservations = [first, { ...second, members_card_no }];
    await open(2, { reservations }, { from: 'create_booking' });
    await screen.findByText('合計金額 7,960円');
    await pressOn(screen.getAllByText('メニューを変更する')[1]);
    await press('もみほぐし45分＋足つぼ15分');
    await idle();
    const lastQuery = async (path: string) => (await backend.requests(path)).at(-1)?.query;
    expect(await lastQuery('treatment_menu/get_menu_of_shop.json')).toMatchObject({
      customer_id: '',
      member_card_no: members_card_no,
    });
    expect(await lastQuery('reservations/compute_total_prices.json')).toMatchObject({
      'reservations[0][members_card_no]': members_card_no,
    });
    await press('進む');
    await screen.findByText('もみほぐし45分＋足つぼ15分');
    await waitFor(() => expect(front().place).toBe('CompleteBooking'));
    await screen.findByText('合計金額 8,060円');
    expect(await booked()).toEqual(['23101060', '23101045 23102015']);
  });

  test('a link that starts the app opens the reservation before that is known', async () => {
    dispatch(setDataFloagHighLoad({}));
    await open();
    const reads = async () => (await backend.requests(`${DETAIL}_v2`)).length;
    expect(await reads()).toBe(0);
    await act(async () => void dispatch(setDataFloagHighLoad({ flag_show_menu_shop: true })));
    await waitFor(async () => expect(await reads()).toBe(1));
  });

  test('minutes are distributed without leaving the reservation', async () => {
    await open();
    await press('分数の内訳を変更する');
    await pressOn(await screen.findByLabelText('ヘッド 15 分'));
    await idle();
    await press('選択する');
    await screen.findByText('もみほぐし45分＋ヘッド15分');
    await screen.findByText('合計金額 4,080円');
    expect(await booked()).toEqual(['23101045 23103015']);
  });

  test('whoever goes on while minutes are saved hears what came of it', async () => {
    await open();
    const showBanner = jest.fn();
    register({ showBanner });
    for (const answer of [refusal, undefined]) {
      await press('分数の内訳を変更する');
      await pressOn(await screen.findByLabelText('ヘッド 15 分'));
      await idle();
      const release = await backend.hold(UPDATE, answer);
      await press('選択する');
      await waitFor(async () => expect(await updates()).toHaveLength(answer ? 1 : 2));
      await act(async () => NavigationHelper.navigate('ChooseMenuScreen'));
      await act(release);
      if (!answer) break;
      await screen.findByText('変更できません。');
      await press('OK');
      await act(async () => NavigationHelper.goBack());
    }
    await waitFor(() => expect(showBanner).toHaveBeenCalledTimes(1));
  });

  test('the minutes don’t lie over another screen', async () => {
    await open();
    await press('分数の内訳を変更する');
    await screen.findByText('個別メニュー設定');
    await act(async () => NavigationHelper.navigate('BottomTabs'));
    expect(screen.queryByText('個別メニュー設定')).toBeNull();
  });

  test.each([
    ['at a shop with fixed minutes', { shop_id: 87 }, {}, [true, false]],
    ['after an offer of a therapist', {}, { is_apply_therapist_offer: true }, [false, true]],
  ])('%s', async (_, change, held, [canChangeMenu, canDistribute]) => {
    const person = { nomination_type: 'NONE', product_ids: { 23101: '23101060' }, ...held };
    await open(1, { ...change, reservations: [person] });
    await screen.findByText(BODY);
    expect(button('メニューを変更する').props.accessibilityState.disabled).toBe(!canChangeMenu);
    expect(!!screen.queryByText('分数の内訳を変更する')).toBe(canDistribute);
  });

  test('nothing can be changed once the treatment has begun', async () => {
    await open();
    await screen.findByText(BODY);
    await act(async () => setNow('2027-01-07T15:01'));
    expect(button('メニューを変更する')).toBeDisabled();
    expect(screen.getByRole('link', { name: '分数の内訳を変更する' })).toBeDisabled();
  });
});
