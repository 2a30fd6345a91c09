import { useEffect, useRef } from 'react';

import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import type { Id } from '@/types/base';

export const PAGE = 5;

export interface Page<T> {
  items: readonly T[];
  /** How many entries all pages hold, where the server counts them. */
  total?: number;
  /** For lists whose last page is known by being short. */
  isLast?: boolean;
}

interface Pages<T> extends Page<T> {
  /** Another one whenever the list begins anew: pages that were asked for before are dropped. */
  load: symbol;
  /** Where the next page begins. */
  next: number;
  /** More is offered, then follows by itself at the end of the list, until there is none. */
  paging: 'offered' | 'following' | 'finished';
}

/** A list that is read in pages of five, up to an empty one or one that says it is the last. */
export function usePages<T>(
  key: string | undefined,
  readPage: (offset: number) => Promise<Page<T> | undefined>,
  idOf: (item: T) => Id | undefined,
) {
  const firstIds = (items: readonly T[]) => String(items.slice(0, PAGE).map(idOf));
  const shown = useRef<Pages<T>>(undefined);
  /** The customer has changed an entry, of which the server may know more than is shown. */
  const isChanged = useRef(false);
  const { data, change, ...read } = useRead<Pages<T>>(key, async () => {
    const count = (isChanged.current && shown.current?.next) || PAGE;
    const offsets = Array.from({ length: count / PAGE }, (_, index) => index * PAGE);
    const [first, ...others] = await Promise.all(offsets.map(readPage));
    if (!first || others.includes(undefined)) return undefined;
    isChanged.current = false;
    const before = shown.current;
    // Nothing new: whoever comes back may stand far down in the list.
    if (before && firstIds(first.items) === firstIds(before.items)) {
      const items = [first, ...others].flatMap((page) => page?.items ?? []);
      return { ...before, ...first, items: [...items, ...before.items.slice(count)] };
    }
    const paging = first.isLast ? 'finished' : 'offered';
    return { ...first, load: Symbol('load'), next: PAGE, paging };
  });
  useEffect(() => {
    shown.current = data;
  }, [data]);

  const asking = useRef<symbol>(undefined);
  const loadMore = async () => {
    if (!data || data.paging === 'finished' || asking.current === data.load) return;
    const { load } = data;
    asking.current = load;
    const update = (part: (pages: Pages<T>) => Partial<Pages<T>>) =>
      change((pages) => (pages.load === load ? { ...pages, ...part(pages) } : pages));

    update(() => ({ paging: 'following' }));
    try {
      let { next } = data;
      let count: number | undefined;
      do {
        const page = await readPage(next);
        count = page?.isLast ? 0 : page?.items.length;
        next += PAGE;
        update(({ items }) =>
          page
            ? { items: [...items, ...page.items], next, paging: count ? 'following' : 'finished' }
            : { paging: 'offered' },
        );
        // A few more entries may not move the end of the list away, and only then it is told again.
      } while (count && count < PAGE);
    } catch (failure) {
      update(() => ({ paging: 'offered' }));
      tellFailure(failure);
    }
    if (asking.current === load) asking.current = undefined;
  };

  return {
    ...read,
    items: data?.items ?? [],
    total: data?.total ?? 0,
    paging: data?.paging ?? ('offered' as const),
    status: data?.items.length === 0 ? ('empty' as const) : read.status,
    loadMore: () => void loadMore(),
    changeItems: (update: (item: T) => T) => {
      isChanged.current = true;
      change((pages) => ({ ...pages, items: pages.items.map(update) }));
      // The answer on its way may not know of it yet.
      if (read.isRefreshing) void read.reload();
    },
  };
}
