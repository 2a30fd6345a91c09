import { act, render, screen, waitFor } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { dispatch, getState } from '@/data/store/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { clearAllDataStack, updateFeatureFlags } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { backend } from '@/testing/backend';
import { front } from '@/testing/screens';
import { LoadingModalGlobal } from '@/ui/LoadingModalGlobal';
import { RootStack } from './RootStack';

jest.mock('./ScreenRegistry', () => jest.requireActual('@/testing/screens').registryOf({}));

const start = () =>
  render(
    <Provider store={store}>
      <SafeAreaProvider>
        <RootStack />
        <LoadingModalGlobal />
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

test('the tab in front is known, however it came there', async () => {
  await start();
  await waitFor(() => expect(screen.getAllByRole('tab')).toHaveLength(5));
  const tab = () => getState().bottom.routeName;

  await act(async () => NavigationHelper.navigate('SearchScreen'));
  await act(async () => NavigationHelper.navigate('ProvincesScreen'));
  expect(tab()).toBe('SearchScreen');
  // The newer screens come with the first load, perhaps while somebody is searching already.
  await act(async () => void dispatch(updateFeatureFlags({ status: 1 })));
  expect(tab()).toBe('SearchShopsTabScreen');
  expect(front().place).toBe('SearchShopsTabScreen › ProvincesScreen');
  await act(async () => NavigationHelper.goBack());
  expect(front().place).toBe('SearchShopsTabScreen');
  await act(async () => NavigationHelper.goBack());
  expect(tab()).toBe('TopScreen');
});
