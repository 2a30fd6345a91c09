import { queryText } from '@/data/api/query';
import { weekCalendarReservation } from '@/data/booking/weekCalendar';
import { listedShop } from '@/data/shops/bookedShop';
import { checkTargetDate, dayText } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { longestTreatment, newsLabels } from '@/features/search/shop/shop.rules';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';
import type { Numeric } from '@/types/base';
import type { VerifiedTime } from '@/types/booking';
import type { ChosenTime } from '@/types/bookingRequest';
import type { ShopListItem } from '@/types/shop';
import type { ParamsLoadHome } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

const { TopScreenChooseTime: times, ItemShop: calendars, ShopDetailAction } = AnalyticsName;
const { NearByStoreTop, BookAgainTop } = ShopDetailAction.TopScreen;

/** Events of a tap on a time and of the booking it leads to: [by the card itself, by the modal]. */
const timeEvents: Partial<Record<string, readonly [string, string][]>> = {
  [NearByStoreTop]: [
    [times.shopNear, times.shopNearComplete],
    [times.shopNearCart, times.shopNearCartComplete],
  ],
  [BookAgainTop]: [
    [times.shopBookAgain, times.shopBookAgainComplete],
    [times.shopBookAgainCart, times.shopBookAgainCartComplete],
  ],
};

const nearest = [
  calendars.calendar_nearest,
  calendars.calendar_nearest_complete,
  calendars.calendar_nearest_cart_complete,
];
const history = [
  calendars.calendar_history,
  calendars.calendar_history_complete,
  calendars.calendar_history_cart_complete,
];

/** What is reported for a card's times and its calendar, now and when the booking succeeds. */
export function eventsOf(eventShop: string | undefined, type: number, withModal: boolean) {
  const mode = withModal ? 1 : 0;
  const [cell, timeComplete] = timeEvents[eventShop ?? '']?.[mode] ?? [];
  const [calendar, ...complete] = type === Constant.ListType.PAST ? history : nearest;
  return { cell, timeComplete, calendar, calendarComplete: complete[mode] };
}

/** Six cells, as many as are free with a time. None at all for a shop without free times. */
export const cellsOf = (free: readonly string[] = []): (string | undefined)[] =>
  free.length > 0 ? Array.from({ length: 6 }, (_, place) => free[place]) : [];

/** The searched length, or the longest that a home-visit shop gives. */
export const courseMinutes = (shop: ShopListItem, search: ParamsLoadHome): Numeric =>
  longestTreatment(shop, search.treatment_minutes) ?? search.treatment_minutes;

/** The shop's news with its label; a status that is no text is none. */
export function newsOf(shop: ShopListItem) {
  const { store_information_status: status } = shop;
  const label = typeof status === 'string' ? newsLabels[status] : undefined;
  if (!label) return undefined;
  const link = isTrue(shop.store_information_enable) ? shop.store_information_link : undefined;
  return { label, text: shop.store_information_content, link };
}

/** A start time of the card, with the nomination that the server knows for it. */
export const chosenTime = (
  shop: ShopListItem,
  { reservableTimeItem: slot }: VerifiedTime,
  search: ParamsLoadHome,
): ChosenTime => ({
  shop: { ...listedShop(shop), id: slot?.shop_id ?? shop.id },
  date: search.target_date,
  persons: search.number_of_customers,
  slot: { ...slot, product_ids: shop.product_ids },
  searchedMinutes: courseMinutes(shop, search),
});

const nobody: NominationChoice = { therapist_id: '', therapist_type: 'NONE' };

export const withoutNomination = (record: VerifiedTime): VerifiedTime => ({
  ...record,
  reservableTimeItem: record.reservableTimeItem && {
    ...record.reservableTimeItem,
    therapist_id: '',
    nomination_type: 'NONE',
  },
  searchConditonObj: record.searchConditonObj && {
    ...record.searchConditonObj,
    listTherapist: (record.searchConditonObj.listTherapist ?? []).map((choice, index) =>
      index === 0 ? { ...choice, ...nobody } : choice,
    ),
  },
});

/** "新宿店" and "2027/1/6(水) 14:30", one below the other. */
export function visitText(shop: ShopListItem, record: VerifiedTime): string {
  const day = dayText(record.searchConditonObj?.targetDate?.targetDateEN);
  return `${shop.shop_name ?? ''}\n${day} ${record.reservableTimeItem?.time ?? ''}`;
}

/** What the week calendar reads of a shop; `start` is where the search stands now. */
export const calendarReservation = (
  shop: ShopListItem,
  search: ParamsLoadHome,
  date: string,
  start: string | undefined,
) => ({
  ...weekCalendarReservation(
    {
      targetDate: { targetDateEN: date },
      coursesMinutes: { id: shop.product_ids, treatment_minutes: courseMinutes(shop, search) },
      listTherapist: [],
      numberOfCustomers: search.number_of_customers,
      availableTime: start,
    },
    shop.id,
    shop.business_start_time,
  ),
  topAction: Constant.KEY_LOGIN_ACTION.TOP_CALENDAR,
});

/** The home's search for the week calendar of a shop. */
export function calendarParams(shop: ShopListItem, search: ParamsLoadHome) {
  const { targetDate, avaiableTime } = checkTargetDate(
    search.target_date,
    search.reservation_start_time,
  );
  return {
    dataDetail: shop,
    shop_no: shop.shop_no,
    paramReservation: calendarReservation(shop, search, targetDate, avaiableTime),
  };
}

/** The question for the therapists of a start time. */
export const therapistQuery = (
  shop: ShopListItem,
  { searchConditonObj, reservableTimeItem }: VerifiedTime,
  search: ParamsLoadHome,
): string =>
  queryText([
    ['shop_id', shop.id ?? ''],
    ['target_date', searchConditonObj?.targetDate?.targetDateEN ?? ''],
    ['reservation_start_time', reservableTimeItem?.time ?? ''],
    ['treatment_minutes', shop.current_treatment_minutes ?? courseMinutes(shop, search)],
    ['product_ids[]', shop.product_ids ?? ''],
    ['number_of_customers', search.number_of_customers],
  ]);
