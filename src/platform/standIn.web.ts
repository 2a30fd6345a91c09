import { Environment } from '@/resources/environment';
import { shiftClock } from './clock';
import type { PushMessage } from './push';
import type * as Phone from './standIn';

type StandInEvent =
  | { type: 'clock'; shift: number }
  | { type: 'push'; message: PushMessage }
  | { type: 'link'; url: string };

/** A deployment names its API; without one the app runs on the stand-in backend. */
export const isOnStandIn = !process.env.EXPO_PUBLIC_API_HOST;

const listeners = new Set<(event: StandInEvent) => void>();
let shift = Number(process.env.EXPO_PUBLIC_CLOCK_SHIFT) || 0;
let events: EventSource | undefined;

export function addStandInListener(listener: (event: StandInEvent) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function receive(event: StandInEvent): void {
  for (const listener of [...listeners]) listener(event);
  if (event.type === 'clock' && event.shift !== shift) {
    const change = event.shift - shift;
    shift = event.shift;
    shiftClock(change);
  }
}

export const followStandIn: typeof Phone.followStandIn = () => {
  if (!isOnStandIn || events) return;
  events = new EventSource(`${Environment.API_HOST}/__/events`);
  events.onmessage = ({ data }) => receive(JSON.parse(data));
};
