import { isArray } from '@/data/util/lists';
import { NotificationType } from '@/resources/constants/messages';
import type { ReadMark } from '@/types/content';
import type { CouponNotice, NewsNotice, NotificationData } from '@/types/state';

const { BANNER, COUPON, NEW, REVIEW } = NotificationType;

export type Notice = CouponNotice & NewsNotice;

export const noticeTabs = ['CouponCampaignInformationTab', 'NotificationTab'] as const;
export type NoticeTab = (typeof noticeTabs)[number];

/** What a notice is, for its read mark. */
export function markOf({ Coupon, Banner, News, PushNotificationHistory }: Notice): ReadMark {
  if (Coupon) return { id: Coupon.id ?? '', type: COUPON };
  if (Banner) return { id: Banner.id ?? '', type: BANNER };
  if (News) return { id: News.id ?? '', type: NEW };
  return { id: PushNotificationHistory?.id ?? '', type: REVIEW };
}

/** Everything in a tab, read or not. Where there are no coupons, their tab stands for the other one. */
export function marksOfTab(
  tab: NoticeTab,
  { coupons, notifications }: NotificationData,
): ReadMark[] {
  if (tab === 'CouponCampaignInformationTab') {
    if (!coupons) return [];
    if (isArray(coupons)) return coupons.map(markOf);
  }
  return (notifications ?? []).map(markOf);
}

/** On this page of the web site a customer changes their points, so it has to know who they are. */
export function isPointsPage(address: string): boolean {
  try {
    return new URL(address).pathname.includes('usr/customers/confirm_change_point');
  } catch {
    return false;
  }
}
