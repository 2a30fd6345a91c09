import { fireEvent, screen } from '@testing-library/react-native';

import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    HistoryPointScreen: jest.requireActual('./HistoryPointScreen').HistoryPointScreen,
  }),
);

const HISTORY = 'points/history_include_private0';
const SECTION = 'ポイント取得・利用履歴';

const rows = Array.from({ length: 12 }, (_, index) => ({
  registered_business_date: '2027-01-05',
  status: 'PURCHASING',
  point_type: 'BONUS_POINT',
  amount_of_point_increased_or_decreased: 2001 + index,
}));

/** The customer scrolls to the last row that is there. */
async function scrollOn() {
  await fireEvent.scroll(screen.getByText('2,001pt'), {
    nativeEvent: {
      contentSize: { height: 300 },
      contentOffset: { y: 60 },
      layoutMeasurement: { height: 240 },
    },
  });
  return screen.queryAllByText(/^2,0\d\dpt$/).length;
}

test('shows what the points consist of, and their history a few rows at a time', async () => {
  await signIn('plain', {
    current_bonus_point: 1200,
    current_charge_point: '5000',
    current_limited_time_bonus_point: -100,
    expiration_date_of_bonus_point: '2027-12-31',
  });
  await backend.next(HISTORY, { body: rows });
  await openScreen('HistoryPointScreen');
  await screen.findByText('6,100pt');
  screen.getByText('有効期限2027/12/31');
  await screen.findByText('4,000pt');
  expect(screen.queryByText('期間限定ポイント')).toBeNull();

  await press(SECTION);
  expect(screen.getAllByText(/^2,0\d\dpt$/)).toHaveLength(5);
  // A tall phone shows them all, with nothing to scroll.
  await fireEvent(screen.getByText('2,001pt'), 'contentSizeChange', 300, 240);
  expect(screen.getAllByText(/^2,0\d\dpt$/)).toHaveLength(10);
  expect([await scrollOn(), await scrollOn()]).toEqual([12, 12]);
  await press(SECTION);
  expect(screen.queryByText('2,001pt')).toBeNull();
});

test('what could not be read is said, and read again', async () => {
  await signIn();
  await backend.next(HISTORY, { status: 500 });
  await backend.next('points/get_new_charge_point', { html: '<p>busy</p>' });
  await openScreen('HistoryPointScreen');
  await screen.findByText('ポイントの履歴を読み込めませんでした。');
  await screen.findByText('チャージポイントの有効期限を読み込めませんでした。');
  await press('もう一度読み込む');
  await screen.findByText(SECTION);
});
