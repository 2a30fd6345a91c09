import type * as Phone from './analytics';

interface SentEvent {
  name: string;
  params: Phone.EventParams;
}

const KEPT = 200;

/** The newest events of this page, for trying things out and for tests. */
export const sentEvents: SentEvent[] = [];

export const sendEvent: typeof Phone.sendEvent = async (name, params) => {
  sentEvents.push({ name, params });
  if (sentEvents.length > KEPT) sentEvents.shift();
};
