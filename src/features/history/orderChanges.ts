import { useEffect, useEffectEvent, useState } from 'react';

import { sameId } from '@/data/util/compare';
import { useFavouriteChanges } from '@/features/therapist/favourite';
import type { Id } from '@/types/base';
import type { Order } from '@/types/reservation';

import { withFavourite } from './order.rules';

type Change = (order: Order) => Order;
type Listener = (change: Change) => void;

const listeners = new Set<Listener>();

/** What the customer has changed in a visit; all screens that hold it take it over. */
export function changeOrder(id: Id | undefined, change: Change): void {
  listeners.forEach((listener) =>
    listener((order) => (sameId(order.id, id) ? change(order) : order)),
  );
}

/** Runs for each change, which leaves other visits as they are. */
export function useOrderChanges(apply: Listener): void {
  const tell = useEffectEvent(apply);
  useEffect(() => {
    const listener: Listener = (change) => tell(change);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, []);
  useFavouriteChanges((favourite) => apply((order) => withFavourite(order, favourite)));
}

/** A visit that was handed to a screen, with what has been changed since. */
export function useOrder(given: Order | undefined): Order | undefined {
  const [held, setHeld] = useState({ given, order: given });
  if (held.given !== given) setHeld({ given, order: given });
  useOrderChanges((change) =>
    setHeld((before) => ({ ...before, order: before.order && change(before.order) })),
  );
  return held.order;
}
