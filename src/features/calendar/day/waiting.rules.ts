import { dataBooking } from '@/data/booking/bookingParams';
import { haveTherapist, nobodyNamed } from '@/data/booking/nomination';
import { addMinutes } from '@/data/util/businessTime';
import type { CancelWaitingRecord } from '@/types/booking';
import type { BookedShop } from '@/types/shop';

import { waitingNotice, waitingSetting, type WaitingRange } from '../waiting/records';
import { chosenTime, courseOf, type Choice } from './booking.rules';

const QUARTER_LASTS = 10;

/** From a quarter's first start time to its last; the closing time stands alone. */
export const waitingRange = (time: string, closing: string | undefined): WaitingRange => ({
  from: time,
  to: time === closing ? time : addMinutes(time, QUARTER_LASTS),
});

interface Facts {
  choice: Choice;
  shop: Partial<BookedShop>;
  /** The request that the customer already has at this shop, when it is to be changed. */
  existing: CancelWaitingRecord | null;
}

const courseRecord = ({ option }: Choice) => {
  const { productId, minutes } = courseOf(undefined, option);
  return { id: productId, treatment_minutes: minutes };
};

/** The customer waits for the chosen course, whatever else would fit. */
function waitingFor({ choice, shop, existing }: Facts, time?: string) {
  const point = time ? { point_time: time, slot_time: 0 } : undefined;
  return {
    shop: { id: shop.id, no: shop.shop_no, record: shop },
    request: dataBooking(chosenTime(choice, shop, point)),
    existing,
    fromToTabBookingShopNear: true,
  };
}

export function noticeOf(facts: Facts, range: WaitingRange) {
  const { date, persons, nominations } = facts.choice;
  const wish = {
    coursesMinutes: courseRecord(facts.choice),
    numberOfCustomers: persons,
    // A group can't ask for therapists.
    listTherapist: persons > 1 ? [] : nominations.slice(0, 1),
  };
  return waitingNotice(waitingFor(facts, range.from), date, wish, range);
}

export function settingOf(facts: Facts, range: WaitingRange) {
  const { choice, existing } = facts;
  const first = choice.nominations[0] ?? nobodyNamed;
  const condition = {
    targetDate: { targetDateEN: choice.date },
    coursesMinutes: courseRecord(choice),
    listTherapist: [first],
    numberOfCustomers: choice.persons,
    haveTherapist: haveTherapist([first]),
  };
  return waitingSetting(waitingFor(facts, existing ? undefined : range.from), condition, range);
}
