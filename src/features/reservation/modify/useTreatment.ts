import { useEffect, useEffectEvent, useMemo, useState } from 'react';

import { indexNearTimeSelected, type Slot } from '@/data/booking/slots';
import { useRead } from '@/data/requests/useRead';
import { minutesInto, padded, toMinutes } from '@/data/util/businessTime';
import { useClock, useVisit } from '@/data/util/useClock';
import type { Id } from '@/types/base';
import type { SearchCondition } from '@/types/booking';

import { readReservation } from '../detail/reservation.rules';
import { readDetail } from '../detail/useReservation';
import { atSlot, conditionOf, offeredBy, slotOf } from './condition.rules';
import { readTimes } from './loads';

interface Tap {
  /** The search whose times were in sight. */
  searched?: SearchCondition;
  slot?: Slot;
  /** A second tap gives the time up again. */
  isOff: boolean;
}

/** The reservation, the start times to which it can move, and the one that is chosen. */
export function useTreatment(id: Id | undefined, searched: SearchCondition | undefined) {
  const visit = useVisit();
  useClock();
  const detail = useRead(id ? String(id) : undefined, () => readDetail(id));
  const reservation = useMemo(() => detail.data && readReservation(detail.data), [detail.data]);
  const asked = useMemo(
    () => reservation && (searched ?? conditionOf(reservation)),
    [reservation, searched],
  );

  const stamps = reservation?.reservations.map(({ modified }) => modified);
  const times = useRead(asked && JSON.stringify([asked, stamps]), () =>
    readTimes(reservation!, asked!),
  );

  const reload = () => {
    void detail.reload();
    // Idle: they are about to be asked for.
    if (times.status !== 'idle') void times.reload();
  };
  const renew = useEffectEvent(reload);
  useEffect(() => {
    if (visit > 1) renew();
  }, [visit]);

  const [held, setTap] = useState<Tap>({ isOff: false });
  const tap: Tap = held.searched === searched ? held : { searched, isOff: false };
  const wanted = asked && tap.slot ? atSlot(asked, tap.slot) : asked;
  const { data: found } = times;
  const now = asked ? minutesInto(asked.targetDate.targetDateEN) : 0;
  const slots = useMemo(
    () => (found ?? []).filter(({ time }) => toMinutes(time) > now),
    [found, now],
  );
  const slot = wanted && slotOf(slots, wanted);
  /** At the time of the conditions, if that is free and has not been given up. */
  const chosen = tap.isOff ? undefined : slot;

  return {
    detail: detail.data,
    reservation,
    status: detail.status,
    reload,
    slots,
    /** In the middle of the row: the time of the conditions, or the one before it. */
    place: slot ? slots.indexOf(slot) : indexNearTimeSelected(padded(wanted?.availableTime), slots),
    times,
    /** The length that the times were asked for with, once they are there. */
    searchedMinutes: found && asked?.coursesMinutes.treatment_minutes,
    /** What the reservation is to become. */
    condition: slot && wanted ? offeredBy(slot, wanted) : wanted,
    /** What another search begins with. The chosen time may have room for less than was asked for. */
    search: asked && { ...asked, availableTime: wanted?.availableTime },
    chosen,
    /** Another time was looked for, and none is chosen: it was given up, or taken by somebody else. */
    isUndecided: (!!searched || !!tap.slot) && !chosen,
    /** A second tap gives it up, and the reservation stays where it was: coupons are sent at once. */
    choose: (next: Slot) =>
      setTap(next === chosen ? { searched, isOff: true } : { searched, slot: next, isOff: false }),
    /** Back to the time that was asked for. */
    chooseAgain: () => setTap({ searched, isOff: false }),
  };
}

export type Treatment = ReturnType<typeof useTreatment>;
