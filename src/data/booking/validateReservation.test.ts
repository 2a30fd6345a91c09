import { register } from '@/data/ports';
import '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { backend } from '@/testing/backend';

import { validateReservation } from './validateReservation';

describe('the check of a chosen time', () => {
  const check = () =>
    validateReservation({
      shop: {
        id: 678,
        no: '12345',
        record: { url_type: 2, url_for_booking_online_sp: 'https://shop.example' },
      },
      date: '2027-01-07',
      persons: 1,
      slot: { time: '19:00', treatment_minutes: 60, product_ids: '23101060' },
    });

  it('gives the condition to go on with', async () => {
    const verified = { searchConditonObj: { numberOfCustomers: 1 }, remarks: '' };
    await backend.next('reservations/verify_reservation_time', { body: { data: verified } });
    expect(await check()).toEqual(verified);
    const [{ query }] = await backend.requests('reservations/verify_reservation_time');
    expect(query).toMatchObject({ shop_id: '678', shop_no: '12345', nomination_type: 'NONE' });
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

  it('tells that an empty answer is none', async () => {
    const showText = jest.fn();
    const unregister = register({ popup: { showText } as never });
    jest.spyOn(NavigationHelper, 'navigate').mockReturnValue();
    await backend.next('reservations/verify_reservation_time', { body: { data: null } });
    expect(await check()).toBe(false);
    expect(showText).toHaveBeenCalledTimes(1);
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
