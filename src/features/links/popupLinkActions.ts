import { AnalyticsName } from '@/resources/analyticsName';
import { SchemeURLType } from '@/resources/constants/links';

import * as places from './destinations';
import * as actions from './linkActions';
import { actionFor, readContext, type LinkActions, type LinkContext } from './linkContext';

/** The map opens once the search tab is there. */
const TAB_OPENS_IN = 200;

function mapAction(context: LinkContext): unknown {
  const shopNo = actions.logMap(context);
  if (shopNo) return actions.openShop(shopNo, context.customer_id);
  const tab = places.searchTab();
  places.openTab(tab);
  return setTimeout(
    () => places.openTab(tab, ['SearchMapScreen'], { showFilter: true }),
    TAB_OPENS_IN,
  );
}

function topAction(context: LinkContext): void {
  actions.logCampaign(AnalyticsName.DeepLink.TopState, context);
  places.openReserveTab();
}

const byState: LinkActions = {
  [SchemeURLType.HOME]: actions.homeAction,
  [SchemeURLType.MYPAGE]: actions.myPageAction,
  [SchemeURLType.COUPONS]: actions.couponAction,
  [SchemeURLType.COUPON_ADD]: actions.couponAction,
  [SchemeURLType.HISTORY]: actions.historyPointAction,
  [SchemeURLType.ORDERS]: actions.orderAction,
  [SchemeURLType.INFO]: actions.infoAction,
  [SchemeURLType.MAP]: mapAction,
  [SchemeURLType.CAMPAIGN_LIST]: actions.campaintAction,
  [SchemeURLType.FAVORITE]: actions.favoriteAction,
  [SchemeURLType.CUSTOMER_INFO]: actions.customerInfoAction,
  [SchemeURLType.PURCHASE]: actions.purchaseAction,
  [SchemeURLType.COMPLETE_BOOKING]: (context) => actions.bookingCompleteAction(context),
  [SchemeURLType.TOP]: topAction,
  [SchemeURLType.SERVICE_TICKETS]: (context) => actions.serviceTicketAction(context),
  [SchemeURLType.COMBO_TICKET]: actions.comboTicketsAction,
  [SchemeURLType.GAME_BINGO]: actions.openBingoGameAction,
};

const defaultAction = (context: LinkContext) =>
  context.shop_id ? mapAction(context) : actions.searchAction(context);

/** Follows the app link of a campaign popup. One that can't be read leads nowhere. */
export function openPopupLink(link: string): void {
  const query = link.split('?')[1];
  if (query === undefined) return;
  let context: LinkContext;
  try {
    context = readContext(query);
  } catch {
    return;
  }
  (actionFor(byState, context.state) ?? defaultAction)(context);
}
