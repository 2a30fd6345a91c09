import { Environment } from '@/resources/environment';

import { followClock } from './clock';
import type { PushMessage } from './push';
import type * as Phone from './standIn';

type StandInEvent =
  | { type: 'clock'; now: number }
  | { type: 'push'; message: PushMessage }
  | { type: 'link'; url: string };

const listeners = new Set<(event: StandInEvent) => void>();
let events: EventSource | undefined;

export function addStandInListener(listener: (event: StandInEvent) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function receive(event: StandInEvent): void {
  for (const listener of [...listeners]) listener(event);
  if (event.type === 'clock') followClock(event.now);
}

export const followStandIn: typeof Phone.followStandIn = () => {
  if (!Environment.isOnStandIn || events) return;
  events = new EventSource(`${Environment.API_HOST}/__/events`);
  events.onmessage = ({ data }) => receive(JSON.parse(data));
};
