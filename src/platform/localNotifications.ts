import { AppState } from 'react-native';

import type { PushMessage } from './push';

const CHANNEL = 'Tovaku';

export interface TappedNotification {
  /** The id of the message that was shown. */
  id: string;
  data: Record<string, string>;
  /** The app was in front when the notification was tapped. */
  inForeground: boolean;
}

let prepared: Promise<typeof import('expo-notifications')> | undefined;

async function prepare() {
  const notifications = await import('expo-notifications');
  notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: true,
      shouldSetBadge: false,
    }),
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
      const subscription = notifications.addNotificationResponseReceivedListener(
        ({ notification }) => {
          const { content, trigger } = notification.request;
          // Messages shown by the push service report their taps there.
          if (trigger && 'type' in trigger && trigger.type === 'push') return;
          const data = (content.data ?? {}) as Record<string, string>;
          listener({ id: data.id, data, inForeground: AppState.currentState === 'active' });
        },
      );
      remove = () => subscription.remove();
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
