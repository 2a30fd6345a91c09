import { render, screen, waitFor } from '@testing-library/react-native';
import { Animated } from 'react-native';

import { Shifted } from './Shifted';

test('React knows where a jump of the list has left what moves with it', async () => {
  const offset = new Animated.Value(0, { useNativeDriver: true });
  await render(<Shifted testID="shifted" by={offset} translateY={Animated.multiply(offset, -1)} />);
  offset.setValue(70);
  await waitFor(() =>
    expect(screen.getByTestId('shifted')).toHaveStyle({ transform: [{ translateY: -70 }] }),
  );
});
