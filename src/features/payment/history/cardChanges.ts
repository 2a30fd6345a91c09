import { useEffect, useEffectEvent } from 'react';

import { sameId } from '@/data/util/compare';
import type { Id } from '@/types/base';

interface GiftCard {
  id?: Id;
  status?: Id;
  gift_card_number?: string;
}

type Change = <Card extends GiftCard>(card: Card) => Card;

const listeners = new Set<(change: Change) => void>();

/** What has become of a card; all screens that hold it take it over. */
export function changeCard(id: Id | undefined, part: Omit<GiftCard, 'id'>): void {
  listeners.forEach((listener) =>
    listener((card) => (sameId(card.id, id) ? { ...card, ...part } : card)),
  );
}

/** Runs for each change, which leaves other cards as they are. */
export function useCardChanges(apply: (change: Change) => void): void {
  const tell = useEffectEvent(apply);
  useEffect(() => {
    const listener = (change: Change) => tell(change);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, []);
}
