import { NavigationContext } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';

import { Sheet, type SheetHandle } from './Sheet';
import { Text } from './Text';

const listeners = { blur: new Set<() => void>(), focus: new Set<() => void>() };
let isFocused = true;
const navigation = {
  isFocused: () => isFocused,
  addListener: (name: keyof typeof listeners, listener: () => void) => {
    listeners[name].add(listener);
    return () => listeners[name].delete(listener);
  },
};
const turn = (name: keyof typeof listeners) =>
  act(async () => {
    isFocused = name === 'focus';
    listeners[name].forEach((listener) => listener());
  });

test.each([
  ['closes', false],
  ['that is just closing goes', true],
])('a sheet %s when another screen opens over its own', async (_, isClosing) => {
  const sheet = createRef<SheetHandle>();
  const onClose = jest.fn();
  await render(
    <Provider store={store}>
      <NavigationContext.Provider value={navigation as never}>
        <Sheet ref={sheet} onClose={onClose}>
          <Text>1970</Text>
        </Sheet>
      </NavigationContext.Provider>
    </Provider>,
  );
  await act(async () => sheet.current?.open());
  expect(screen.getByText('1970')).toBeOnTheScreen();
  if (isClosing) await act(async () => sheet.current?.close());
  await turn('blur');
  await turn('focus');
  expect(onClose).toHaveBeenCalledTimes(1);
  await waitFor(() => expect(screen.queryByText('1970')).toBeNull());
});
