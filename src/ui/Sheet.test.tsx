import { NavigationContext } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';

import { Sheet, type SheetHandle } from './Sheet';
import { Text } from './Text';

test('a sheet closes when another screen opens over its own', async () => {
  const leave = new Set<() => void>();
  const addListener = (_: 'blur', listener: () => void) => {
    leave.add(listener);
    return () => leave.delete(listener);
  };
  const sheet = createRef<SheetHandle>();
  const onClose = jest.fn();
  await render(
    <Provider store={store}>
      <NavigationContext.Provider value={{ addListener, isFocused: () => true } as never}>
        <Sheet ref={sheet} onClose={onClose}>
          <Text>1970</Text>
        </Sheet>
      </NavigationContext.Provider>
    </Provider>,
  );
  await act(async () => sheet.current?.open());
  expect(screen.getByText('1970')).toBeOnTheScreen();
  await act(async () => leave.forEach((listener) => listener()));
  expect(onClose).toHaveBeenCalledTimes(1);
  await waitFor(() => expect(screen.queryByText('1970')).toBeNull());
});
