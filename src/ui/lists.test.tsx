import { FlashList } from '@shopify/flash-list';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

const List = ({ rows }: { rows: string[] }) => (
  <FlashList data={rows} renderItem={({ item }) => <Text>{item}</Text>} />
);

/** What the phone tells of the size of a row comes later than the row. */
function sizeTeller(row: string) {
  let cell = screen.getByText(row).parent;
  while (cell && !cell.props.onLayout) cell = cell.parent;
  return cell!.props.onLayout;
}

test('a list that has grown shorter outlives the size of a row that is gone', async () => {
  const { rerender } = await render(<List rows={['a', 'b', 'c']} />);
  const tell = sizeTeller('c');
  await rerender(<List rows={['a']} />);
  await act(async () => tell({ nativeEvent: { layout: { x: 0, y: 0, width: 390, height: 90 } } }));
  expect(screen.getByText('a')).toBeOnTheScreen();
});
