import { fireEvent, screen } from '@testing-library/react-native';

/** Taps a second apart: no double tap, which a button would swallow. */
let second = 0;

/** Presses the label, in the screen in front when several have it. */
export const press = (label: string) =>
  fireEvent.press(screen.getAllByText(label).at(-1)!, {
    nativeEvent: { timestamp: (second += 1000) },
  });

export const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getAllByLabelText(label).at(-1)!, text);
