import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import {
  clearAllDataStack,
  updateFeatureFlags,
  updateParamSeachShopDetail,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { getPosition, isLocationAllowed, type Position } from '@/platform/location';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    SearchTabScreen: jest.requireActual('./SearchTabScreen').SearchTabScreen,
  }),
);
jest.mock('@/platform/location', () => ({
  isLocationAllowed: jest.fn(),
  getPosition: jest.fn(),
}));

const SEARCH = 'reservations/search_shop';
const shinjuku = { latitude: 35.6896, longitude: 139.7006 };

const searches = async () => (await backend.requests(SEARCH)).map(({ query }) => query);
const lastSearch = async () => (await searches()).at(-1);
const countIs = (count: number) => screen.findByText(`近所の${count}店舗のべるもら`);
const pressLabel = async (label: string) =>
  pressOn((await screen.findAllByLabelText(label)).at(-1)!);
const isMarked = (chip: string) => screen.getByLabelText(chip).props.accessibilityState.selected;

async function openTab() {
  await render(<App />);
  await act(async () => NavigationHelper.navigate('SearchScreen'));
}

beforeEach(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  jest.mocked(isLocationAllowed).mockResolvedValue(true);
  jest.mocked(getPosition).mockResolvedValue(shinjuku);
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateFeatureFlags({ status: 0 }));
  dispatch(
    updateParamsLoadHome({
      ...shinjuku,
      target_date: '2027-01-06',
      reservation_start_time: '10:02',
      treatment_minutes: 60,
      number_of_customers: 1,
    }),
  );
  await signIn();
});

test('types, prefectures and distance narrow the search together, and only when applied', async () => {
  await openTab();
  await countIs(49);
  expect(await lastSearch()).not.toHaveProperty('pref_ids');

  await pressLabel('店舗タイプ');
  for (const type of ['24:00台まで営業', '23:00台まで営業', '09:00から営業'])
    await pressLabel(type);
  await press('指定する  (3)');
  await waitFor(async () => expect(await lastSearch()).toMatchObject({ shop_type: '1,9,3' }));

  await pressLabel('都道府県');
  await screen.findByLabelText('東京都');
  await press('全てチェック');
  await press('指定する  (47)');
  await pressLabel('都道府県');
  await screen.findByText('指定する  (47)');
  await pressLabel('東京都');
  await pressOn(screen.getByTestId('sheet-backdrop'));
  await waitFor(() => expect(screen.queryByText(/指定する/)).toBeNull());

  await pressLabel('詳細検索');
  await pressLabel('20');
  await press('指定する ');
  await waitFor(async () =>
    expect(await lastSearch()).toMatchObject({
      shop_type: '1,9,3',
      distance: '20',
      pref_ids: Array.from({ length: 47 }, (_, index) => index + 1).join(','),
    }),
  );
  await waitFor(() =>
    expect(['詳細検索', '店舗タイプ', '都道府県'].map(isMarked)).toEqual([true, true, true]),
  );
  screen.getByText('条件に合った店舗を表示しています');
});

test('a search without shops can be reset; a late position leaves what was chosen since', async () => {
  dispatch(updateParamSeachShopDetail({ freeword: 'ありません', distance: 1, favorite_shop: '1' }));
  await openTab();
  await countIs(0);
  let locate: (position: Position) => void = () => undefined;
  jest.mocked(getPosition).mockReturnValue(new Promise((resolve) => (locate = resolve)));
  await press('条件をリセットする');
  await waitFor(async () =>
    expect(await lastSearch()).toMatchObject({
      freeword: '',
      distance: '0',
      pref_ids: '',
      offset: '0',
      limit: '10',
      favorite_shop: '1',
    }),
  );
  await act(async () => void dispatch(updateParamsLoadHome({ treatment_minutes: 90 })));
  await act(async () => locate({ latitude: 34.7, longitude: 135.5 }));
  await waitFor(async () =>
    expect(await lastSearch()).toMatchObject({ latitude: '34.7', treatment_minutes: '90' }),
  );
  expect(isMarked('詳細検索')).toBe(false);
});

test('what can not be read is told: at first in place of shops, later above them', async () => {
  await backend.next(SEARCH, { status: 500, body: {} });
  await openTab();
  await screen.findByText('読み込めませんでした');
  expect(screen.queryByText('条件をリセットする')).toBeNull();
  await press('もう一度読み込む');
  await countIs(49);

  await backend.next(SEARCH, { fail: 'cut' });
  setNow('2027-01-06T10:08');
  await returnToApp();
  await screen.findByText('読み込めませんでした');
  await countIs(49);

  // These shops and times would be taken for those of the new search.
  for (const change of [
    updateParamSeachShopDetail({ freeword: '大阪' }),
    updateParamsLoadHome({ treatment_minutes: 90 }),
  ]) {
    await backend.next(SEARCH, { status: 500, body: {} });
    await act(async () => void dispatch(change));
    await waitFor(() => expect(screen.queryByText(/近所の/)).toBeNull());
    await press('もう一度読み込む');
    await screen.findByText(/近所の/);
  }
});

test('prefectures that the home could not get are read for the sheet', async () => {
  await backend.next('prefs.json', { status: 500, body: {}, times: 2 });
  await openTab();
  await countIs(49);
  await pressLabel('都道府県');
  await press('もう一度読み込む');
  await pressLabel('大阪府');
  await press('指定する  (1)');
  await waitFor(async () => expect(await lastSearch()).toMatchObject({ pref_ids: '27' }));
});

test('whoever comes back after five minutes sees the times from now on', async () => {
  setNow('2027-01-06T10:02');
  await openTab();
  await countIs(49);
  const before = (await searches()).length;
  setNow('2027-01-06T10:06');
  await returnToApp();
  setNow('2027-01-07T06:01');
  await returnToApp();
  await waitFor(async () => expect((await searches()).length).toBeGreaterThan(before));
  expect((await searches())[before]).toMatchObject({
    target_date: '2027-01-07',
    reservation_start_time: '06:01',
  });
  expect(getState().stack.paramsLoadHome.target_date).toBe('2027-01-07');
  await screen.findByText('1 • 06:01 今日 • 60分');
});

test('half an hour later is another search', async () => {
  await openTab();
  for (const reservation_start_time of ['18:00', '18:30']) {
    dispatch(updateParamsLoadHome({ reservation_start_time }));
    await waitFor(async () => expect(await lastSearch()).toMatchObject({ reservation_start_time }));
  }
});

test('the first search of a day that began without the home shows its times', async () => {
  setNow('2027-01-07T10:02');
  await openTab();
  await countIs(49);
  expect(screen.getAllByText('10:30').length).toBeGreaterThan(0);
});
