export interface RejectionTracker {
  onUnhandled(id: number, error: unknown): void;
  onHandled(id: number): void;
}

interface Hermes {
  enablePromiseRejectionTracker?(options: RejectionTracker & { allRejections: boolean }): void;
}

/** Watches for promises that fail with nobody listening. */
export function trackRejections(tracker: RejectionTracker) {
  const hermes = (globalThis as { HermesInternal?: Hermes }).HermesInternal;
  hermes?.enablePromiseRejectionTracker?.({ allRejections: true, ...tracker });
}
