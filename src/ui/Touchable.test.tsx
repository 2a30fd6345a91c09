import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';

import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import { store } from '@/data/store/store';
import * as analytics from '@/data/util/analytics';
import * as network from '@/platform/network';
import { pressOn } from '@/testing/hands';

import { Popup } from './popup/Popup';
import { Text } from './Text';
import { Touchable, type TouchableProps } from './Touchable';

const logEvent = jest.spyOn(analytics, 'logEvent').mockReturnValue();
const onPress = jest.fn();
beforeEach(() => {
  logEvent.mockClear();
  onPress.mockReset();
  store.dispatch(clearAllDataAuth());
});

const show = (props: Partial<TouchableProps>) =>
  render(
    <Provider store={store}>
      <Touchable onPress={onPress} {...props}>
        <Text>予約する</Text>
      </Touchable>
      <Popup />
    </Provider>,
  );
const button = () => screen.getByRole('button', { name: '予約する' });
const press = (timestamp?: number) =>
  pressOn(button(), timestamp ? { nativeEvent: { timestamp } } : undefined);

test.each([
  { customer: 7, eventParam: { a: 1 }, sent: { a: 1, customer_id: 7 } },
  { customer: 7, eventParam: undefined, sent: { customer_id: 7 } },
  { customer: 7, eventParam: { customer_id: 9 }, sent: { customer_id: 9 } },
  { customer: undefined, eventParam: { a: 1 }, sent: { a: 1 } },
])('customer $customer with $eventParam reports $sent', async ({ customer, eventParam, sent }) => {
  if (customer) store.dispatch(updateUserInfo({ customer_id: customer }));
  const before = JSON.stringify(eventParam);
  await show({ eventName: 'r_login', eventParam });
  await press();
  expect(logEvent.mock.calls).toEqual([['r_login', sent]]);
  expect(JSON.stringify(eventParam)).toBe(before);
});

test('a switched-off control does nothing', async () => {
  const opacity = () => StyleSheet.flatten(button().props.style).opacity;
  for (const disable of [true, 1, 'true']) {
    await show({ disable });
    await press();
    expect(opacity()).toBe(0.4);
  }
  await show({ disable: true, style: { opacity: 0.7 } });
  expect(opacity()).toBe(0.7);
  await show({ loading: true });
  expect(screen.queryByText('予約する')).toBeNull();
  expect(onPress).not.toHaveBeenCalled();
  await show({ disable: '0' });
  await press();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('a second press waits until the first has done its work', async () => {
  let finish = () => undefined as void;
  onPress.mockReturnValueOnce(new Promise<void>((resolve) => (finish = resolve)));
  await show({});
  await press();
  await press();
  expect(onPress).toHaveBeenCalledTimes(1);
  await act(async () => finish());
  await press();
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('a button that sends ignores a double tap', async () => {
  await show({ once: true });
  for (const time of [1000, 1300, 2000]) await press(time);
  expect(onPress).toHaveBeenCalledTimes(2);
  await show({});
  for (const time of [1000, 1100, 1200]) await press(time);
  expect(onPress).toHaveBeenCalledTimes(5);
});

test('a screen that a press has left takes no second tap', async () => {
  let focused = true;
  const leave = jest.fn(() => (focused = false));
  await render(
    <Provider store={store}>
      <NavigationContext.Provider value={{ isFocused: () => focused } as never}>
        <NavigationRouteContext.Provider value={{ key: 'list', name: 'List' }}>
          <Touchable onPress={leave}>
            <Text>one</Text>
          </Touchable>
          <Touchable onPress={leave}>
            <Text>other</Text>
          </Touchable>
        </NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    </Provider>,
  );
  await pressOn(screen.getByText('one'));
  await pressOn(screen.getByText('other'));
  expect(leave).toHaveBeenCalledTimes(1);
  focused = true;
  await pressOn(screen.getByText('other'));
  expect(leave).toHaveBeenCalledTimes(2);
});

test('with the connection check only a connected press runs, and nothing is reported', async () => {
  const isOnline = jest.spyOn(network, 'isOnline').mockResolvedValue(false);
  await show({ preCheckInternet: true, eventName: 'r_login' });
  await press();
  expect(await screen.findByText(/インターネット接続がありません/)).toBeTruthy();
  expect(onPress).not.toHaveBeenCalled();
  await pressOn(screen.getByText('OK'));
  isOnline.mockResolvedValue(true);
  await press();
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(logEvent).not.toHaveBeenCalled();
});
