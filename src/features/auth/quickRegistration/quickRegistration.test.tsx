import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { press, turn, type } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ChooseLogin: jest.requireActual('../gate/ChooseLogin').ChooseLogin,
    RequestRegister: jest.requireActual('./RequestRegister').RequestRegister,
  }),
);

const CHECK = 'pos_customers/validate.json';

test('somebody books without an account: through the gate, with details that the server has checked', async () => {
  dispatch(clearAllDataAuth());
  await render(<App />);
  await act(async () =>
    NavigationHelper.navigate('ChooseLogin', {
      ...chosenTime(),
      loginAction: 'CONFIRM_BOOKING',
      loginAnonymous: true,
    }),
  );
  await press(/^ログインせずに予約する/);

  await type('メールアドレス', 'guest @example.jp');
  await type('電話番号', '09011112222');
  await press('次へ');
  expect(await backend.requests(CHECK)).toEqual([]);

  await turn(/^生まれた月/, 3);
  await backend.next(CHECK, {
    status: 400,
    body: { ErrorDetail: { PosCustomer: { phone_no: ['使えない番号です。'] } } },
  });
  await press('次へ');
  await screen.findByText('使えない番号です。');
  await type('電話番号', '090-3333-4444');
  await press('次へ');
  await waitFor(() => expect(front().place).not.toBe('RequestRegister'));
  expect(front().params).toMatchObject({
    email_address: 'guest@example.jp',
    phone_no: '09033334444',
    birth_date: '1970-03-01',
  });
  const sent = (await backend.requests(CHECK)).at(-1)?.body as any;
  expect(sent).toMatchObject({ is_register: 0, PosCustomer: { birth_date: '1970-3-1' } });
  expect(sent.Customer.password).toMatch(/^\w{24}$/);
});
