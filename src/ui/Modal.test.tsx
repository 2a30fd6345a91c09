import { render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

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
