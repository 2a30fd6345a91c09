/*
 * Drives the wheel pickers through simulated scroll, press and accessibility events, and checks
 * what they report and where they ask the list to scroll. Nothing really scrolls here: `scrollTo`
 * is replaced by a spy, so a test feeds in each resting offset itself through `rest`. Timers are
 * fake in each test, so delayed moves and deferred callbacks run only when a test advances the
 * clock. The last test leaves the components out and exercises the browser's rest detection as a
 * bare hook.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { ScrollView } from 'react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import * as metrics from '@/resources/metrics';
import { pressOn } from '@/testing/hands';

import { BirthMonthField } from '../BirthMonthField';
import { MultiPickerComponent } from './MultiPickerComponent';
import { PickerComponent } from './PickerComponent';
import type { WheelHandle } from './WheelColumn';

/**
 * Must equal the row height the wheels use, since offsets and expected `scrollTo` targets are both
 * multiples of it.
 */
const ROW = 50;
const items = ['A', 'B', 'C'].map((label) => ({ value: label, label }));
const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo').mockReturnValue();
const isIOS = jest.spyOn(metrics, 'isIOS').mockReturnValue(false);
// `mockClear` drops only recorded calls, while a return value set by one test would last into the
// next, so Android is set again here.
beforeEach(() => {
  scrollTo.mockClear();
  isIOS.mockReturnValue(false);
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

/**
 * `row` may be fractional, to stop between rows: 1.9 gives an offset of 95. `index` picks among
 * wheels that share a test ID.
 */
const rest = (wheel: string, row: number, index = 0) =>
  fireEvent(screen.getAllByTestId(wheel)[index], 'momentumScrollEnd', {
    nativeEvent: { contentOffset: { x: 0, y: row * ROW } },
  });
const draw = (element: React.ReactElement) => render(<Provider store={store}>{element}</Provider>);
const indexes = (report: jest.Mock) => report.mock.calls.map(([{ index }]) => index);

test('one wheel reports changes only; its first row is new on Android', async () => {
  const report = jest.fn();
  await draw(
    <PickerComponent label="都道府県" data={items} activeItem={report} height={7 * ROW} />,
  );
  // The first 0 is news, the second is a repeat, 1.9 rounds to row 2, the exact 2 repeats it, and
  // the final 0 is a change again.
  for (const row of [0, 0, 1.9, 2, 0]) await rest('wheel', row);
  expect(indexes(report)).toEqual([0, 2, 0]);
  expect(report.mock.calls[1][0].item).toBe(items[2]);

  report.mockClear();
  isIOS.mockReturnValue(true);
  await draw(
    <PickerComponent label="都道府県" data={items} activeItem={report} height={7 * ROW} />,
  );
  await rest('wheel', 0);
  expect(report).not.toHaveBeenCalled();
});

test('a choice taken while the wheel turns is the one it comes to rest on', async () => {
  const report = jest.fn();
  // The expectation sits inside the callback to prove the order: row 2 must already be reported
  // when the choice is taken.
  const take = jest.fn(() => expect(indexes(report)).toEqual([2]));
  await draw(
    <PickerComponent label="都道府県" data={items} activeItem={report} height={7 * ROW} />,
  );
  // A scroll event without a momentum end leaves the wheel turning, so the callback below has to
  // wait.
  await fireEvent(screen.getByTestId('wheel'), 'scroll', {
    nativeEvent: { contentOffset: { x: 0, y: ROW } },
  });
  PickerComponent.whenStill(take);
  expect(take).not.toHaveBeenCalled();
  await rest('wheel', 2);
  jest.runOnlyPendingTimers();
  expect(take).toHaveBeenCalledTimes(1);
  // With the wheel at rest the callback runs at once, with no timer needed.
  PickerComponent.whenStill(take);
  expect(take).toHaveBeenCalledTimes(2);
});

test('positions count the blank rows, and the wheel moves after a moment', async () => {
  await draw(
    <PickerComponent label="都道府県" data={items} activeItem={jest.fn()} height={7 * ROW} />,
  );
  const moved = async (position: number) => {
    scrollTo.mockClear();
    PickerComponent.scrollToIndex(position);
    expect(scrollTo).not.toHaveBeenCalled();
    await act(async () => jest.advanceTimersByTime(300));
    return scrollTo.mock.calls.map(([target]) => (target as { y: number }).y);
  };
  // Seven visible rows put three blank ones above the first item, so position 3 is item 0 at
  // offset 0 and position 5 is item 2 at 100. Positions 2 and 6 fall on blanks and move nothing.
  expect(await moved(2)).toEqual([]);
  expect(await moved(3)).toEqual([0]);
  expect(await moved(5)).toEqual([2 * ROW]);
  expect(await moved(6)).toEqual([]);
});

test('two wheels report apart, always when they rest on the first row', async () => {
  const left = jest.fn();
  const right = jest.fn();
  await draw(
    <MultiPickerComponent
      dataLeft={items}
      dataRight={[]}
      activeLeftItem={left}
      activeRightItem={right}
      height={7 * ROW}
    />,
  );
  // The second 1 is a repeat and row 5 lies past the three items, so neither is reported.
  for (const row of [0, 1, 1, 5, 0]) await rest('wheel-left', row);
  expect(indexes(left)).toEqual([0, 1, 0]);
  await rest('wheel-right', 0);
  expect(right).toHaveBeenCalledWith({ index: 0, item: undefined });

  left.mockClear();
  await pressOn(screen.getByText('B'));
  expect(indexes(left)).toEqual([1]);
  // On iOS the press alone reports nothing, so the list still holds only the earlier B.
  isIOS.mockReturnValue(true);
  await pressOn(screen.getByText('C'));
  expect(indexes(left)).toEqual([1]);
});

test('an entry that a jump has left is news again', async () => {
  const report = jest.fn();
  const handle = createRef<WheelHandle>();
  await draw(
    <MultiPickerComponent
      refFlatListLeft={handle}
      dataLeft={items}
      dataRight={[]}
      activeLeftItem={report}
      activeRightItem={jest.fn()}
      height={7 * ROW}
    />,
  );
  await rest('wheel-left', 2);
  // The jump to row 1 makes row 2 count as a change again; without it the second rest there would
  // be a repeat.
  await act(async () => handle.current?.scrollToIndex({ index: 1, animated: false }));
  await rest('wheel-left', 2);
  expect(indexes(report)).toEqual([2, 2]);
  await act(async () => handle.current?.scrollToIndex({ index: 1, animated: false }));
  const wheel = screen.getByRole('adjustable', { name: '日付' });
  expect(wheel).toHaveAccessibilityValue({ text: 'B' });

  scrollTo.mockClear();
  const swipe = (actionName: string) =>
    fireEvent(wheel, 'accessibilityAction', { nativeEvent: { actionName } });
  await swipe('increment');
  expect(scrollTo).toHaveBeenCalledWith({ y: 2 * ROW, animated: true });
  // Read out, and left by the next swipe, before the wheel has turned.
  expect(wheel).toHaveAccessibilityValue({ text: 'C' });
  // Counted from C, one step back is row 1; counted from the B still in front it would be row 0.
  await swipe('decrement');
  expect(scrollTo).toHaveBeenLastCalledWith({ y: ROW, animated: true });
});

test('a tap and a handle move their own wheel, not the one drawn last', async () => {
  const first = createRef<WheelHandle>();
  const wheel = (ref?: typeof first) => (
    <MultiPickerComponent
      refFlatListLeft={ref}
      dataLeft={items}
      dataRight={items}
      activeLeftItem={jest.fn()}
      activeRightItem={jest.fn()}
      height={7 * ROW}
    />
  );
  await draw(
    <>
      {wheel(first)}
      {wheel()}
    </>,
  );
  // The `this` of the latest `scrollTo` call, which identifies the scroll view that was moved.
  const moving = () => scrollTo.mock.contexts.at(-1);
  first.current?.scrollToIndex({ index: 1 });
  const own = moving();
  MultiPickerComponent.scrollToIndex(4);
  expect(moving()).not.toBe(own);
  await pressOn(screen.getAllByText('B')[0]);
  expect(moving()).toBe(own);
});

test('without a year of birth there is no month', async () => {
  const onChange = jest.fn();
  await draw(<BirthMonthField year={1985} month={3} onChange={onChange} />);
  await pressOn(screen.getByRole('button', { name: '生まれた年 1985' }));
  // Row 0 of the year wheel is the blank entry, and choosing it also discards month 3.
  await rest('wheel', 0);
  expect(onChange).toHaveBeenCalledWith({ year: '----', month: '--' });
});

test('in the browser a jump to the row in front does not swallow the next choice', async () => {
  // The `.web` file is named outright, so the browser version is loaded whatever platform the
  // tests resolve to.
  const { useRest } = jest.requireActual<typeof import('./useRest.web')>('./useRest.web');
  const onRest = jest.fn();
  const { result } = await renderHook(() => useRest(onRest, ROW));
  const scroll = (y: number) => {
    result.current.props.onScroll({ nativeEvent: { contentOffset: { x: 0, y } } } as never);
    jest.advanceTimersByTime(1000);
  };
  result.current.jump();
  scroll(2 * ROW);
  // No scroll follows this jump, so its suppression must lapse within the second; otherwise the
  // move to `ROW` would be swallowed as the one to `2 * ROW` was.
  result.current.jump();
  jest.advanceTimersByTime(1000);
  scroll(ROW);
  expect(onRest.mock.calls).toEqual([[ROW]]);

  // A row that is tapped before the wheel has come to rest.
  result.current.jump();
  // The choice overrides the pending jump, so offset 150 is reported, and only once.
  result.current.choose(3 * ROW);
  scroll(3 * ROW);
  // One that the wheel reaches by itself just before it is told to go there.
  result.current.choose(4 * ROW);
  // No scroll event arrives after this choice, so the passing time alone has to bring the report
  // of 200.
  jest.advanceTimersByTime(1000);
  expect(onRest.mock.calls).toEqual([[ROW], [3 * ROW], [4 * ROW]]);
});
