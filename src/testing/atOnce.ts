import { act } from '@testing-library/react-native';

/** Does something in no time, however slow the machine is; then the given milliseconds pass. */
export async function atOnce(action: () => Promise<unknown>, pause: number) {
  jest.useFakeTimers();
  try {
    await action();
    await act(() => jest.advanceTimersByTimeAsync(pause));
  } finally {
    jest.useRealTimers();
  }
}
