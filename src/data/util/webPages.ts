import { getState } from '@/data/access';
import { openUrl } from '@/platform/links';
import { VELMORA } from '@/resources/constants/app';
import { APP_SCHEME } from '@/resources/constants/links';
import { Environment } from '@/resources/environment';
import type { Id } from '@/types/base';

import { getAccessToken, getMemberCardNo } from './customer';

// Addresses of the pages that stand outside the app. Settings and customer are read when an address
// is built. The access token is only ever put into addresses of our own web site.

const web = (path: string) => Environment.WEB_HOST + path;

const fromShop = (shop: Id) =>
  web(`/usr/reservations/login_from_app?request_from=app&from_shop=${shop}`);

/** Booking page of a shop for a customer who stands in it. */
export const webCreateReservation = (shop: Id) =>
  `${fromShop(shop)}&isCheckin=1&token=${getAccessToken(getState().auth)}`;

/** Check-in page; it wants the shop's id at the point-of-sale system. */
export const webCheckInReservation = (shopId: Id) =>
  `${Environment.PXA_CHECK_IN}/?shop_id=${shopId}` +
  `&members_card_no=${getMemberCardNo(getState().auth)}&auth=${Environment.PXA_CHECK_IN_AUTH}`;

export const webViewHomePage = (token: string) => web(`/usr/shop/search_from_app?token=${token}`);

/** For a shop that books in the app but is not online now. */
export const webViewShopOffWorking = (shop: Id) => fromShop(shop);

/** For a shop that is shown on the web only. */
export const webViewTessaro = (shop: Id) => web(`/usr/shop/detail/${shop}`);

export const webViewMainPage = () => Environment.BRAND_HOST;

export const inquiriUrl = () => `${Environment.BRAND_HOST}/usr/inquiry/index`;

/** Both words are encoded: an iPhone that finds other text in an address encodes all of it once more. */
export const webViewMap = (brand: string = VELMORA, shopName = '') =>
  `${Environment.MAP_SERVICE_HOST}/maps/search/?api=1` +
  `&query=${encodeURIComponent(brand)}+${encodeURIComponent(shopName)}`;

export const webTerms = () => web('/usr/terms/?request_from=app');

export const webPolicy = () => web('/company/policy/?request_from=app');

export const webAboutCompany = () => web('/company/?request_from=app');

export const webContactUs = () => web('/usr/inquiry/index/?request_from=app');

export const webChatBot = () => web('/usr/inquiry/index');

/** How to let our mails through. */
export const domainDesignation = () => web('/usr/mailfaq/?request_from=app');

export const webGiftCard = () => web('/usr/velmoragift');

export const webChargePoint = () => web('/usr/about_point');

export const webTermsWeb = () => web('/usr/terms');

export const webPolicyWeb = () => web('/company/policy');

export const webFaq = () => web('/usr/qa');

/** The members' club. */
export const webAboutCompanyWeb = () => web('/usr/membersclub');

const harmless = new RegExp(`^(https?|tel|mailto|${APP_SCHEME}):`, 'i');

/**
 * In another app; nothing happens when none can open the address. Many addresses stand in texts that
 * others wrote: a "javascript:" one would run in the browser, beside the customer's tokens.
 */
export async function openOutside(url: string): Promise<void> {
  const address = url.trim();
  if (harmless.test(address)) await openUrl(address).catch(() => undefined);
}
