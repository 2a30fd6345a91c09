import { setBadge } from '@/platform/localNotifications';
import { NotificationType } from '@/resources/constants/messages';
import type { Flag } from '@/types/base';
import type { ChatChannel, NotificationData } from '@/types/state';

import { isTrue } from './compare';

/** A notice is one of two records, and unread until its record says that it was seen. */
const isUnread = (one: { read_status?: Flag } | undefined, other: typeof one) =>
  Number(one?.read_status || other?.read_status) !== NotificationType.WATCHED;

const countUnread = ({ coupons = [], notifications = [] }: NotificationData) => ({
  couponsBadge: coupons.filter(({ Coupon, Banner }) => isUnread(Coupon, Banner)).length,
  notificationsBadge: notifications.filter(({ NewsCustomerStatus, PushNotificationHistory }) =>
    isUnread(NewsCustomerStatus, PushNotificationHistory),
  ).length,
});

/** Drawn with every screen, so a damaged list only costs its number. */
export function getBadgeNotification(data: NotificationData | null | undefined) {
  let counts = { couponsBadge: 0, notificationsBadge: 0 };
  try {
    counts = countUnread(data ?? {});
  } catch {
    // As with an entry that is no record.
  }
  return { ...counts, totalBadge: counts.couponsBadge + counts.notificationsBadge };
}

export const getBadgeChat = (channels: readonly ChatChannel[] = []): number =>
  channels.filter((channel) => isTrue(channel.is_new_message)).length;

/** Writes the number of everything unread on the app's icon. */
export function getBadgeNotificationAndChat(
  channels: readonly ChatChannel[],
  data: NotificationData,
): void {
  // Some launchers have no badges.
  setBadge(getBadgeNotification(data).totalBadge + getBadgeChat(channels)).catch(() => undefined);
}
