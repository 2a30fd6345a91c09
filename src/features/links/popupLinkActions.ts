import * as places from '@/data/destinations';
import { AnalyticsName } from '@/resources/analyticsName';
import { SchemeURLType } from '@/resources/constants/links';

import { bookingCompleteAction } from './bookingLinks';
import * as actions from './linkActions';
import {
  actionFor,
  logCampaign,
  readContext,
  type LinkActions,
  type LinkContext,
} from './linkContext';
import { logMap, openShop } from './mapLinks';

/** The map opens once the search tab is there. */
const TAB_OPENS_IN = 200;

function mapAction(context: LinkContext): unknown {
  const shopNo = logMap(context);
  if (shopNo) return openShop(shopNo, context.customer_id);
  places.openSearch();
  return setTimeout(places.openSearchMap, TAB_OPENS_IN);
}

function topAction(context: LinkContext): void {
  logCampaign(AnalyticsName.DeepLink.TopState, context);
  places.openReserveTab();
}

const byState: LinkActions = {
  ...actions.commonStates,
  [SchemeURLType.MAP]: mapAction,
  [SchemeURLType.COMPLETE_BOOKING]: (context) => bookingCompleteAction(context),
  [SchemeURLType.TOP]: topAction,
  [SchemeURLType.SERVICE_TICKETS]: (context) => actions.serviceTicketAction(context),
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
