import { fireEvent, render, screen } from '@testing-library/react-native';

import { Images } from '@/resources/images';

import { ImageView } from './ImageView';

const picture = () => screen.getByLabelText('photo');
const address = () => JSON.stringify(picture().props.source);

test('a failed picture leaves its fallback when another address comes', async () => {
  const onLoadDone = jest.fn();
  const draw = (uri: string | null) => (
    <ImageView
      accessibilityLabel="photo"
      source={{ uri }}
      imageDefault={{ uri: 'fallback.png' }}
      onLoadDone={onLoadDone}
    />
  );
  const { rerender } = await render(draw('gone.png'));
  expect(address()).toContain('gone.png');
  await fireEvent(picture(), 'error', { nativeEvent: { error: '404' } });
  expect(address()).toContain('fallback.png');
  expect(onLoadDone).toHaveBeenCalledTimes(1);

  await rerender(draw('next.png'));
  expect(address()).toContain('next.png');
  // Without an address the fallback is all there is to wait for.
  await rerender(draw(null));
  expect(address()).toContain('fallback.png');
  await fireEvent(picture(), 'load', { nativeEvent: { source: {} } });
  expect(address()).toContain('fallback.png');
  expect(onLoadDone).toHaveBeenCalledTimes(2);
});

test('only a picture that has to be fetched has a tint before it', async () => {
  await render(<ImageView source={Images.APP_LOGO} />);
  expect(screen.queryByTestId('tint')).toBeNull();
  await render(<ImageView source={{ uri: 'a.png' }} />);
  expect(screen.getByTestId('tint')).toBeOnTheScreen();
});

test('a picture with an unencrypted address is asked for as phones can show it', async () => {
  await render(
    <ImageView accessibilityLabel="photo" source={{ uri: 'http://news.example/a.png' }} />,
  );
  expect(address()).toContain('https://news.example/a.png');
});
