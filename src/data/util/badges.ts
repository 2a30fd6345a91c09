import { setBadge } from '@/platform/localNotifications';
import { NotificationType } from '@/resources/constants/messages';
import type { ChatChannel, CouponNotice, NewsNotice, NotificationData } from '@/types/state';

import { isTrue } from './compare';

/** Until its own record says that it was seen. */
export function isUnread(notice: CouponNotice & NewsNotice): boolean {
  const { Coupon, Banner, NewsCustomerStatus, PushNotificationHistory } = notice;
  const records = [Coupon, Banner, NewsCustomerStatus, PushNotificationHistory];
  const status = records.find((record) => record?.read_status)?.read_status;
  return Number(status) !== NotificationType.WATCHED;
}

const countUnread = ({ coupons = [], notifications = [] }: NotificationData) => ({
  couponsBadge: coupons.filter(isUnread).length,
  notificationsBadge: notifications.filter(isUnread).length,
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
