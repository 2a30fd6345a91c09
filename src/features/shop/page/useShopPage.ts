import { useEffect, useEffectEvent, useState } from 'react';

import { getState } from '@/data/access';
import { showModifyBookingModal } from '@/data/booking/bookingPopups';
import { findChoice } from '@/data/booking/nomination';
import { comingGroups } from '@/data/booking/slots';
import { useAppSelector } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { useClock, useVisit } from '@/data/util/useClock';
import { openOutside, webViewMap } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { AnalyticsName } from '@/resources/analyticsName';
import { VELMORA } from '@/resources/constants/app';
import type { Flag, Id, Numeric, ShopNo } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type { BookingParams } from '@/types/bookingRequest';
import type { ScreenProps } from '@/types/routes';
import type { NominationChoice } from '@/types/therapist';
import { createBoard } from '@/ui/board';

import type { ShopFacts } from '../booking/handOff.rules';
import { conditionOfHome, movedOn, withGivenSearch, type GivenSearch } from './shopPage.rules';
import { useShopAccess } from './useShopAccess';
import { useShopData } from './useShopData';

export interface ShopPageParams {
  shop_no_detail: ShopNo;
  /** Opened from a finished treatment of the history. */
  shop_customer_id: Flag;
  /** The shop's longest treatment, where a longer one was searched for. */
  longestMinutes: Numeric;
  /** 1: asks for a therapist as soon as the shop is there. */
  link_tp_nomination: Id;
  params: GivenSearch;
  /** A whole condition, from a booking that came to nothing. */
  paramsCallBack: SearchCondition;
  /** A reservation that a new one would overlap, and the booking that was under way. */
  showConfirmModify: { message?: string; reservation_id?: Id; isConfirm?: Flag };
  paramsShop: BookingParams;
  isBookingError: boolean;
  messageError: unknown;
  titleError: unknown;
  flagShowListShop: Flag;
  /** Null after a tap on a shop that is open. */
  dataShopSuggest: null;
  dataTpToCalendar: Partial<NominationChoice>;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ShopDetail: ShopPageParams;
    ShopDetailV2: ShopPageParams;
  }
}

export type ShopPageProps = ScreenProps<ShopPageParams>;

const noParams: Partial<ShopPageParams> = {};

/** What the page was opened for; the home's search where the screen before doesn't say. */
function firstCondition(params: Partial<ShopPageParams>): SearchCondition {
  const { paramsCallBack, longestMinutes, params: given } = params;
  const home = getState().stack.paramsLoadHome;
  const treatment_minutes = Number(longestMinutes) || home.treatment_minutes;
  const condition = paramsCallBack || conditionOfHome({ ...home, treatment_minutes });
  return given ? withGivenSearch(condition, given) : condition;
}

/** The page's own search. Loads read it again when they have ended, so it is more than state. */
function createSearch(params: Partial<ShopPageParams>) {
  const board = createBoard({
    condition: firstCondition(params),
    /** The screen on which a therapist is chosen is to open by itself. */
    asksForTherapist: sameId(params.link_tp_nomination, 1) && !params.params,
  });
  const current = () => board.read().condition;
  const change = (condition: SearchCondition) =>
    board.write({ condition, asksForTherapist: false });
  return {
    useValue: board.useValue,
    current,
    /** For the screens on which the search is changed. */
    change,
    /** All but the therapists: whoever was looked at on a calendar is not whom the page searches for. */
    take: ({ listTherapist: _, haveTherapist: __, ...changed }: Partial<SearchCondition>) =>
      change({ ...current(), ...changed }),
  };
}

/** What both generations of the shop's page have in common. Another shop has a page of its own. */
export function useShopPage({ route }: ShopPageProps) {
  const params = route.params ?? noParams;
  const shopNo = params.shop_no_detail || '';
  const customerId = useAppSelector(({ auth }) => getCustomerID(auth));
  const visit = useVisit();
  const isFocused = visit > 0;
  useClock();
  const [search] = useState(() => createSearch(params));
  const { condition, asksForTherapist } = search.useValue();
  const { data, status, isLoading, load, refresh, reloadLike, reloadShop, changeShop } =
    useShopData(shopNo, search.current);
  const { id, shop } = data;
  const access = useShopAccess(shopNo, isTrue(params.shop_customer_id));

  useEffect(() => {
    if (!isFocused) return;
    const event = AnalyticsName.OnFocusScreen.ShopDetailScreen;
    logEvent(event, { customer_id: customerId, shop_no: shopNo });
  }, [isFocused, customerId, shopNo]);

  const open = useEffectEvent(() => {
    void load();
    access.check();
  });
  useEffect(() => open(), []);

  const { showConfirmModify, paramsShop, paramsCallBack } = params;
  useEffect(() => {
    // A booking can also come to nothing above a page that is open.
    if (!paramsCallBack) return;
    search.take(paramsCallBack);
    // Whom they were about to book they still want. The page may search for others too.
    const { listTherapist = [], haveTherapist } = paramsCallBack;
    const condition = search.current();
    const isWished = listTherapist.every((choice) => findChoice(condition.listTherapist, choice));
    if (!isWished) search.change({ ...condition, listTherapist, haveTherapist });
  }, [paramsCallBack, search]);

  const comeBack = useEffectEvent(() => {
    const moved = movedOn(search.current());
    if (moved !== search.current()) search.change(moved);
    access.checkAgain();
    // The first time the page is loading already.
    void refresh();
  });
  useEffect(() => {
    if (visit) comeBack();
  }, [visit]);

  useEffect(() => {
    const message = showConfirmModify?.message;
    if (message) showModifyBookingModal(message, paramsShop ?? {});
  }, [showConfirmModify, paramsShop]);

  useEffect(() => {
    if (!asksForTherapist || !id || !shop.shop_id) return;
    // Once: whoever comes back without a choice has seen it.
    search.change(condition);
    NavigationHelper.navigate('ChoosePerson', {
      shopId: id,
      searchConditionObj: condition,
      shopDetail: shop,
      callBackUpdateParam: search.change,
    });
  }, [asksForTherapist, id, shop, condition, search]);

  const facts: ShopFacts = {
    condition,
    shop,
    shopId: id,
    shopNo,
    bodyCategory: data.bodyCategory,
  };
  return {
    params,
    shopNo,
    customerId,
    data: { ...data, times: comingGroups(data.times, condition.targetDate.targetDateEN) },
    facts,
    status,
    isLoading,
    reload: load,
    refresh,
    reloadLike,
    reloadShop,
    changeShop,
    callBackUpdateParam: search.change,
    takeSearch: search.take,
    goBack: () => {
      NavigationHelper.goBack();
      if (isTrue(params.shop_customer_id)) {
        NavigationHelper.open(['BottomTabs', 'HistoryBookingScreen']);
      }
    },
    openMap: () => openOutside(webViewMap(VELMORA, shop.shop_name)),
    call: () => {
      if (shop.tel) void openOutside(`tel:${shop.tel}`);
    },
    /** Goes on with a booking, unless the shop doesn't serve this customer. */
    book: async (goOn: () => void) => {
      if (await unlessLeft(access.mayBook())) goOn();
    },
  };
}
