import { getState } from '@/data/access';
import { nobodyNamed, nominationName } from '@/data/booking/nomination';
import { openWeekCalendarOfTab } from '@/data/destinations';
import { bookedShop } from '@/data/shops/bookedShop';
import { onPressShopDetail } from '@/data/shops/openShop';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import type { Order, ReservationTherapist } from '@/types/reservation';
import type { NominationChoice, NominationType } from '@/types/therapist';

const types: readonly unknown[] = ['PERSONAL', 'MALE', 'FEMALE', 'NONE'] satisfies NominationType[];

/** Whom a person had, as the calendars take it for the next time. */
export function sameNomination(person: ReservationTherapist): NominationChoice {
  const { nomination_type, gender: therapist_gender } = person;
  const type = types.includes(nomination_type) ? nomination_type! : 'NONE';
  const isNamed = type === 'PERSONAL';
  return {
    therapist_type: type,
    therapist_id: isNamed ? person.mst_therapist_id : null,
    therapist_name: nominationName(type, person.therapist_name),
    nomination_fee: isNamed ? person.nomination_fee : 0,
    therapist_gender,
  };
}

/** A new booking of the same, if the shop still takes any here. */
export function bookSameAgain(order: Order): void {
  const { no: shop_no, url_type, url_for_booking_online_sp } = order;
  const shop = { shop_no, url_type, url_for_booking_online_sp };
  void onPressShopDetail(shop, () => openCalendar(order));
}

/** The week's for one person, the day's for a group. */
function openCalendar(order: Order): void {
  const { no, mst_shop_id, number_of_customers, treatment_minutes } = order;

  if (number_of_customers !== 1) {
    // An empty entry stands for somebody, too.
    const wishes = (order.Therapists ?? []).map((person) =>
      person ? sameNomination(person) : nobodyNamed,
    );
    const { shop_name, remarks } = order;
    NavigationHelper.navigate('CalendarScreenV2', {
      dataShop: bookedShop({ id: mst_shop_id, no, record: { shop_name, remarks } }),
      searchCondition: { number_of_customers, treatment_minutes },
      listTpDefault: wishes,
    });
    return;
  }
  const persons = (order.Therapists ?? []).filter((person) => !!person);
  const nominations = persons.map(sameNomination);
  const tpDefault = nominations[0] ?? null;
  openWeekCalendarOfTab({
    dataDetail: { ...order, mst_shop_id, therapist_id: tpDefault?.therapist_id },
    shop_no: no,
    tpDefault,
    paramReservation: {
      shop_id: mst_shop_id,
      minutes_interval: 5,
      treatment_minutes: Number(treatment_minutes),
      number_of_customers: 1,
      listTherapist: nominations.map((choice, index) => ({
        therapist_id: choice.therapist_id,
        therapist_type: choice.therapist_type,
        therapist_name: persons[index].therapist_name ?? '',
        nomination_fee: persons[index].nomination_fee ?? 0,
      })),
    },
  });
}

/** The page of the shop where the customer was, for a new booking of any kind. */
export function openShopAgain({ no, url_type, url_for_booking_online_sp }: Order): void {
  const customer_id = getCustomerID(getState().auth);
  logEvent(AnalyticsName.ShopDetailAction.HistoryBookingScreen, { customer_id, shop_no: no });
  void onPressShopDetail({ shop_no: no, url_type, url_for_booking_online_sp, customer_id });
}
