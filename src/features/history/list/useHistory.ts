import { useEffect, useRef } from 'react';

import { getFutureReservation, getPastReservation } from '@/data/api/reservations';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { tellFailure } from '@/data/util/failure';
import { BrokenAnswer, listOf, recordOf } from '@/data/util/response';
import { useRead } from '@/data/util/useRead';
import { useVisit } from '@/data/util/useClock';
import type { FutureReservation, Order } from '@/types/reservation';

import { useOrderChanges } from '../orderChanges';

const PAGE = 5;

interface PastVisits {
  /** One for each load from the start: pages that were asked for before it are dropped. */
  load: symbol;
  orders: readonly Order[];
  /** Of all visits, as the server counts them. */
  total: number;
  /** Where the next page begins. */
  next: number;
  /** More visits are offered, then follow by themselves at the end of the list, until there are none. */
  paging: 'offered' | 'following' | 'finished';
}

async function readPage(offset: number) {
  const answer = await recordOf(getPastReservation(PAGE, offset));
  if (!answer) return undefined;
  const { orders, total_count } = answer;
  if (!Array.isArray(orders)) throw new BrokenAnswer(answer);
  return { orders: orders.slice(0, PAGE), total: Number(total_count) || 0 };
}

async function readFirst(): Promise<PastVisits | undefined> {
  const page = await readPage(0);
  return page && { ...page, load: Symbol('load'), next: PAGE, paging: 'offered' };
}

/** What the customer has booked, and where they have been; read for each visit to the screen. */
export function useHistory() {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const key = customer ? String(customer) : undefined;
  const upcoming = useRead<FutureReservation[]>(key, () => listOf(getFutureReservation()));
  const past = useRead<PastVisits>(key, readFirst);
  const { data, change } = past;

  const visit = useVisit();
  const reloadUpcoming = upcoming.reload;
  const reloadPast = past.reload;
  useEffect(() => {
    if (visit < 2) return;
    void reloadUpcoming();
    void reloadPast();
  }, [reloadPast, reloadUpcoming, visit]);

  useOrderChanges((apply) => change((visits) => ({ ...visits, orders: visits.orders.map(apply) })));

  const asking = useRef<symbol>(undefined);
  const loadMore = async () => {
    if (!data || data.paging === 'finished' || asking.current === data.load) return;
    const { load } = data;
    asking.current = load;
    const update = (part: (visits: PastVisits) => Partial<PastVisits>) =>
      change((visits) => (visits.load === load ? { ...visits, ...part(visits) } : visits));

    update(() => ({ paging: 'following' }));
    try {
      let { next } = data;
      let count: number | undefined;
      do {
        const page = await readPage(next);
        count = page?.orders.length;
        next += PAGE;
        update(({ orders }) =>
          page
            ? {
                orders: [...orders, ...page.orders],
                next,
                paging: count ? 'following' : 'finished',
              }
            : { paging: 'offered' },
        );
        // A few more visits may not move the end of the list away, and only then it is told again.
      } while (count && count < PAGE);
    } catch (failure) {
      update(() => ({ paging: 'offered' }));
      tellFailure(failure);
    }
    if (asking.current === load) asking.current = undefined;
  };

  return {
    isSignedIn: !!customer,
    upcoming: { list: upcoming.data ?? [], status: upcoming.status, reload: reloadUpcoming },
    past: {
      list: data?.orders ?? [],
      total: data?.total ?? 0,
      status: past.status === 'ready' && !data?.orders.length ? ('empty' as const) : past.status,
      paging: data?.paging ?? ('offered' as const),
      reload: reloadPast,
    },
    isLoading: [upcoming, past].some((read) => read.status === 'loading' || read.isRefreshing),
    reload: () => void Promise.all([reloadUpcoming(), reloadPast()]),
    loadMore: () => void loadMore(),
    onEndReached: () => {
      if (data?.paging === 'following') void loadMore();
    },
  };
}
