import { NavigationContext } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';

import { Sheet, type SheetHandle } from './Sheet';
import { Text } from './Text';

test('a sheet that leads to another screen is gone on the way back', async () => {
  const listeners = { blur: new Set<() => void>(), focus: new Set<() => void>() };
  let isFocused = true;
  const addListener = (name: 'blur' | 'focus', listener: () => void) => {
    listeners[name].add(listener);
    return () => listeners[name].delete(listener);
  };
  const sheet = createRef<SheetHandle>();
  await render(
    <Provider store={store}>
      <NavigationContext.Provider value={{ addListener, isFocused: () => isFocused } as never}>
        <Sheet ref={sheet}>
          <Text>1970</Text>
        </Sheet>
      </NavigationContext.Provider>
    </Provider>,
  );
  await act(async () => sheet.current?.open());
  await act(async () => new Promise((go) => setTimeout(go, 400)));
  await act(async () => sheet.current?.close());
  await act(async () => {
    isFocused = false;
    listeners.blur.forEach((listener) => listener());
  });
  await act(async () => new Promise((go) => setTimeout(go, 400)));
  await act(async () => {
    isFocused = true;
    listeners.focus.forEach((listener) => listener());
  });
  await waitFor(() => expect(screen.queryByText('1970')).toBeNull());
});
