import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { pressOn } from '@/testing/hands';

import { NavBar, type NavBarProps } from './NavBar';

const back = jest.spyOn(BackHandler, 'addEventListener');
const goBack = jest.spyOn(NavigationHelper, 'goBack').mockReturnValue();
beforeEach(() => [goBack, back].forEach((mock) => mock.mockClear()));

let handled: unknown;
const pressBackKey = () =>
  act(async () => {
    // The phone asks the newest listener first, until one has dealt with the press.
    handled = back.mock.calls.toReversed().some(([, listener]) => listener({} as never));
  });

const bar = (props: NavBarProps, isFocused = () => true) => (
  <NavigationContext.Provider value={{ isFocused } as never}>
    <NavBar {...props} />
  </NavigationContext.Provider>
);

test('link and key go back, then call back; an action of the screen replaces both', async () => {
  const onCallBack = jest.fn();
  const customBackAction = jest.fn();
  const draw = (props: NavBarProps) => <Provider store={store}>{bar(props)}</Provider>;

  const { rerender } = await render(draw({ leftItems: 'キャンセル', onCallBack }));
  await pressOn(screen.getByText('キャンセル'));
  await pressBackKey();
  expect([goBack.mock.calls.length, onCallBack.mock.calls.length]).toEqual([2, 2]);

  await rerender(draw({ onCallBack, customBackAction }));
  await pressOn(screen.getByText('戻る'));
  await pressBackKey();
  expect(customBackAction).toHaveBeenCalledTimes(2);
  expect([goBack.mock.calls.length, onCallBack.mock.calls.length]).toEqual([2, 2]);

  await rerender(draw({ hideBackButton: true }));
  expect(screen.queryByText('戻る')).toBeNull();
  await pressBackKey();
  expect(goBack).toHaveBeenCalledTimes(3);
  expect(handled).toBe(true);
});

test('the key belongs to the screen in front, whichever bar was drawn last', async () => {
  const below = jest.fn();
  const front = jest.fn();
  const draw = (isFrontOpen: boolean) => (
    <Provider store={store}>
      {bar({ customBackAction: () => front() })}
      {bar({ customBackAction: () => below() }, () => !isFrontOpen)}
    </Provider>
  );
  const { rerender } = await render(draw(true));
  await rerender(draw(true));
  await pressBackKey();
  expect(front).toHaveBeenCalledTimes(1);
  expect(below).not.toHaveBeenCalled();
});
