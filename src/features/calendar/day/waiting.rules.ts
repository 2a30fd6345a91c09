import { dataBooking } from '@/data/util/bookingRoad';
import { addMinutes, getCurrentTimeJP } from '@/data/util/businessTime';
import { haveTherapist, nobodyNamed } from '@/data/util/nomination';
import type { CancelWaitingRecord, SlotPoint } from '@/types/booking';
import type { BookedShop } from '@/types/shop';

import { chosenTime, courseOf, type Choice } from './booking.rules';

/*
 * Records for the screens that watch for a cancellation. The names of the fields are those that are
 * read there.
 */

/** From a quarter's first start time to its last; the closing time stands alone. */
interface WaitingRange {
  from: string;
  to: string;
}

const QUARTER_LASTS = 10;

export const waitingRange = (time: string, closing: string | undefined): WaitingRange => ({
  from: time,
  to: time === closing ? time : addMinutes(time, QUARTER_LASTS),
});

interface Facts {
  choice: Choice;
  shop: Partial<BookedShop>;
  /** The request that the customer already has at this shop, when it is to be changed. */
  existing?: CancelWaitingRecord;
}

const courseRecord = ({ option }: Choice) => {
  const { productId, minutes } = courseOf(undefined, option);
  return { id: productId, treatment_minutes: minutes };
};

/** The customer waits for the chosen course, whatever else would fit. */
const requestFor = ({ choice, shop }: Facts, time?: string) => {
  const point: SlotPoint | undefined = time ? { point_time: time, slot_time: 0 } : undefined;
  return dataBooking(chosenTime(choice, shop, point));
};

const changeOf = (existing: CancelWaitingRecord | undefined) =>
  existing && { modify: true, oldReservation: existing };

/** For the screen that registers one range of start times at once, or offers to change to it. */
export function waitingNotice(facts: Facts, { from, to }: WaitingRange) {
  const { choice, shop, existing } = facts;
  return {
    isSpace: false,
    searchConditonObj: {
      targetDate: choice.date,
      coursesMinutes: courseRecord(choice),
      numberOfCustomers: choice.persons,
      selectedDate: from,
      selectedTime: to,
      shop_id: shop.id,
      businessStartTime: shop.business_start_time,
      shopName: shop.shop_name,
      shop_no: shop.shop_no,
      // A group can't ask for therapists.
      listTherapist: choice.persons > 1 ? [] : choice.nominations.slice(0, 1),
      currentDate: getCurrentTimeJP().date,
    },
    shop_no: shop.shop_no,
    dataConfirmBooking: requestFor(facts, from),
    shopInfoDetail: shop,
    fromToTabBookingShopNear: true,
    flagAddReservationWaiting: !existing,
    ...changeOf(existing),
  };
}

/** For the screen on which several ranges are set. A request that is changed has its own times. */
export function waitingSetting(facts: Facts, { from, to }: WaitingRange) {
  const { choice, shop, existing } = facts;
  const { id, treatment_minutes } = courseRecord(choice);
  const first = choice.nominations[0] ?? nobodyNamed;
  const time = existing ? undefined : from;
  return {
    shopInfoDetail: shop,
    searchCondition: {
      searchConditonObj: {
        targetDate: { targetDateEN: choice.date },
        coursesMinutes: { id, treatment_minutes },
        listTherapist: [first],
        numberOfCustomers: choice.persons,
        haveTherapist: haveTherapist([first]),
      },
      reservableTimeItem: {
        time,
        treatment_minutes,
        product_ids: id,
        nomination_type: first.therapist_type,
        therapist_id: '',
      },
      currentDate: getCurrentTimeJP().date,
    },
    dataConfirmBooking: requestFor(facts, time),
    ...(time && { timeSelected: from, timeEndSetting: to }),
    fromToTabBookingShopNear: true,
    ...changeOf(existing),
  };
}
