import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { Provider } from 'react-redux';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateMaintenanceStatus, updateParamsLoadHome } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { setNow } from '@/platform/clock';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';
import { type SheetHandle } from '@/ui/UiKit';

import { SearchByTimeComponent } from './SearchByTimeComponent';
import { dayList, timeList } from './time.rules';

const modal = createRef<SheetHandle>();
const stored = () => getState().stack.paramsLoadHome;

async function openSheet(props?: Partial<Parameters<typeof SearchByTimeComponent>[0]>) {
  await render(
    <Provider store={store}>
      <SearchByTimeComponent modalRef={modal} {...props} />
    </Provider>,
  );
  await act(async () => modal.current?.open());
}

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(updateMaintenanceStatus({}));
  dispatch(
    updateParamsLoadHome({
      target_date: '2027-01-06',
      reservation_start_time: '10:02',
      treatment_minutes: 60,
      number_of_customers: 1,
    }),
  );
});

test.each([
  ['2027-01-06T14:30', '14:30', 28],
  ['2027-01-06T14:31', '15:00', 27],
  ['2027-01-07T02:00', '26:00', 5],
  ['2027-01-07T04:30', undefined, 0],
  ['2027-01-07T06:00', '08:00', 41],
])('at %s the business today offers %s first', (now, first, count) => {
  setNow(now);
  const [today, tomorrow] = dayList();
  expect(timeList(today.value)[0]).toBe(first);
  expect(timeList(today.value)).toHaveLength(count);
  expect(timeList(tomorrow.value)).toHaveLength(41);
});

test('the days run to the same date of the next year', () => {
  const labels = () =>
    dayList()
      .slice(0, 3)
      .map(({ label }) => label);
  expect(labels()).toEqual(['今日(1月06日)', '明日(1月07日)', '1月08日(金)']);
  expect(dayList().at(-1)?.value).toBe('2028-01-06');
  // The 7th has begun, but its shops open in the morning.
  setNow('2027-01-07T00:30');
  expect(labels()).toEqual(['今日(1月06日)', '1月07日(木)', '1月08日(金)']);
});

test('a time between two half hours becomes the first one offered; nothing is kept on the way back', async () => {
  await openSheet();
  await press('2');
  await press('戻る');
  expect(stored()).toMatchObject({ number_of_customers: 1, reservation_start_time: '10:02' });

  await act(async () => modal.current?.open());
  await press('2');
  await press('90分');
  await press('検索');
  expect(stored()).toMatchObject({
    target_date: '2027-01-06',
    reservation_start_time: '10:30',
    treatment_minutes: 90,
    number_of_customers: 2,
  });
});

test('another day begins with its first time, the same one keeps its own', async () => {
  dispatch(updateParamsLoadHome({ reservation_start_time: '18:00' }));
  await openSheet();
  const turnDays = async (days: number) =>
    fireEvent(await screen.findByTestId('wheel-left'), 'momentumScrollEnd', {
      nativeEvent: { contentOffset: { x: 0, y: (days * 250) / 7 } },
    });
  await turnDays(0);
  await press('検索');
  expect(stored()).toMatchObject({ target_date: '2027-01-06', reservation_start_time: '18:00' });

  await act(async () => modal.current?.open());
  await turnDays(1);
  await press('検索');
  expect(stored()).toMatchObject({ target_date: '2027-01-07', reservation_start_time: '08:00' });
});

test('a time that passes while the sheet is open gives way to the next one', async () => {
  await openSheet();
  await screen.findByText('10:30');
  await act(async () => setNow('2027-01-06T10:45'));
  await waitFor(() => expect(screen.queryByText('10:30')).toBeNull());
  await press('検索');
  expect(stored()).toMatchObject({ target_date: '2027-01-06', reservation_start_time: '11:00' });
});

test('at six in the morning the sheet begins a new day', async () => {
  setNow('2027-01-07T05:50');
  await openSheet();
  await screen.findByText('今日(1月06日)');
  await act(async () => setNow('2027-01-07T06:00'));
  await screen.findByText('今日(1月07日)');
  expect(screen.queryByText('明日(1月07日)')).toBeNull();
  await press('検索');
  expect(stored()).toMatchObject({ target_date: '2027-01-07', reservation_start_time: '08:00' });
});

test('a search of yesterday starts from today', async () => {
  dispatch(updateParamsLoadHome({ target_date: '2027-01-05', reservation_start_time: '18:00' }));
  await openSheet();
  await press('検索');
  expect(stored()).toMatchObject({ target_date: '2027-01-06', reservation_start_time: '18:00' });
});

test('in maintenance the sheet stays open', async () => {
  await signIn();
  dispatch(updateMaintenanceStatus({ maintaint_status: true }));
  await openSheet({ showTime: false, onlyShowOnePerson: true });
  expect(screen.queryByText('2')).toBeNull();
  await press('90分');
  await press('検索');
  expect(stored().treatment_minutes).toBe(60);
  screen.getByText('検索');
});

test('a home-visit shop offers its own lengths', async () => {
  await backend.next('treatment_menu/tm_available_body_courses_minutes', {
    status: 200,
    body: { status: 200, data: [{ treatment_minutes: '60' }, { treatment_minutes: 100 }] },
  });
  await openSheet({ brandShopDetail: '出張施術', shopID: 1390 });
  await screen.findByText('100分');
  expect(screen.queryByText('90分')).toBeNull();
});
