import { act, fireEvent, screen } from '@testing-library/react-native';

/** Taps a second apart: no double tap, which a button would swallow. */
let second = 0;

/** Presses the label as soon as it is there, in the screen in front when several have it. */
export async function press(label: string | RegExp) {
  const found = await screen.findAllByText(label);
  await fireEvent.press(found.at(-1)!, { nativeEvent: { timestamp: (second += 1000) } });
}

/** Presses within one tick, before the button can show that it works. */
export async function pressTwice(label: string) {
  const found = await screen.findAllByText(label);
  let button = found.at(-1)!;
  while (!button.props.onClick) button = button.parent!;
  const { onClick } = button.props;
  await act(async () => {
    for (const timestamp of [(second += 1000), (second += 1000)]) {
      onClick({ nativeEvent: { timestamp } });
    }
  });
}

export async function type(label: string, text: string) {
  const found = await screen.findAllByLabelText(label);
  await fireEvent.changeText(found.at(-1)!, text);
}
