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

  setNow('2027-01-06T10:00:00.000');
  const tell = (time: string) => receive({ type: 'clock', now: new Date(time).getTime() });
  tell('2027-01-06T10:00:00.300');
  expect(now()).toEqual(new Date('2027-01-06T10:00:00.000'));
  tell('2027-01-06T23:30');
  expect(now()).toEqual(new Date('2027-01-06T23:30'));

  const message = { data: { type: 'visit_offer' } };
  receive({ type: 'push', message });
  remove();
  receive({ type: 'push', message });
  expect(listener.mock.calls).toEqual([[message]]);
});
