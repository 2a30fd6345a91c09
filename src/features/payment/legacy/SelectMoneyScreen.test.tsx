import { act, screen, waitFor } from '@testing-library/react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    SelectMoneyScreen: jest.requireActual('./SelectMoneyScreen').SelectMoneyScreen,
  }),
);

const PLUS = '+ 5,000円';
const MINUS = '- 5,000円';
const GO_ON = '購入金額確定';
const CHECK = 'payments/check_allow_payment';

test('steps through the amounts that can be bought, and goes on to pay for a gift card', async () => {
  await signIn();
  const release = await backend.hold('payments/payment_setting', {
    body: { data: { price_min: 10000, price_max: '30000' } },
  });
  await openScreen('SelectMoneyScreen');
  for (let step = 0; step < 2; step++) await pressTwice(PLUS);
  screen.getByText('30,000 円');
  await act(release);
  screen.getByText('30,000 円');
  await press(MINUS);

  await pressTwice(GO_ON);
  await waitFor(() => expect(front().place).toBe('BuyGiftCardScreen'));
  expect(front().params).toMatchObject({ valueMoney: 25_000, valueRedirect: 1 });
  expect(await backend.requests(CHECK)).toHaveLength(1);
  await act(async () => NavigationHelper.goBack());
});

test.each([
  ['3', 'ユーザー情報が見つかりません。'],
  ['2', '決済に失敗しました。'],
])('a customer who may not pay for reason %s is told so', async (reason, text) => {
  await signIn();
  await openScreen('SelectMoneyScreen');
  await backend.next(CHECK, { body: { data: { is_allow: false }, reason } });
  await press(GO_ON);
  await screen.findByText(text);
  await press('閉じる');
  expect(screen.queryByText(text)).toBeNull();
});
