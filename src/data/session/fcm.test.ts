import { getState } from '@/data/access';
import { register } from '@/data/ports';
import '@/data/store/store';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { sendEvent } from '@/platform/analytics';
import * as notifications from '@/platform/localNotifications';
import * as push from '@/platform/push';
import { backend } from '@/testing/backend';

import { Fcm } from './fcm';

/** A push service whose messages the test sends. */
const mockListeners = { token: new Set(), message: new Set(), opened: new Set(), tap: new Set() };
type Kind = keyof typeof mockListeners;

jest.mock('@/platform/analytics', () => ({ sendEvent: jest.fn(async () => undefined) }));
jest.mock('@/platform/push', () => {
  const listen = (kind: Kind) => (listener: unknown) => {
    mockListeners[kind].add(listener);
    return () => mockListeners[kind].delete(listener);
  };
  return {
    getPushToken: jest.fn(),
    getLaunchMessage: jest.fn(async () => null),
    subscribeToTopic: jest.fn(async () => undefined),
    addTokenListener: listen('token'),
    addMessageListener: listen('message'),
    addOpenedListener: listen('opened'),
  };
});
jest.mock('@/platform/localNotifications', () => ({
  areNotificationsAllowed: jest.fn(async () => true),
  askForNotifications: jest.fn(async () => false),
  showNotification: jest.fn(async () => undefined),
  addTapListener: (listener: unknown) => {
    mockListeners.tap.add(listener);
    return () => mockListeners.tap.delete(listener);
  },
}));

const send = (kind: Kind, what: unknown) =>
  [...mockListeners[kind]].forEach((listener) => (listener as (sent: unknown) => void)(what));
const settled = () => new Promise((resolve) => setImmediate(resolve));

async function arrived(path: string) {
  for (let tries = 0; tries < 100; tries++) {
    if ((await backend.requests(path)).length > 0) return true;
  }
  return false;
}

const opened = jest.fn();
const message = (messageId: string) => ({
  messageId,
  data: { push_notification_id: 'p-1', type: 'visit_offer' },
});

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(push.getPushToken).mockResolvedValue('token-1');
  register({ messageOpened: opened });
});
afterEach(() => Fcm.unRegisterToken());

test('without permission nothing is listened to', async () => {
  jest.mocked(notifications.areNotificationsAllowed).mockResolvedValueOnce(false);
  const callback = jest.fn();
  await Fcm.registerToken(callback);
  expect(callback.mock.calls).toEqual([[null]]);
  expect(Object.values(mockListeners).map((set) => set.size)).toEqual([0, 0, 0, 0]);
  expect(push.subscribeToTopic).not.toHaveBeenCalled();
});

test('messages that were allowed in the settings meanwhile arrive, and the server hears of it', async () => {
  jest.mocked(notifications.areNotificationsAllowed).mockResolvedValueOnce(false);
  await Fcm.registerToken();
  RuntimeFlags.isRegisterDeviceId = false;
  await Fcm.catchUp();
  expect(mockListeners.message.size).toBe(1);
  expect(RuntimeFlags.isRegisterDeviceId).toBe(true);
  expect(notifications.askForNotifications).toHaveBeenCalledTimes(1);
});

test('a token that comes late starts the messages', async () => {
  jest.mocked(push.getPushToken).mockRejectedValueOnce(new Error('SERVICE_NOT_AVAILABLE'));
  const callback = jest.fn();
  await Fcm.registerToken(callback);
  expect(mockListeners.message.size).toBe(0);
  send('token', 'token-2');
  expect(callback.mock.calls).toEqual([[null], ['token-2']]);
  expect(getState().search.tokenFCM).toBe('token-2');
  expect(mockListeners.message.size).toBe(1);
  expect(jest.mocked(push.subscribeToTopic).mock.calls).toEqual([['all'], ['android']]);
});

test('a message in the foreground is shown, and routed when it is tapped', async () => {
  await Fcm.registerToken();
  send('message', message('m-1'));
  expect(notifications.showNotification).toHaveBeenCalledWith(message('m-1'));
  expect(await arrived('push_notification_histories.json')).toBe(true);

  send('tap', { id: 'm-1', data: message('m-1').data });
  expect(opened).toHaveBeenCalledTimes(1);
  // During a payment it can't be followed: it is shown again, for another tap.
  send('tap', { id: 'm-1', data: message('m-1').data });
  expect(opened).toHaveBeenCalledTimes(1);
  Fcm.showAgain(message('m-1'));
  send('tap', { id: 'm-1', data: message('m-1').data });
  expect(opened).toHaveBeenCalledTimes(2);
  const events = jest.mocked(sendEvent).mock.calls.filter(([name]) => name.startsWith('push'));
  expect(events).toEqual([
    ['push_notification_receive', expect.objectContaining({ id: 'p-1', category: 'visit_offer' })],
    ['push_notification_open', expect.objectContaining({ id: 'm-1', category: 'visit_offer' })],
    ['push_notification_open', expect.objectContaining({ id: 'm-1', category: 'visit_offer' })],
  ]);
});

test('the message that has started the app is routed once, whoever asks again', async () => {
  jest.mocked(push.getLaunchMessage).mockResolvedValue(message('launch'));
  await Fcm.registerToken();
  send('token', 'token-2');
  await settled();
  expect(opened).toHaveBeenCalledTimes(1);
});

test('a home screen that goes after the next one has come leaves its messages alone', async () => {
  await Fcm.registerToken();
  await Fcm.registerToken();
  Fcm.unRegisterToken();
  send('opened', message('m-2'));
  expect(opened).toHaveBeenCalledTimes(1);
  Fcm.unRegisterToken();
  send('opened', message('m-3'));
  expect(opened).toHaveBeenCalledTimes(1);
});
