import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Alert, Linking } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import {
  clearAllDataStack,
  getAllDataForHomeScreen,
  setTingHighLoadFlag,
  setUpdateApp,
  updateFeatureFlags,
  updateMaintenanceStatus,
} from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { PlaceName } from '@/navigation/routeNames';
import { backend } from '@/testing/backend';
import { pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import { LoadingModalGlobal } from '@/ui/LoadingModalGlobal';

import { RootStack } from './RootStack';

jest.mock('@/platform/device', () => ({
  ...jest.requireActual('@/platform/device'),
  appVersion: '3.12.1',
}));
jest.mock('@/platform/appUpdate', () => ({
  updateSource: { platform: 'ios', find: () => 'https://store.example/app' },
}));
jest.mock('./ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));

const start = () =>
  render(
    <Provider store={store}>
      <SafeAreaProvider>
        <LoadingModalGlobal>
          <RootStack />
        </LoadingModalGlobal>
      </SafeAreaProvider>
    </Provider>,
  );

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
});

test.each([
  ['the record', { body: { app_status: 2 } }, { app_status: 2, top_flag_high_load: 2 }],
  ['a web page', { html: '<html></html>' }, undefined],
  ['an error', { status: 500 }, undefined],
  ['a cut connection', { fail: 'cut' as const }, undefined],
])('the tabs open after %s for the state of the service', async (_, answer, highloadFlag) => {
  await backend.next('maintenance.json', answer);
  await start();
  expect(screen.queryAllByRole('tab')).toEqual([]);
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();

  await waitFor(() => expect(screen.getAllByRole('tab')).toHaveLength(5));
  expect(screen.queryByRole('progressbar')).toBeNull();
  if (highloadFlag) expect(getState().stack.highloadFlag).toMatchObject(highloadFlag);
  else expect(getState().stack.highloadFlag).toBeUndefined();
});

test('requests are let through again once the service is back', async () => {
  await backend.next('maintenance.json', { body: { app_status: 3 } });
  await start();
  await waitFor(() => expect(getState().stack.highloadFlag?.app_status).toBe(3));
  const poll = updateMaintenanceStatus({ app_status: 0, maintaint_status: false });
  // Nor does it take another read that succeeds.
  await backend.next('maintenance.json', { status: 500 });
  await act(async () => void dispatch(poll));
  await waitFor(() => expect(getState().stack.highloadFlag?.app_status).toBe(0));
  await waitFor(() => expect(getState().stack.dataHome.available_shops).toBeDefined());

  // Nor does that notice call off what has begun since.
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 2 })));
  expect(getState().stack.highloadFlag?.app_status).toBe(2);
});

test.each<[PlaceName, string]>([
  ['ConfirmBooking', 'ConfirmBooking'],
  ['WeekCalendarTopScreen', 'TopScreen › WeekCalendarTopScreen'],
  ['HistoryBookingScreen', 'TopScreen › ReserveTab'],
])('under high load a load of the home finds %s in front and leaves %s', async (opened, left) => {
  await start();
  await waitFor(() => expect(screen.getAllByRole('tab')).toHaveLength(5));
  await backend.switch({ level: 2 });
  await act(async () => {
    dispatch(setTingHighLoadFlag({ app_status: 2 }));
    NavigationHelper.navigate(opened);
    dispatch(getAllDataForHomeScreen({ loading: 1 }));
  });
  await waitFor(() => expect(getState().stack.dataHome.available_shops).toBeDefined());
  expect(front().place).toBe(left);
});

test('a version that is too old only leads to the store, again and again', async () => {
  const alert = jest.spyOn(Alert, 'alert');
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await start();
  await waitFor(() => expect(screen.getAllByRole('tab')).toHaveLength(5));
  await backend.next('app_updates/check.json', { body: { version: '3.12.2' } });
  await act(async () => void dispatch(setUpdateApp('now')));
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1));

  const [, , buttons, options] = alert.mock.calls[0];
  expect(options).toEqual({ cancelable: false });
  await act(async () => buttons![0].onPress!());
  expect(openURL).toHaveBeenCalledWith('https://store.example/app');
  expect(alert).toHaveBeenCalledTimes(2);
});

test('the tab in front is known, however it came there', async () => {
  await start();
  await waitFor(() => expect(screen.getAllByRole('tab')).toHaveLength(5));
  const tab = () => getState().bottom.routeName;
  await act(async () => NavigationHelper.navigate('HistoryBookingScreen'));
  expect(tab()).toBe('HistoryBookingScreen');
  await act(async () => NavigationHelper.goBack());
  expect(tab()).toBe('TopScreen');
});

test.each<[PlaceName[]]>([[[]], [['ProvincesScreen']]])(
  'the newer screens may come while somebody is searching (%s)',
  async (opened) => {
    dispatch(updateFeatureFlags({ status: 0 }));
    await start();
    await pressOn(await screen.findByRole('tab', { name: '検索する' }));
    for (const name of opened) await act(async () => NavigationHelper.navigate(name));
    await act(async () => void dispatch(updateFeatureFlags({ status: 1 })));
    expect(getState().bottom.routeName).toBe('SearchShopsTabScreen');
    expect(front().place).toBe(['SearchShopsTabScreen', ...opened].join(' › '));

    if (opened.length > 0) await act(async () => NavigationHelper.goBack());
    expect(front().place).toBe('SearchShopsTabScreen');
  },
);
