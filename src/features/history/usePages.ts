import { useEffect, useRef } from 'react';

import { tellFailure } from '@/data/util/failure';
import { useRead } from '@/data/util/useRead';

export const PAGE = 5;

export interface Page<T> {
  items: readonly T[];
  /** How many entries all pages hold, where the server counts them. */
  total?: number;
  /** For lists whose last page is known by being short. */
  isLast?: boolean;
}

interface Pages<T> extends Page<T> {
  /** One for each load from the start: pages that were asked for before it are dropped. */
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
) {
  // Read again, the list is as long as it was: the customer may stand at its end.
  const shown = useRef({ key, count: PAGE });
  const { data, change, ...read } = useRead<Pages<T>>(key, async () => {
    const next = shown.current.key === key ? shown.current.count : PAGE;
    const offsets = Array.from({ length: next / PAGE }, (_, index) => index * PAGE);
    const pages = await Promise.all(offsets.map(readPage));
    const last = pages.at(-1);
    if (!last || pages.includes(undefined)) return undefined;
    const isLast = last.isLast || (next > PAGE && last.items.length === 0);
    return {
      ...last,
      items: pages.flatMap((page) => page?.items ?? []),
      load: Symbol('load'),
      next,
      paging: isLast ? 'finished' : next > PAGE ? 'following' : 'offered',
    };
  });
  useEffect(() => {
    if (data) shown.current = { key, count: data.next };
  }, [data, key]);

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
    changeItems: (update: (item: T) => T) =>
      change((pages) => ({ ...pages, items: pages.items.map(update) })),
  };
}
