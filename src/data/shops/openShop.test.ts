import { dispatch } from '@/data/access';
import { register } from '@/data/ports';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { updateFeatureFlags } from '@/data/store/actions/stack';
import '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Environment } from '@/resources/environment';
import { backend } from '@/testing/backend';

import type { NextAnswer } from '../../../backend/switches';
import { onPressShopDetail } from './openShop';

const showText = jest.fn();
const overlay = { show: jest.fn(), hide: jest.fn() };
const navigate = jest.spyOn(NavigationHelper, 'navigate').mockReturnValue();
const ONLINE = 'shops/get_shop_online';

beforeEach(() => {
  jest.clearAllMocks();
  register({ popup: { showText } as never, overlay });
  dispatch(updateIndexBottom('TopScreen'));
  dispatch(updateFeatureFlags({ status: 1 }));
});

const popupsSettled = () => new Promise((resolve) => setTimeout(resolve, 250));

const shopPage = (params: object, page = 'ShopDetailV2TopScreen') => [
  page,
  expect.objectContaining(params),
  {},
];

describe('opening a shop', () => {
  it('that is booked on its own page asks nobody', async () => {
    await onPressShopDetail({
      shop_no: '41',
      url_type: '2',
      url_for_booking_online_sp: 'https://shop.example',
    });
    expect(navigate).toHaveBeenCalledWith('WebViewScreen', { uri: 'https://shop.example' });
    expect(await backend.requests(ONLINE)).toEqual([]);
    expect(overlay.show).not.toHaveBeenCalled();
  });

  it('asks about 27113 in spite of its own page', async () => {
    await backend.next(ONLINE, { body: { is_available_to_book_online: 1, is_online: true } });
    await onPressShopDetail({ shop_no: 27113, url_type: 2 });
    expect(navigate).toHaveBeenCalledWith(...shopPage({ shop_no_detail: 27113 }));
  });

  it('that is shown on the web only', async () => {
    await backend.next(ONLINE, { body: { is_available_to_book_online: 2, is_web_view: true } });
    await onPressShopDetail({ shop_no: '41' });
    expect(navigate.mock.calls).toEqual([
      ['WebViewScreen', { uri: `${Environment.WEB_HOST}/usr/shop/detail/41` }],
    ]);
  });

  it('that takes no bookings online stays closed', async () => {
    await backend.next(ONLINE, { body: { is_available_to_book_online: '2', is_web_view: false } });
    await onPressShopDetail({ shop_no: '41' });
    expect(navigate).not.toHaveBeenCalled();
    expect(showText.mock.calls[0][0]).toMatchObject({ title: 'べるもら', showNoticeIcon: true });
  });

  it('that is not online now shows its page, then says so', async () => {
    await backend.next(ONLINE, {
      body: { is_available_to_book_online: 1, is_online: false, is_web_view: true },
    });
    const opening = onPressShopDetail({ shop_no: '41', params: { dataShopSuggest: {} } });
    // The customer changes the tab while the server thinks.
    dispatch(updateIndexBottom('ChatListScreen'));
    dispatch(updateFeatureFlags({ status: 0 }));
    await opening;
    expect(navigate).toHaveBeenCalledWith(
      ...shopPage({ dataShopSuggest: undefined }, 'ShopDetailChatListScreen'),
    );
    expect(showText).not.toHaveBeenCalled();
    await popupsSettled();
    expect(showText.mock.calls[0][0]).toMatchObject({ title: '受付不可', showErrorIcon: true });
  });

  it('whose longest treatment is shorter than the search takes over that length', async () => {
    await backend.next(ONLINE, { body: { is_available_to_book_online: 1, is_online: 1 } });
    await onPressShopDetail({ shop_no: '41', showTreatmentMinutes: '90' });
    expect(navigate).toHaveBeenCalledWith(...shopPage({ longestMinutes: '90' }));
    await popupsSettled();
    expect(showText.mock.calls[0][0].message).toBe('この店舗は最大90分の施術となります。');
  });

  it.each<[NextAnswer, string]>([
    [{ status: 500 }, 'エラーが発生しました。'],
    [{ html: '<h1>Bad gateway</h1>' }, 'エラーが発生しました。'],
    [{ body: {} }, 'エラーが発生しました。'],
    [{ fail: 'cut' }, 'インターネット接続がありません。'],
  ])('says so and frees the screen after %j', async (answer, text) => {
    await backend.next(ONLINE, answer);
    await onPressShopDetail({ shop_no: '41' });
    expect(navigate).not.toHaveBeenCalled();
    expect(showText.mock.calls[0][0].message).toMatch(text);
    expect(overlay.hide).toHaveBeenCalledTimes(1);
  });
});
