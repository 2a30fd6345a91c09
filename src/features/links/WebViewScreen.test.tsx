import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Platform } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import * as links from '@/platform/links';
import { Environment } from '@/resources/environment';
import { t } from '@/resources/translator';
import { press } from '@/testing/hands';

import { WebViewScreen, type WebViewParams } from './WebViewScreen';

/** What the screen has told the phone's web view. */
let mockView: WebViewProps;
jest.mock('react-native-webview', () => ({
  WebView: (props: WebViewProps) => {
    mockView = props;
    return null;
  },
}));

const uri = 'https://web.example/page';
const open = jest.spyOn(NavigationHelper, 'open').mockReturnValue();

const show = (params: Partial<WebViewParams>) =>
  render(
    <Provider store={store}>
      <WebViewScreen
        route={{ key: 'a', name: 'WebViewScreen', params: { uri, ...params } }}
        navigation={{} as never}
      />
    </Provider>,
  );

type Load = 'onLoadStart' | 'onLoadProgress' | 'onLoadEnd';
const report = (event: Load, url: string, progress?: number) =>
  act(async () => mockView[event]?.({ nativeEvent: { url, progress } } as never));
const moveTo = (url: string) =>
  act(async () => mockView.onNavigationStateChange?.({ url } as never));

/** Undefined while nothing covers the page. */
const cover = () => screen.queryByText('処理中')?.parent?.props.style.opacity;

test('a payment page is covered from the start of a load to its end', async () => {
  const payment = `${Environment.CARD_PAYMENT_PAGE_HOST}/3ds`;
  await show({});
  expect(cover()).toBe(0);
  await report('onLoadStart', uri);
  await report('onLoadProgress', payment, 0.1);
  expect(cover()).toBe(1);
  await report('onLoadEnd', payment);
  await waitFor(() => expect(cover()).toBeUndefined());
  // A frame inside the page goes on loading.
  await report('onLoadProgress', payment, 0.5);
  expect(cover()).toBeUndefined();
  await report('onLoadStart', 'https://shop.example/member/complete?id=1');
  expect(cover()).toBe(1);
});

test('on Android a page that only changes its address is not covered for good', async () => {
  const system = jest.replaceProperty(Platform, 'OS', 'android');
  const url = `${Environment.CARD_PAYMENT_PAGE_HOST}/3ds`;
  const start = (loading: boolean) =>
    act(async () => mockView.onLoadStart?.({ nativeEvent: { url, loading } } as never));
  await show({});
  await start(true);
  expect(cover()).toBe(1);
  await report('onLoadEnd', url);
  await start(false);
  system.restore();
  await waitFor(() => expect(cover()).toBeUndefined());
});

test('the opener watches the page and can refuse a load', async () => {
  const checkOnLoadStart = jest.fn();
  const checkOnLoadEnd = jest.fn();
  const checkGoBack = ({ url }: { url: string }) => !url.includes('/disconnect');
  const header = { 'access-token': 't' };
  await show({ checkGoBack, checkOnLoadStart, checkOnLoadEnd, header });
  expect(mockView).toMatchObject({ source: { uri, headers: header }, incognito: true });
  await report('onLoadStart', uri);
  await report('onLoadEnd', uri);
  expect(checkOnLoadStart.mock.lastCall[0].nativeEvent.url).toBe(uri);
  expect(checkOnLoadEnd.mock.lastCall[0].nativeEvent.url).toBe(uri);
  expect(mockView.onShouldStartLoadWithRequest?.({ url: uri } as never)).toBe(true);
  const end = `${uri}/disconnect`;
  expect(mockView.onShouldStartLoadWithRequest?.({ url: end } as never)).toBe(false);
});

test('"back_to_app" closes the page into the home screen', async () => {
  await show({});
  await moveTo(uri);
  expect(open).not.toHaveBeenCalled();
  await moveTo(`${uri}?next=back_to_app`);
  expect(open).toHaveBeenCalledWith(['BottomTabs', 'TopScreen'], undefined);
});

test('a map page hands over to the map app, or else opens in the browser', async () => {
  const openUrl = jest.spyOn(links, 'openUrl').mockRejectedValueOnce(new Error('No app'));
  await show({ from: 'openMap', custom_white_list: 'https://*' });
  const url = 'intent://dir#Intent;scheme=maps;end';
  expect(mockView.onShouldStartLoadWithRequest?.({ url } as never)).toBe(false);
  await waitFor(() => expect(openUrl.mock.calls).toEqual([['maps://dir'], [uri]]));
});

test('a page that can not be loaded says so, and offers another try', async () => {
  await show({});
  await render(
    <Provider store={store}>{mockView.renderError?.('net', -2, 'ERR_FAILED') as never}</Provider>,
  );
  expect(screen.getByText(t('Kit.loadFailed'))).toBeOnTheScreen();
});

test('a page that the phone has ended meanwhile can be opened anew', async () => {
  await show({});
  await report('onLoadStart', `${Environment.CARD_PAYMENT_PAGE_HOST}/3ds`);
  await act(async () => mockView.onContentProcessDidTerminate?.({} as never));
  expect(screen.getByText('読み込めませんでした')).toBeOnTheScreen();
  await waitFor(() => expect(cover()).toBeUndefined());
  mockView = {};
  await press('もう一度読み込む');
  expect(mockView.source).toEqual({ uri });
});
