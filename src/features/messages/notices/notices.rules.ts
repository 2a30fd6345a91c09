import { markOf } from '@/data/util/badges';
import { isArray } from '@/data/util/lists';
import type { ReadMark } from '@/types/content';
import type { CouponNotice, NewsNotice, NotificationData } from '@/types/state';

export type Notice = CouponNotice & NewsNotice;

export const noticeTabs = ['CouponCampaignInformationTab', 'NotificationTab'] as const;
export type NoticeTab = (typeof noticeTabs)[number];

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
