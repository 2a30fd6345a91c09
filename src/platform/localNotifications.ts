import type { NotificationRequest, NotificationResponse } from 'expo-notifications';

import type { PushMessage } from './push';

const CHANNEL = 'Tovaku';

/** For messages that came while the app was in front: the push service handles the others. */
export interface TappedNotification {
  /** The id of the message that was shown. */
  id: string;
  data: Record<string, string>;
}

/** The push service hands its messages out itself, and reports the taps on those it has shown. */
const isOfPushService = ({ trigger }: NotificationRequest) =>
  trigger != null && 'type' in trigger && trigger.type === 'push';

let prepared: Promise<typeof import('expo-notifications')> | undefined;

async function prepare() {
  const notifications = await import('expo-notifications');
  notifications.setNotificationHandler({
    handleNotification: async ({ request }) => {
      const isShown = !isOfPushService(request);
      return {
        shouldShowBanner: isShown,
        shouldShowList: isShown,
        shouldPlaySound: isShown,
        shouldSetBadge: false,
      };
    },
  });
  // Android asks for permission only once there is a channel.
  await notifications.setNotificationChannelAsync(CHANNEL, {
    name: CHANNEL,
    description: CHANNEL,
    importance: notifications.AndroidImportance.HIGH,
    sound: 'default',
    enableVibrate: true,
  });
  return notifications;
}

/** Loaded and set up on first use. */
function connect() {
  prepared ??= prepare();
  return prepared;
}

export async function areNotificationsAllowed(): Promise<boolean> {
  return (await (await connect()).getPermissionsAsync()).granted;
}

export async function askForNotifications(): Promise<boolean> {
  const notifications = await connect();
  const answer = await notifications.requestPermissionsAsync({
    ios: { allowAlert: true, allowBadge: true, allowSound: true },
  });
  return answer.granted;
}

export async function showNotification(message: PushMessage): Promise<void> {
  const notifications = await connect();
  const id = message.messageId ?? '';
  await notifications.scheduleNotificationAsync({
    content: {
      title: message.notification?.title,
      body: message.notification?.body,
      data: { ...message.data, id },
      sound: 'default',
      color: '#FBC422',
      vibrate: [0, 500],
      priority: notifications.AndroidNotificationPriority.HIGH,
    },
    trigger: { channelId: CHANNEL },
  });
}

export function addTapListener(listener: (tapped: TappedNotification) => void): () => void {
  let remove: (() => void) | undefined;
  let ended = false;
  connect()
    .then((notifications) => {
      if (ended) return;
      const take = ({ notification: { request } }: NotificationResponse) => {
        notifications.clearLastNotificationResponse();
        if (isOfPushService(request)) return;
        const data = (request.content.data ?? {}) as Record<string, string>;
        listener({ id: data.id, data });
      };
      const subscription = notifications.addNotificationResponseReceivedListener(take);
      remove = () => subscription.remove();
      // A tap that has started the app came before anybody listened.
      const first = notifications.getLastNotificationResponse();
      if (first) take(first);
    })
    .catch(() => undefined);
  return () => {
    ended = true;
    remove?.();
  };
}

export async function removeAllNotifications(): Promise<void> {
  await (await connect()).dismissAllNotificationsAsync();
}

/** The number on the app's icon. */
export async function setBadge(count: number): Promise<void> {
  await (await connect()).setBadgeCountAsync(count);
}
