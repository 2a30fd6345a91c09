import { openReserveTab, openWebPage } from '@/data/destinations';
import { isKeptByPayment, leavePopup } from '@/data/session/session';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { openOutside } from '@/data/util/webPages';
import {
  APP_SCHEME,
  SchemeURLType,
  UNIVERSAL_LINKS,
  UNIVERSAL_LINKS_REGEX,
} from '@/resources/constants/links';
import { Environment } from '@/resources/environment';

import { bookingCompleteAction, openCalendar } from './bookingLinks';
import * as actions from './linkActions';
import {
  actionFor,
  readContext,
  type LinkAction,
  type LinkActions,
  type LinkContext,
} from './linkContext';
import { mapAction } from './mapLinks';

const LAUNCH_APP = 'launch_app';
const isWebPage = (link: string) => /^https?:\/\//.test(link) && !link.includes(LAUNCH_APP);

const defaultAction: LinkAction = (context) =>
  context.shop_id ? mapAction(context) : actions.homeAction(context);

const byState: LinkActions = {
  ...actions.commonStates,
  [SchemeURLType.MAP]: mapAction,
  [SchemeURLType.COMPLETE_BOOKING]: (context) => bookingCompleteAction(context),
  [SchemeURLType.COMPLETE_BOOKING_V2]: (context) => bookingCompleteAction(context, true),
  [SchemeURLType.TOP]: actions.topAction,
  sat2: actions.topAction,
  [SchemeURLType.SERVICE_TICKETS]: (context) => actions.serviceTicketAction(context, 'Profile'),
  [SchemeURLType.NOTIFICATION]: actions.openNotificationAction,
  voucher: actions.receiveServiceTicketAction,
  [SchemeURLType.WEBVIEW]: actions.webviewAction,
  [SchemeURLType.RANKING_NATION]: () => actions.openRanking(1),
  [SchemeURLType.RANKING_NEARBY]: () => actions.openRanking(2),
  [SchemeURLType.RANKING_NEAREST]: () => actions.openRanking(3),
  [SchemeURLType.SETTING_EMAIL]: actions.openSettingEmailAction,
  [SchemeURLType.CALENDAR]: openCalendar,
  [SchemeURLType.CHAT_LIST]: actions.openChatList,
  [SchemeURLType.SHOP_DETAIL]: (context) => {
    actions.saveRwgToken(context);
    return defaultAction(context);
  },
};

const byPath: LinkActions = {
  [UNIVERSAL_LINKS.MY_PAGE]: actions.myPageAction,
  [UNIVERSAL_LINKS.POINT]: actions.historyPointAction,
  [UNIVERSAL_LINKS.ORDER]: actions.orderAction,
  [UNIVERSAL_LINKS.USER_INFO]: actions.infoAction,
  [UNIVERSAL_LINKS.SEARCH]: actions.searchAction,
  [UNIVERSAL_LINKS.SCAN_COUPON]: actions.couponAction,
  [UNIVERSAL_LINKS.SHOP_CUSTOMERS]: actions.actionAddShopCustomers,
};

/** A link that can't be read still leads to a place of its kind. */
function contextOf(query: string, url?: string): LinkContext {
  try {
    return readContext(query, url);
  } catch {
    return readContext('', url);
  }
}

function partsOf(url: string) {
  try {
    return new URL(url);
  } catch {
    return { pathname: '', search: '' };
  }
}

function openWebLink(url: string): unknown {
  const { pathname, search } = partsOf(url);
  const context = contextOf(search, url);
  if (UNIVERSAL_LINKS_REGEX.SHOP_DETAIL.test(pathname)) {
    return mapAction({ ...context, shop_no: pathname.split('/').pop() });
  }
  return (actionFor(byPath, pathname) ?? actions.homeAction)(context);
}

function openStateLink(link: string): unknown {
  if (link === `${Environment.WEB_HOST}/${LAUNCH_APP}`) return openReserveTab();
  const context = contextOf(link.split('?')[1] ?? '');
  return (actionFor(byState, context.state) ?? defaultAction)(context);
}

/** Takes any link into the app to its place: from the system, a push message or a banner. */
export async function handleOpenSchemesVelmora(
  link: string | { url?: string } | null | undefined,
): Promise<void> {
  const text = (typeof link === 'string' ? link : link?.url) ?? '';
  if (RuntimeFlags.onPressLogout || text.startsWith(APP_SCHEME)) return;
  if (isKeptByPayment()) return;
  leavePopup();
  await (isWebPage(text) ? openWebLink(text) : openStateLink(text));
}

/** The link of a banner, on the home and among the notices: a web page, or a place in the app. */
export function openBannerLink(link: string): void {
  if (isWebPage(link)) openWebPage(link);
  else void handleOpenSchemesVelmora(link);
}

/** A link in a text that the staff wrote: a place in the app, or whatever stands outside. */
export function openTextLink(link: string): void {
  if (link.includes(LAUNCH_APP)) void handleOpenSchemesVelmora(link);
  else void openOutside(link);
}
