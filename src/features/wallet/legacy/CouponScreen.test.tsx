import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { clearAllDataAuth } from '@/data/store/actions/auth';
import { store } from '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press } from '@/testing/hands';

import { CouponScreen } from './CouponScreen';

const open = () =>
  render(
    <Provider store={store}>
      <NavigationContainer>
        <CouponScreen />
      </NavigationContainer>
    </Provider>,
  );

test('a member opens the coupon in front into its bar code, a guest has to sign in', async () => {
  await backend.next('coupons.json', { status: 500 });
  store.dispatch(clearAllDataAuth());
  await open();
  await screen.findByText('もう一度読み込む');
  await backend.next('coupons.json', { body: [{ Coupon: { id: 1 } }] });
  await press('もう一度読み込む');
  const navigate = jest.spyOn(NavigationHelper, 'navigate').mockImplementation(jest.fn());
  await press('ログインはこちら');
  expect(navigate).toHaveBeenCalledWith('LoginScreen');

  const release = await backend.hold('coupons.json');
  await signIn();
  await act(release);
  await waitFor(() => expect(screen.queryByText('ログインはこちら')).toBeNull());
  expect(screen.getAllByLabelText('前のクーポン')).toHaveLength(1);
  await press('このクーポンを使う');
  expect(screen.queryByLabelText('前のクーポン')).toBeNull();
  await press('x閉じる');
  screen.getByLabelText('前のクーポン');
});
