import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { EndlessPages } from './EndlessPages';
import { useEndlessPages } from './useEndlessPages';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const WIDTH = 390;
const photos = ['a', 'b', 'c', 'd', 'e', 'f', 'g'];

function Photos() {
  const pages = useEndlessPages(photos.length, WIDTH, false);
  return (
    <EndlessPages
      items={photos}
      pages={pages}
      width={WIDTH}
      height={200}
      renderPage={(photo) => <Text>{photo}</Text>}
    />
  );
}

test('several swipes without a rest lead past photos, not past empty pages', async () => {
  await render(<Photos />);
  for (let x = WIDTH; x <= 5 * WIDTH; x += WIDTH / 2) {
    await fireEvent.scroll(screen.root!, { nativeEvent: { contentOffset: { x, y: 0 } } });
    const inSight = photos[Math.round(x / WIDTH) - 1];
    expect(screen.getAllByText(inSight, { includeHiddenElements: true })).not.toEqual([]);
  }
});
