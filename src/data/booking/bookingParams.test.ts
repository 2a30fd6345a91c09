import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { setDataFloagHighLoad, updateAccountSettingAction } from '@/data/store/actions/stack';
import '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { ChosenTime } from '@/types/bookingRequest';

import { bookingParams, confirmMenu, dataBooking, searchOf } from './bookingParams';

const chosen: ChosenTime = {
  shop: { id: 678, no: '12345', record: { shop_name: '梅田店', remarks: '受付は2階です。' } },
  date: '2027-01-07',
  persons: '2',
  slot: { time: '25:30', treatment_minutes: 90 },
};

beforeEach(() => dispatch(clearAllDataAuth()));

it('knows nothing of a guest, who is asked for it later', () => {
  const { dataApiConfirmBooking: request, formShopDetail } = bookingParams(chosen);
  expect(request.reservations[1]).toMatchObject({ customer_name: '', members_card_no: '' });
  expect(formShopDetail).toBe(false);
});

it('books the plain course where the shop has not told its courses', () => {
  expect(dataBooking(chosen).reservations[0].product_ids).toEqual({ 23101: '23101090' });
});

it('has nobody in it while the number of persons is not known', () => {
  expect(dataBooking({ ...chosen, persons: '' }).reservations).toEqual([]);
});

it('books the length that the time was checked with', () => {
  const verified = { reservableTimeItem: { time: '25:30', treatment_minutes: '120' } };
  const { dataApiConfirmBooking: request } = bookingParams({ ...chosen, verified });
  expect(request.treatment_minutes).toBe(120);
  expect(request.reservations[0].product_ids).toEqual({ 23101: '23101120' });
});

it('goes on with the length that was searched for, not with that of a shorter time', () => {
  const search = searchOf(bookingParams({ ...chosen, searchedMinutes: 120 }));
  expect(search).toMatchObject({ coursesMinutes: { treatment_minutes: 120 } });
  expect(search).toMatchObject({ listTherapist: [], haveTherapist: 'なし' });
});

it('goes on with the therapist who was wished for', () => {
  const wish = { therapist_id: 4101, therapist_type: 'PERSONAL', therapist_name: '石田' } as const;
  const search = (persons: number) =>
    searchOf(bookingParams({ ...chosen, persons, nominations: [wish] }));
  expect(search(1)).toMatchObject({ listTherapist: [wish], haveTherapist: 'あり' });
  expect(search(2)).toMatchObject({ listTherapist: [], haveTherapist: 'あり' });
});

it('gives the coupon of an offer to the person who books', () => {
  const [first, second] = dataBooking({ ...chosen, reward: { reward_item_id: 9 } }).reservations;
  expect(first.reward_items).toEqual([{ reward_item_id: 9 }]);
  expect(second).not.toHaveProperty('reward_items');
});

it('takes the notes of a checked time before those that the screen knew, unless there are none', () => {
  const notes = (remarks?: string) =>
    bookingParams({ ...chosen, verified: { remarks } }).dataDetail.remarks;
  expect(notes('本日は1階です。')).toBe('本日は1階です。');
  expect(notes()).toBe('受付は2階です。');
});

it('follows the last conversation setting, whether its id is a number or a text', () => {
  const setting = (setting_id: string | number, setting_value: string | number) => ({
    AccountSetting: { setting_id, setting_value },
  });
  const voice = () => dataBooking(chosen).reservations[0].if_want_to_have_conversation;
  expect(voice()).toBe('DOES_NOT_MATTER');
  dispatch(updateAccountSettingAction([setting(32, 2), setting('32', '1'), setting(33, 2)]));
  expect(voice()).toBe('LEAST');
});

it('goes on from the menu with the same menu for everybody, and without an earlier price', () => {
  const navigate = jest.spyOn(NavigationHelper, 'navigate').mockReturnValue();
  dispatch(setDataFloagHighLoad({ flag_show_menu_shop: true }));
  const menuShopInfo = { value: '前回のメニュー', isLastOrder: true };
  confirmMenu(
    { ...bookingParams(chosen), totalPrice: '6,500 円' },
    {
      menuShopInfo,
      productIds: ['23101060', '29900001'],
      if_use_premium_mattress: 1,
      if_use_university_option: 0,
    },
  );
  const menu = { product_ids: { 0: '23101060', 1: '29900001' }, if_use_premium_mattress: 1 };
  expect(navigate).toHaveBeenCalledWith('ConfirmBooking', expect.anything());
  expect(navigate.mock.calls[0][1]).toMatchObject({
    menuShopInfo,
    totalPrice: undefined,
    dataApiConfirmBooking: { shop_id: 678, reservations: [menu, menu] },
  });
});
