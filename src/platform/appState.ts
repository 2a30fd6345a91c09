import { AppState } from 'react-native';

/** Calls back each time the app returns to the front. Gives a function that ends it. */
export function addForegroundListener(listener: () => void): () => void {
  let state = AppState.currentState;
  const subscription = AppState.addEventListener('change', (next) => {
    const returned = state !== 'active' && next === 'active';
    state = next;
    if (returned) listener();
  });
  return () => subscription.remove();
}

/** Tells whether the app is in front each time that changes. Gives a function that ends it. */
export function addFrontListener(listener: (isInFront: boolean) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'));
  return () => subscription.remove();
}
