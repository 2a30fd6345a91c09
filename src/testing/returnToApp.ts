import { act } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

/** The customer looks at another app, and comes back. */
export async function returnToApp() {
  const { calls, results } = jest.mocked(AppState.addEventListener).mock;
  const isListening = (index: number) =>
    jest.mocked(results[index].value.remove).mock.calls.length === 0;
  const listeners = calls.map(([, listener]) => listener).filter((_, index) => isListening(index));
  const turn = (state: AppStateStatus) =>
    act(async () => listeners.forEach((listener) => listener(state)));
  await turn('background');
  await turn('active');
}
