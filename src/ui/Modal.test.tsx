import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({ BingoScreen: () => mockScreen() }),
);

const { Modal } = jest.requireActual<typeof import('./Modal')>('./Modal.ios');

test.each(['slide', undefined] as const)(
  'on an iPhone a window that comes by "%s" goes when it is closed',
  async (animationType) => {
    const draw = (visible: boolean) => (
      <Modal visible={visible} animationType={animationType} onRequestClose={jest.fn()}>
        <Text>クーポン</Text>
      </Modal>
    );
    const { rerender } = await render(draw(false));
    expect(screen.queryByText('クーポン')).toBeNull();
    await rerender(draw(true));
    expect(screen.getByText('クーポン')).toBeOnTheScreen();
    await rerender(draw(false));
    await waitFor(() => expect(screen.queryByText('クーポン')).toBeNull());
    await rerender(draw(true));
    expect(screen.getByText('クーポン')).toBeOnTheScreen();
  },
);

const mockScreen = () => (
  <Modal onRequestClose={jest.fn()}>
    <Text>クーポン</Text>
  </Modal>
);

test('a window covers no other screen, and comes back with its own', async () => {
  await render(<App />);
  await act(async () => NavigationHelper.navigate('BingoScreen'));
  expect(screen.getByText('クーポン')).toBeOnTheScreen();
  await act(async () => NavigationHelper.navigate('ListPolicy'));
  expect(screen.queryByText('クーポン')).toBeNull();
  await act(async () => NavigationHelper.goBack());
  expect(screen.getByText('クーポン')).toBeOnTheScreen();
});
