import { getState } from '@/data/access';
import { getShopOnline } from '@/data/api/shops';
import { tellFailure } from '@/data/requests/failure';
import { logEvent } from '@/data/util/analytics';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { showAlert, showError, showNotice } from '@/data/util/popups';
import { recordOf } from '@/data/util/response';
import { webViewTessaro } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { UrlType } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { Flag, Id, Numeric, ShopNo } from '@/types/base';
import type { ShopChannel } from '@/types/shop';

import { shopPageOfTab } from './shopPage';

/** Popups wait until the shop's page has taken its place. */
const PAGE_OPENS_IN = 200;

/** Has a booking page on the web, but is booked here all the same. */
const ALWAYS_IN_APP = '27113';

export interface ShopOpening extends ShopChannel {
  shop_no?: ShopNo;
  /** More parameters for the shop's page. */
  params?: object;
  customer_id?: Id;
  shop_customer_id?: Flag;
  link_tp_nomination?: Id;
  /** The shop's longest treatment, when the search asked for a longer one. */
  showTreatmentMinutes?: Numeric;
  /** Reported once the shop is open. */
  fcmEvent?: string;
  /** Goes back to a shop's page that lies below, as after a refused booking. */
  pop?: boolean;
}

const isOffline = (type: Id | undefined) => sameId(type, UrlType.OFFLINE);

function openShopPage(shop: ShopOpening, suggestion: null | undefined): void {
  const params = {
    shop_no_detail: shop.shop_no,
    shop_customer_id: shop.shop_customer_id,
    link_tp_nomination: shop.link_tp_nomination,
    ...(shop.showTreatmentMinutes && { longestMinutes: shop.showTreatmentMinutes }),
    ...shop.params,
    dataShopSuggest: suggestion,
  };
  NavigationHelper.navigate(shopPageOfTab(), params, { pop: shop.pop });
}

function tellLongestTreatment(minutes: Numeric): void {
  setTimeout(
    () =>
      showAlert({
        title: t('TopScreen.please_confirm'),
        message: t('TopScreen.notify_shop_pack', { time: minutes }),
      }),
    PAGE_OPENS_IN,
  );
}

function tellNotOnline(): void {
  showError(t('ShopDetail.title_popup_shop_offline'), t('ShopDetail.message_popup_shop_offline'));
}

/** Opens the page of a shop that is booked on the web. False for all others. */
export function openedOnWeb(shop: Pick<ShopOpening, 'shop_no' | keyof ShopChannel>): boolean {
  if (!isOffline(shop.url_type) || String(shop.shop_no) === ALWAYS_IN_APP) return false;
  NavigationHelper.navigate('WebViewScreen', { uri: shop.url_for_booking_online_sp });
  return true;
}

/**
 * The one way from a tap on a shop to where the server lets it be booked: to its page, or with `book`
 * right into a booking.
 */
export async function onPressShopDetail(
  shop: ShopOpening,
  book = () => openShopPage(shop, null),
): Promise<void> {
  const shopNo = shop.shop_no ?? '';
  if (openedOnWeb(shop)) return;

  try {
    const customer = shop.customer_id || getCustomerID(getState().auth);
    const status = await unlessLeft(withOverlay(() => recordOf(getShopOnline(shopNo, customer))));
    if (!status) return;

    if (!sameId(status.is_available_to_book_online, UrlType.ONLINE)) {
      if (isTrue(status.is_web_view)) {
        NavigationHelper.navigate('WebViewScreen', { uri: webViewTessaro(shopNo) });
      } else {
        const message = t('TopScreen.store_not_online');
        showNotice(t('AppName'), message);
      }
      return;
    }
    if (!isTrue(status.is_online)) {
      openShopPage(shop, undefined);
      setTimeout(tellNotOnline, PAGE_OPENS_IN);
      return;
    }

    if (shop.showTreatmentMinutes) tellLongestTreatment(shop.showTreatmentMinutes);
    if (shop.fcmEvent) {
      logEvent(shop.fcmEvent, { shop_id: shopNo, customer_id: shop.customer_id });
    }
    book();
  } catch (failure) {
    // The customer stays where they were and can tap again.
    tellFailure(failure);
  }
}
