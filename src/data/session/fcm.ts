import { dispatch, getState } from '@/data/access';
import { ports } from '@/data/ports';
import { updateTokenFCM } from '@/data/store/actions/search';
import { getNotificationDataAction } from '@/data/store/actions/stack';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import {
  addTapListener,
  areNotificationsAllowed,
  askForNotifications,
  removeAllNotifications,
  setBadge,
  showNotification,
} from '@/platform/localNotifications';
import {
  addMessageListener,
  addOpenedListener,
  addTokenListener,
  getLaunchMessage,
  getPushToken,
  subscribeToTopic,
  unsubscribeFromTopic,
  type PushMessage,
} from '@/platform/push';
import { AnalyticsName } from '@/resources/analyticsName';
import type { Id } from '@/types/base';

type TokenCallback = (token: string | null) => void;

const { pushNotificationOpen, pushNotificationReceive } = AnalyticsName.PushNotification;
const nothing = () => undefined;

/** After a logout the new home screen registers before the old one has gone. */
let registrations = 0;
/** The push service has given a token since the first of them. */
let isReceiving = false;
let removeTokenListener: () => void = nothing;
let removeReceivers: () => void = nothing;
/** The service hands out the message that has started the app again and again. */
const routed = new Set<string>();

function logMessage(event: string, id: Id | undefined, data: PushMessage['data']): void {
  logEvent(event, { id, customer_id: getCustomerID(getState().auth), category: data?.type });
}

function openMessage(message: PushMessage, id = message.data?.push_notification_id): void {
  if (message.messageId) {
    if (routed.has(message.messageId)) return;
    routed.add(message.messageId);
  }
  logMessage(pushNotificationOpen, id, message.data);
  ports.messageOpened?.(message);
}

function receive(message: PushMessage): void {
  logMessage(pushNotificationReceive, message.data?.push_notification_id, message.data);
  showNotification(message).catch(nothing);
  dispatch(getNotificationDataAction());
}

function registerReceiver(): void {
  isReceiving = true;
  Fcm.subscribeToTopic('all');
  Fcm.subscribeToTopic('android');
  removeReceivers();
  const removals = [
    addTapListener(({ id, data }) => openMessage({ messageId: id, data }, id)),
    addMessageListener(receive),
    addOpenedListener((message) => openMessage(message)),
  ];
  removeReceivers = () => removals.forEach((remove) => remove());
  getLaunchMessage()
    .then((message) => message && openMessage(message))
    .catch(nothing);
}

async function listen(callback?: TokenCallback): Promise<void> {
  const take = (token: string) => {
    // The server doesn't know a new one yet.
    if (token && token !== getState().search.tokenFCM) RuntimeFlags.isRegisterDeviceId = true;
    if (token) dispatch(updateTokenFCM(token));
    callback?.(token || null);
    if (token && registrations > 0) registerReceiver();
  };
  if (registrations > 0) {
    // Without a connection the first read fails, and the token comes later.
    removeTokenListener();
    removeTokenListener = addTokenListener(take);
  }
  take(await getPushToken());
}

/** Push messages, the badge on the app's icon and analytics. No failure here disturbs anybody. */
export const Fcm = {
  logEvent,

  /** Asks for permission and listens to messages until `unRegisterToken`. */
  async registerToken(callback?: TokenCallback): Promise<void> {
    registrations += 1;
    try {
      if ((await areNotificationsAllowed()) || (await askForNotifications()))
        await listen(callback);
      else callback?.(null);
    } catch {
      callback?.(null);
    }
  },

  /** For each return to the app: notifications may have been allowed since. Asks nobody. */
  async catchUp(): Promise<void> {
    if (registrations === 0 || isReceiving) return;
    if (await areNotificationsAllowed().catch(() => false)) await listen().catch(nothing);
  },

  unRegisterToken(): void {
    registrations = Math.max(0, registrations - 1);
    if (registrations > 0) return;
    isReceiving = false;
    removeTokenListener();
    removeReceivers();
  },

  subscribeToTopic(topic: string): void {
    subscribeToTopic(topic).catch(nothing);
  },

  unsubscribeFromTopic(topic: string): void {
    unsubscribeFromTopic(topic).catch(nothing);
  },

  setBadgeCount(count: number): void {
    setBadge(count).catch(nothing);
  },

  /** A tapped message that can't be followed now waits in the system's list for another tap. */
  showAgain(message: PushMessage): void {
    if (message.messageId) routed.delete(message.messageId);
    showNotification(message).catch(nothing);
  },

  removeAllDelivered(): void {
    removeAllNotifications().catch(nothing);
  },
};
