import { render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { getBrightness, setBrightness } from '@/platform/brightness';
import { press, pressOn, pressTwice } from '@/testing/hands';
import { returnToApp } from '@/testing/returnToApp';

import { MemberCardComponent } from './MemberCardComponent';

jest.mock('@/platform/brightness', () => {
  const setBrightness = jest.fn();
  return { getBrightness: jest.fn(), setBrightness, restoreBrightness: setBrightness };
});

const SHOW = 'メンバーズカードを表示';
let level: number;
const levels = () => jest.mocked(setBrightness).mock.calls.map(([value]) => value);

beforeEach(() => {
  level = 0.3;
  jest.mocked(getBrightness).mockImplementation(async () => level);
  jest
    .mocked(setBrightness)
    .mockReset()
    .mockImplementation(async (value) => {
      level = value;
    });
});

const open = (membersCardNo?: string) =>
  render(
    <Provider store={store}>
      <MemberCardComponent membersCardNo={membersCardNo} created="2020-05-01" customer_id={1} />
    </Provider>,
  );

test('the screen is bright while the card is held out, and then as it was', async () => {
  const page = await open('2100000012345');
  await pressTwice(SHOW);
  await screen.findByText('2100 0000 12345');
  screen.getByText('2020年5月1日に会員登録');
  expect(level).toBe(1);

  await returnToApp();
  expect(levels().slice(-3)).toEqual([1, 0.3, 1]);

  await pressOn(screen.getByTestId('popup-backdrop'));
  await waitFor(() => expect(screen.queryByText('2100 0000 12345')).toBeNull());
  expect(level).toBe(0.3);

  await press(SHOW);
  await screen.findByText('2100 0000 12345');
  await page.unmount();
  expect(level).toBe(0.3);
});

test('without a card number, or on a phone that keeps its brightness, nothing breaks', async () => {
  jest.mocked(getBrightness).mockRejectedValue(new Error('not allowed'));
  jest.mocked(setBrightness).mockRejectedValue(new Error('not allowed'));
  const page = await open();
  await press(SHOW);
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(screen.queryByText(/会員登録$/)).toBeNull();
  await page.unmount();

  const other = await open('2100000012345');
  await press(SHOW);
  await screen.findByText('2100 0000 12345');
  await other.unmount();
  // The system gives back a brightness that it doesn't tell.
  expect(levels()).toEqual([1, undefined]);
});
