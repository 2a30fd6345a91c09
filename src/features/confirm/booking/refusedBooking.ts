import { getState } from '@/data/access';
import { choiceOf, searchOf } from '@/data/booking/bookingParams';
import { failureOf } from '@/data/requests/failure';
import { bookedShop } from '@/data/shops/bookedShop';
import { onPressShopDetail } from '@/data/shops/openShop';
import { selectShowsNewer } from '@/data/store/selectors';
import { showError } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { BODY_60_MINUTES } from '@/resources/constants/booking';
import type { NominationChoice } from '@/types/therapist';

import { effectiveMinutes, selectedTherapist } from './body.rules';
import type { BookingEntry } from './entry';

const WEEK_CALENDAR = 'CalendarScreen';

/** The week calendar of the therapist from whom the customer came. */
function weekCalendar(entry: BookingEntry) {
  const { params, shop, shopId, request, firstNomination } = entry;
  const { shop_no, reservation_start_time } = request;
  const [product] = Object.values(request.reservations[0]?.product_ids ?? {});
  return {
    dataDetail: { ...shop, ...firstNomination, mst_shop_id: shopId },
    shop_no,
    paramReservation: {
      shop_id: shopId,
      target_date: entry.date,
      minutes_interval: 5,
      treatment_minutes: entry.searchedMinutes || effectiveMinutes(entry),
      product_ids: product || BODY_60_MINUTES,
      nomination_type: 'PERSONAL' as const,
      therapist_id: firstNomination?.therapist_id ?? '',
      number_of_customers: entry.persons,
      reservation_start_time,
      business_start_time: shop.business_start_time,
      listTherapist: firstNomination ? [firstNomination] : [],
    },
    tpDefault: firstNomination ?? null,
    flagShowListShop: params.flagShowListShop,
    showChoosePerson: params.flagShowListShop ? '0' : '1',
    callBackUpdateParam: params.callBackUpdateParam,
  };
}

function chooseAnotherTime(entry: BookingEntry): void {
  const { params, shop, shopId, request, date, persons } = entry;
  if (params.fromScreen === WEEK_CALENDAR) {
    NavigationHelper.navigate('WeekCalendarTopScreen', weekCalendar(entry));
    return;
  }
  const calendar = {
    dataShop: bookedShop({ id: shopId, no: request.shop_no, record: shop }),
    searchCondition: {
      target_date: date,
      treatment_minutes: entry.searchedMinutes || effectiveMinutes(entry),
      number_of_customers: persons,
    },
    offersShorter: true,
    listTpDefault: request.reservations.map(choiceOf),
    eventTrackingType: params.eventTrackingType,
    eventTrackingParam: params.eventTrackingParam ?? undefined,
    callBackUpdateParam: params.callBackUpdateParam,
  };
  NavigationHelper.push('CalendarScreenV2', params.offer ?? calendar);
}

/** The server has refused the booking: says why, and leads to where another time can be chosen. */
export function tellRefusal(
  entry: BookingEntry,
  failure: unknown,
  nominations: readonly NominationChoice[],
): void {
  const { params, shop, request } = entry;
  const { title, text: message } = failureOf(failure);

  if (selectShowsNewer(getState()) || params.offer) {
    showError(title, message, () => chooseAnotherTime(entry));
    return;
  }
  void onPressShopDetail({
    shop_no: request.shop_no,
    pop: true,
    url_type: shop.url_type,
    url_for_booking_online_sp: shop.url_for_booking_online_sp,
    params: {
      flagShowListShop: params.flagShowListShop,
      isBookingError: true,
      titleError: title,
      messageError: message,
      dataTpToCalendar: selectedTherapist(entry, nominations) ?? {},
      paramsCallBack: searchOf(params),
    },
  });
}
