import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { pressOn } from '@/testing/hands';
import type { ScreenProps } from '@/types/routes';
import type { ShopImage } from '@/types/shop';

import { ListImage } from './ListImage';
import { ShowImageBooking } from './ShowImageBooking';

const dataDetailImage = Array.from({ length: 7 }, (_, index) => ({
  shop_no: '1301',
  image: `${index}.jpg`,
  caption: `${index + 1}枚目`,
  status: '0',
}));

test.each([
  ['the grid', ListImage],
  ['the grid beside a booking', ShowImageBooking],
])('a photo of %s opens at its place', async (_, Screen) => {
  const show = (params: Partial<{ dataDetailImage: ShopImage[] }>) =>
    render(
      <Provider store={store}>
        <Screen {...({ route: { key: 'a', name: 'a', params } } as ScreenProps<typeof params>)} />
      </Provider>,
    );
  await show({ dataDetailImage });
  await pressOn(screen.getByLabelText('写真 7'));
  screen.getByText('7 / 7');
  await pressOn(screen.getByLabelText('閉じる'));
  expect(screen.queryByText('7 / 7')).toBeNull();
  // Opened without photos.
  await screen.unmount();
  await show({});
  expect(screen.queryByLabelText(/写真/)).toBeNull();
});
