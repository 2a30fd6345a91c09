import { useEffect, useState } from 'react';

import { getFutureReservation, getPastReservation } from '@/data/api/reservations';
import { useRead } from '@/data/requests/useRead';
import { updateReservationFutureBadgeAction } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { BrokenAnswer, fieldsOf, listOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import type { FutureReservation, Order } from '@/types/reservation';

import { useOrderChanges } from '../orderChanges';
import { PAGE, usePages, type Page } from '../usePages';

async function readVisits(offset: number): Promise<Page<Order> | undefined> {
  const answer = await fieldsOf(getPastReservation(PAGE, offset));
  if (!answer) return undefined;
  const { orders = [], total_count } = answer;
  if (!Array.isArray(orders)) throw new BrokenAnswer(answer);
  return { items: orders.slice(0, PAGE), total: Number(total_count) || 0 };
}

/** Counts the customer's bookings, changes and cancellations: none is in a list that was read before. */
function useOwnChanges(): number {
  const isChanged = useAppSelector(({ stack }) => !!stack.dataHome.reservationsChanged);
  const [{ wasChanged, count }, setSeen] = useState({ wasChanged: isChanged, count: 0 });
  if (isChanged !== wasChanged) {
    setSeen({ wasChanged: isChanged, count: count + Number(isChanged) });
  }
  return count;
}

/** What the customer has booked, and where they have been; read for each visit to the screen. */
export function useHistory() {
  const dispatch = useAppDispatch();
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const key = customer ? String(customer) : undefined;
  const changes = useOwnChanges();
  const upcoming = useRead<FutureReservation[]>(key && `${key} ${changes}`, () =>
    listOf(getFutureReservation()),
  );
  const { data: reservations } = upcoming;
  const past = usePages(key, readVisits, ({ id }) => id);
  useOrderChanges(past.changeItems);

  // The tab's badge must not speak of what has been cancelled.
  useEffect(() => {
    if (reservations) dispatch(updateReservationFutureBadgeAction(reservations.length));
  }, [dispatch, reservations]);

  const visit = useVisit();
  const [reloadUpcoming, reloadPast] = [upcoming.reload, past.reload];
  useEffect(() => {
    if (visit < 2) return;
    void reloadUpcoming();
    void reloadPast();
  }, [reloadPast, reloadUpcoming, visit]);

  return {
    isSignedIn: !!customer,
    upcoming: { ...upcoming, items: reservations ?? [] },
    past,
    reload: () => void Promise.all([reloadUpcoming(), reloadPast()]),
  };
}
