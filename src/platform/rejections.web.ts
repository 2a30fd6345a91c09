import type { RejectionTracker } from './rejections';

export function trackRejections({ onUnhandled, onHandled }: RejectionTracker) {
  const ids = new WeakMap<Promise<unknown>, number>();
  let last = 0;
  window.addEventListener('unhandledrejection', (event) => {
    ids.set(event.promise, ++last);
    onUnhandled(last, event.reason);
    event.preventDefault();
  });
  window.addEventListener('rejectionhandled', (event) => {
    onHandled(ids.get(event.promise) ?? 0);
  });
}
