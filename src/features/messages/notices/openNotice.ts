import { dispatch, getState } from '@/data/access';
import { openTab, openWebPage } from '@/data/destinations';
import { maskAsReadNotifyItemAction } from '@/data/store/actions/stack';
import { isUnread, markOf } from '@/data/util/badges';
import { sameId } from '@/data/util/compare';
import { getAccessToken, getCustomerID } from '@/data/util/customer';
import { askFirst } from '@/data/util/popups';
import { openVisit } from '@/features/history/review';
import { openBannerLink } from '@/features/links/linkRouter';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { BannerItem } from '@/types/content';
import type { CouponNotice, NewsNotice } from '@/types/state';

import { isPointsPage } from './notices.rules';

/** Coupons and campaigns are marked by each press, also those of a guest. */
export function openCoupon(notice: CouponNotice): void {
  dispatch(maskAsReadNotifyItemAction(markOf(notice)));
  if (notice.Banner && !notice.Coupon) openBanner(notice, notice.Banner);
  else openTab('NotificationScreen', ['NotifiCoupon'], { item: notice });
}

function openBanner(notice: CouponNotice, { news_id, url }: BannerItem): void {
  if (news_id) {
    const { notifications = [] } = getState().stack.notificationData;
    const item = notifications.find(({ News }) => News && sameId(News.id, news_id));
    NavigationHelper.navigate('NotifiNewScreen', item ? { item } : { new_id: news_id });
  } else if (url) openBannerLink(url);
  else openTab('NotificationScreen', ['NotifiCampain'], { item: notice });
}

function markUnread(notice: NewsNotice): void {
  if (getCustomerID(getState().auth) && isUnread(notice)) {
    dispatch(maskAsReadNotifyItemAction(markOf(notice)));
  }
}

const WEB_PAGE = '2';

export function openNews(notice: NewsNotice): void {
  markUnread(notice);
  const { link_type, url1 } = notice.News ?? {};
  if (String(link_type) !== WEB_PAGE || !url1) {
    NavigationHelper.navigate('NotifiNewScreen', { item: notice });
    return;
  }
  const question = {
    title: t('popUpSmsScreen.openWebTitle'),
    message: t('popUpSmsScreen.content'),
    no: t('popUpSmsScreen.no'),
    yes: t('popUpSmsScreen.yes'),
    mustAnswer: true,
  };
  askFirst(question, () =>
    openWebPage(url1, isPointsPage(url1) ? getAccessToken(getState().auth) : undefined),
  );
}

export function openReviewRequest(notice: NewsNotice): Promise<void> {
  markUnread(notice);
  return openVisit(notice.PushNotificationHistory?.order_id);
}
