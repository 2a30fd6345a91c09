import { act } from '@testing-library/react-native';

/** In here time only passes when told to, however slow the machine is. */
export async function inOwnTime(action: (pass: (ms: number) => Promise<void>) => Promise<void>) {
  jest.useFakeTimers();
  try {
    await action((ms) => act(async () => void (await jest.advanceTimersByTimeAsync(ms))));
  } finally {
    jest.useRealTimers();
  }
}
