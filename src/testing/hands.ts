import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { scale } from '@/resources/metrics';

type Found = ReturnType<typeof screen.getByText>;

/** Taps a second apart: no double tap, which a button would swallow. */
let second = 0;
const tap = () => ({ nativeEvent: { timestamp: (second += 1000) } });

/** What a finger would reach there: a component that is given `onPress` may well ignore it. */
function listenerOf(found: Found, name = found.props.accessibilityLabel ?? found.type) {
  let target: Found | null = found;
  while (target && !target.props.onClick) target = target.parent;
  if (!target) throw new Error(`Nothing takes a press on ${name}`);
  return target;
}

/** Presses an element, for what has no text of its own. */
export const pressOn = (found: Found, event: Parameters<typeof fireEvent.press>[1] = tap()) =>
  fireEvent.press(listenerOf(found), event);

/** Presses the label as soon as it is there, in the screen in front when several have it. */
export async function press(label: string | RegExp) {
  const found = await screen.findAllByText(label);
  await fireEvent.press(listenerOf(found.at(-1)!, String(label)), tap());
}

/** Presses within one tick, before the button can show that it works. */
export async function pressTwice(label: string) {
  const found = await screen.findAllByText(label);
  const { onClick } = listenerOf(found.at(-1)!, label).props;
  await act(async () => {
    onClick(tap());
    onClick(tap());
  });
}

export async function type(label: string, text: string) {
  const found = await screen.findAllByLabelText(label);
  await fireEvent.changeText(found.at(-1)!, text);
}

/** Turns the wheel behind a box to a row, counted from the first. */
export async function turn(box: string | RegExp, row: number) {
  await pressOn(await screen.findByLabelText(box));
  await fireEvent((await screen.findAllByTestId('wheel')).at(-1)!, 'momentumScrollEnd', {
    nativeEvent: { contentOffset: { x: 0, y: row * scale(50) } },
  });
  await press('完了');
}

/** Waits until nothing on the screen is loading or being sent. */
export const idle = () => waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
