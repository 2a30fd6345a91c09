import dayjs from 'dayjs';

import { getListInComing, readDateTime } from '@/data/booking/incoming';
import { getCurrentDateJP } from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import { now } from '@/platform/clock';
import type { IncomingReservation } from '@/types/reservation';

/** The part of a code's address that says which shop it hangs in; other codes have none. */
export const queryOf = (text: string): string => text.split('?')[1] ?? '';

/**
 * The number of the shop, which is the first value. It goes into addresses that carry the customer's
 * token, so nothing but digits will do.
 */
export const shopNoOf = (text: string): string | undefined =>
  /^[^=]*=(\d+)(?:[&#]|$)/.exec(queryOf(text))?.[1];

/** Where a customer stands who has scanned a shop's code. */
export type Arrival =
  | { kind: 'none' }
  | {
      /**
       * - open: can check in here
       * - elsewhere: could check in now, but at another shop
       * - early, late: comes here today, but can't check in now
       */
      kind: 'open' | 'elsewhere' | 'early' | 'late';
      reservation: IncomingReservation;
    };

const isToday = ({ start_datetime }: IncomingReservation) =>
  dayjs(getCurrentDateJP(new Date(readDateTime(start_datetime)))).isSame(getCurrentDateJP(), 'day');

export function arrivalAt(
  shopNo: string,
  reservations: readonly IncomingReservation[] = [],
): Arrival {
  const isHere = (one: IncomingReservation) => sameId(one.shop_no ?? one.image?.shop_no, shopNo);
  const open = getListInComing([...reservations]);
  const here = open.find(isHere);
  if (here) return { kind: 'open', reservation: here };
  if (open[0]) return { kind: 'elsewhere', reservation: open[0] };

  const today = reservations.filter(
    (one) => one.reservation_status === 'RESERVED' && isHere(one) && isToday(one),
  );
  const isAhead = (one: IncomingReservation) => readDateTime(one.start_datetime) > now().getTime();
  const next = today.find(isAhead);
  if (next) return { kind: 'early', reservation: next };
  return today[0] ? { kind: 'late', reservation: today[0] } : { kind: 'none' };
}
