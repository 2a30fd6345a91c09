import { setBadge } from '@/platform/localNotifications';
import type { ReadMark } from '@/types/content';
import type { ChatChannel, CouponNotice, NewsNotice, NotificationData } from '@/types/state';

import { isTrue } from './compare';

const WATCHED = 1;

type Notice = CouponNotice & NewsNotice;

/** The kinds of notices by the record that each has; `mark` is its name for the server. */
const kinds = {
  Coupon: { mark: '2', status: 'Coupon' },
  Banner: { mark: '1', status: 'Banner' },
  News: { mark: '3', status: 'NewsCustomerStatus' },
  PushNotificationHistory: { mark: '4', status: 'PushNotificationHistory' },
} as const satisfies Record<Exclude<keyof Notice, 'PosRewardItem' | 'NewsCustomerStatus'>, object>;

const kindOf = (notice: Notice) =>
  (Object.keys(kinds) as (keyof typeof kinds)[]).find((kind) => notice[kind]) ??
  'PushNotificationHistory';

/** What a notice is, for its read mark. */
export function markOf(notice: Notice): ReadMark {
  const kind = kindOf(notice);
  return { id: notice[kind]?.id ?? '', type: kinds[kind].mark };
}

/** Until its own record says that it was seen. */
export function isUnread(notice: Notice): boolean {
  const records = Object.values(kinds).map(({ status }) => notice[status]);
  return Number(records.find((record) => record?.read_status)?.read_status) !== WATCHED;
}

export function asRead<One extends Notice>(notice: One): One {
  const { status } = kinds[kindOf(notice)];
  return { ...notice, [status]: { ...notice[status], read_status: WATCHED } };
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
