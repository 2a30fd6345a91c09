import { register } from '@/data/ports';
import { dispatch } from '@/data/store/access';
import { updateAccountSettingAction } from '@/data/store/actions/stack';
import '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { backend } from '@/testing/backend';

import { dataBooking, getListInComing, validateReservation, type BookingContext } from './booking';

const context: BookingContext = {
  searchConditonObj: { numberOfCustomers: '2', targetDate: { targetDateEN: '2027-01-07' } },
  reservableTimeItem: { time: '25:30', treatment_minutes: 90, nomination_type: 'PERSONAL' },
  id: 678,
  shop_id: '12345',
  shop_no: '99999',
  shop_name: '梅田店',
};

describe('the booking request', () => {
  it('has one equal entry for each person, empty texts for a guest', () => {
    const booking = dataBooking({ ...context, product_ids: '23101090' });
    expect(booking).toMatchObject({
      shop_id: 678,
      shop_no: '12345',
      reservation_start_time: '25:30',
      max_pax: '2',
    });
    expect(booking.reservations).toHaveLength(2);
    expect(booking.reservations[1]).toEqual(booking.reservations[0]);
    expect(booking.reservations[0]).toMatchObject({
      customer_name: '',
      members_card_no: '',
      nomination_type: 'PERSONAL',
      nomination_name: '',
      nomination_fee: 0,
      if_want_to_have_conversation: 'DOES_NOT_MATTER',
      product_ids: { 23101: '23101090' },
    });
  });

  it('takes id and number of a shop record as they are named, and 60 minutes if none are', () => {
    const booking = dataBooking(context, true);
    expect(booking).toMatchObject({ shop_id: '12345', shop_no: '99999' });
    expect(booking.reservations[0].product_ids).toEqual({ 23101: '23101060' });
  });

  it('has nobody in it while the number of customers is not known', () => {
    const searchConditonObj = { numberOfCustomers: 0 };
    expect(dataBooking({ ...context, searchConditonObj })).toMatchObject({
      reservations: [],
      max_pax: 0,
    });
  });

  it('follows the last conversation setting, whether its id is a number or a text', () => {
    const setting = (setting_id: string | number, setting_value: string | number) => ({
      AccountSetting: { setting_id, setting_value },
    });
    dispatch(updateAccountSettingAction([setting(32, 2), setting('32', '1'), setting(33, 2)]));
    expect(dataBooking(context).reservations[0].if_want_to_have_conversation).toBe('LEAST');
  });
});

describe('the check of a chosen time', () => {
  const check = () =>
    validateReservation(
      1,
      60,
      '23101060',
      '',
      '19:00',
      678,
      'NONE',
      '2027-01-07',
      '12345',
      2,
      'https://shop.example',
    );

  it('gives the condition to go on with', async () => {
    const verified = { searchConditonObj: { numberOfCustomers: 1 }, remarks: '' };
    await backend.next('reservations/verify_reservation_time', { body: { data: verified } });
    expect(await check()).toEqual(verified);
  });

  it('tells a refusal and opens the shop again', async () => {
    const showText = jest.fn();
    const unregister = register({ popup: { showText } as never });
    const navigate = jest.spyOn(NavigationHelper, 'navigate').mockReturnValue();
    await backend.next('reservations/verify_reservation_time', {
      status: 400,
      body: { ErrorDetail: { time: ['満席です。'], shop: ['別の店舗をお選びください。'] } },
    });

    expect(await check()).toBe(false);

    expect(showText).toHaveBeenCalledWith(
      expect.objectContaining({
        title: 'べるもら',
        message: '満席です。\n別の店舗をお選びください。',
        showErrorIcon: true,
      }),
    );
    expect(navigate).toHaveBeenCalledWith('WebViewScreen', { uri: 'https://shop.example' });
    unregister();
  });

  it('tells of a lost connection where the customer stands', async () => {
    const showText = jest.fn();
    const unregister = register({ popup: { showText } as never });
    const navigate = jest.spyOn(NavigationHelper, 'navigate').mockReset();
    await backend.next('reservations/verify_reservation_time', { fail: 'cut' });

    expect(await check()).toBe(false);

    const message = 'インターネット接続がありません。接続設定を確認してください。';
    expect(showText).toHaveBeenCalledWith(expect.objectContaining({ message }));
    expect(navigate).not.toHaveBeenCalled();
    unregister();
  });
});

describe('reservations to check in', () => {
  const at = (start_datetime: string, reservation_status = 'RESERVED') => ({
    start_datetime,
    reservation_status,
  });

  it.each([
    ['2027-01-06 10:17:59', true, true],
    ['2027-01-06 10:18:00', false, true],
    ['2027-01-06 09:51:01', true, true],
    ['2027-01-06 09:51:00', false, false],
    ['2027-01-07 10:00:00', false, true],
    ['', false, false],
  ])('one that starts at %s: in the window %s, coming %s', (start, isInWindow, isComing) => {
    setNow('2027-01-06T10:02:00');
    expect(getListInComing([at(start)])).toHaveLength(isInWindow ? 1 : 0);
    expect(getListInComing([at(start)], false)).toHaveLength(isComing ? 1 : 0);
  });

  it('leaves out one that is no longer live, unless all are wanted', () => {
    const done = [at('2027-01-06 10:02:00', 'CANCELLED')];
    expect(getListInComing(done)).toEqual([]);
    expect(getListInComing(done, true, true)).toBe(done);
    expect(getListInComing(null)).toEqual([]);
  });
});
