import { dispatch } from '@/data/access';
import { register } from '@/data/ports';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { setDataFloagHighLoad } from '@/data/store/actions/stack';
import '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';

import {
  showModifyBookingModal,
  showOptionDuplicateTimeModalInModifyScreen,
  showPopupCouponInvalid,
} from './bookingPopups';

const popup = { showText: jest.fn(), showCheckBooking: jest.fn(), hide: jest.fn() };
const navigate = jest.spyOn(NavigationHelper, 'navigate').mockReturnValue();
const goBack = jest.spyOn(NavigationHelper, 'goBack').mockReturnValue();

beforeEach(() => {
  jest.clearAllMocks();
  register({ popup: popup as never });
  dispatch(updateIndexBottom('HistoryBookingScreen'));
});

const press = (button: string) => popup.showCheckBooking.mock.calls[0][0].callback(button);

const [CREATE, CHOOSE_AGAIN, LEAVE] = [
  'そのまま予約する',
  '予約時間を選び直す',
  '変更しないで戻る',
];

it('lists the coupons that were released', () => {
  showPopupCouponInvalid([{ reward_items: [{ name: '500円引き' }, { name: '2倍' }] }]);
  expect(popup.showText.mock.calls[0][0].message).toBe('500円引き\n2倍');
});

describe('the duplicate question of a new booking', () => {
  const booking = { target_time_confirm: '2027-01-07' };

  it.each([
    ['1月7日 19:00 梅田店 さらに', '1月7日\n19:00 梅田店'],
    ['1月7日 19:00', '1月7日\n19:00'],
    ['1月7日', '1月7日'],
    [undefined, ''],
  ])('shows %s in two lines', (message, lines) => {
    showModifyBookingModal(message, booking);
    expect(popup.showCheckBooking.mock.calls[0][0].message).toBe(lines);
  });

  it.each([
    [undefined, 'ConfirmBooking', booking],
    ['2', 'ChooseMenuScreen', { ...booking, paramConfim: booking, dataModify: null }],
    ['1', 'MenuShop', { ...booking, paramConfim: booking, dataModify: null }],
  ])('goes on by the menu version %s to %s', (menu_ui_version, route, params) => {
    dispatch(
      setDataFloagHighLoad({ flag_show_menu_shop: Boolean(menu_ui_version), menu_ui_version }),
    );
    showModifyBookingModal('A B C', booking);
    press(CREATE);
    expect(navigate.mock.calls).toEqual([[route, params]]);
  });

  it('leaves going on to its caller, if that wants it', () => {
    const onCreate = jest.fn();
    showModifyBookingModal('A B C', booking, '41', onCreate);
    press(CREATE);
    expect(onCreate).toHaveBeenCalledWith(booking);
    expect(navigate).not.toHaveBeenCalled();
  });

  it('returns to the shop of the tab in front, or only closes without a shop', () => {
    showModifyBookingModal('A B C', booking, '41');
    press(CHOOSE_AGAIN);
    expect(navigate).toHaveBeenCalledWith(
      'ShopDetailV2HistoryBookingScreen',
      { shop_no_detail: '41' },
      { pop: true },
    );
    navigate.mockClear();
    popup.showCheckBooking.mockClear();
    showModifyBookingModal('A B C', booking);
    press(CHOOSE_AGAIN);
    expect(navigate).not.toHaveBeenCalled();
  });
});

it('the duplicate question of a change hands each answer to its own handler', () => {
  const create = jest.fn();
  const chooseAgain = jest.fn();
  showOptionDuplicateTimeModalInModifyScreen('A B C', 1, create, chooseAgain, 2);
  press(CREATE);
  press(CHOOSE_AGAIN);
  press(LEAVE);
  expect(create.mock.calls).toEqual([[1]]);
  expect(chooseAgain.mock.calls).toEqual([[2]]);
  expect(goBack).toHaveBeenCalledTimes(1);
});
