import { Environment } from '@/resources/environment';

import { now, shiftClock } from './clock';
import type { PushMessage } from './push';
import type * as Phone from './standIn';

type StandInEvent =
  | { type: 'clock'; now: number }
  | { type: 'push'; message: PushMessage }
  | { type: 'link'; url: string };

/** A deployment names its API; without one the app runs on the stand-in backend. */
export const isOnStandIn = !process.env.EXPO_PUBLIC_API_HOST;

const listeners = new Set<(event: StandInEvent) => void>();
let events: EventSource | undefined;

export function addStandInListener(listener: (event: StandInEvent) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Less than this is only the way from the server. */
const SAME_TIME = 2000;

function receive(event: StandInEvent): void {
  for (const listener of [...listeners]) listener(event);
  if (event.type !== 'clock') return;
  const difference = event.now - now().getTime();
  if (Math.abs(difference) > SAME_TIME) shiftClock(difference);
}

export const followStandIn: typeof Phone.followStandIn = () => {
  if (!isOnStandIn || events) return;
  events = new EventSource(`${Environment.API_HOST}/__/events`);
  events.onmessage = ({ data }) => receive(JSON.parse(data));
};
