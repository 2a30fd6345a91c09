import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Reveal, REVEAL_TIME } from './Reveal';

test('what has opened is still the same, so that a press under way is not lost', async () => {
  jest.useFakeTimers();
  await render(
    <Reveal gap={20}>
      <Text>ご予約</Text>
    </Reveal>,
  );
  const card = screen.getByText('ご予約');
  const content = card.parent!;
  await fireEvent(content, 'layout', { nativeEvent: { layout: { height: 200 } } });
  expect(content).toHaveStyle({ position: 'absolute' });
  await act(async () => jest.advanceTimersByTime(2 * REVEAL_TIME));
  expect(content).not.toHaveStyle({ position: 'absolute' });
  expect(card).toBeOnTheScreen();
  jest.useRealTimers();
});
