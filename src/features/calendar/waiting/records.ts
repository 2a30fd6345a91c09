import type { CancelWaitingRecord, SearchCondition } from '@/types/booking';
import type { BookingRequest, NamedShop } from '@/types/bookingRequest';

/*
 * What the screens that watch for a cancellation are opened with. The names of the fields are those
 * that are read there.
 */

export interface WaitingRange {
  from: string;
  to?: string;
}

interface Waiting {
  shop: NamedShop;
  /** What the customer would book. */
  request: BookingRequest;
  /** The request that the customer already has at this shop: it is changed. */
  existing?: CancelWaitingRecord | null;
  /** From a free time the customer then goes to the shop's page instead of back. */
  fromToTabBookingShopNear?: boolean;
}

const origin = ({ shop, request, existing, fromToTabBookingShopNear = false }: Waiting) => ({
  shopInfoDetail: shop.record,
  dataConfirmBooking: request,
  fromToTabBookingShopNear,
  ...(existing?.id && { modify: true, oldReservation: existing }),
});

type Wish = Pick<SearchCondition, 'coursesMinutes' | 'numberOfCustomers' | 'listTherapist'>;

/** For the screen that registers one range of start times at once, or offers to change to it. */
export const waitingNotice = (
  waiting: Waiting,
  date: string,
  { coursesMinutes, numberOfCustomers, listTherapist }: Wish,
  { from, to = from }: WaitingRange,
) => ({
  ...origin(waiting),
  isSpace: false,
  searchConditonObj: {
    targetDate: date,
    coursesMinutes,
    numberOfCustomers,
    listTherapist: listTherapist ?? [],
    selectedDate: from,
    selectedTime: to,
    shop_id: waiting.shop.id,
    shop_no: waiting.shop.no,
    shopName: waiting.shop.record?.shop_name,
  },
  shop_no: waiting.shop.no,
  flagAddReservationWaiting: !waiting.existing?.id,
});

/** For the screen on which several ranges are set. A request that is changed has its own times. */
export const waitingSetting = (
  waiting: Waiting,
  condition: Partial<SearchCondition>,
  range?: WaitingRange,
) => ({
  ...origin(waiting),
  searchCondition: { searchConditonObj: condition },
  ...(range && !waiting.existing?.id && { timeSelected: range.from, timeEndSetting: range.to }),
});
