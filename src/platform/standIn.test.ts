import { now, setNow } from './clock';
import type * as Push from './push.web';
import type * as StandIn from './standIn.web';

it('follows clock and messages of the stand-in backend', () => {
  const sources: { onmessage?: (event: { data: string }) => void }[] = [];
  Object.assign(globalThis, {
    EventSource: function EventSource(this: object) {
      sources.push(this);
    },
  });
  // Only a build without settings of its own runs on the stand-in.
  delete process.env['EXPO_PUBLIC_API_HOST'];
  const { followStandIn } = jest.requireActual<typeof StandIn>('./standIn.web');
  const { addMessageListener } = jest.requireActual<typeof Push>('./push.web');
  const receive = (event: object) => sources[0].onmessage?.({ data: JSON.stringify(event) });

  const listener = jest.fn();
  const remove = addMessageListener(listener);
  followStandIn();
  followStandIn();
  expect(sources).toHaveLength(1);

  setNow('2027-01-06T10:00');
  // Each event tells the whole difference, the first one that at the start.
  for (const shift of [3600000, 3600000, 7200000]) receive({ type: 'clock', shift });
  expect(now()).toEqual(new Date('2027-01-06T12:00'));

  const message = { data: { type: 'visit_offer' } };
  receive({ type: 'push', message });
  remove();
  receive({ type: 'push', message });
  expect(listener.mock.calls).toEqual([[message]]);
});
