import type { FutureReservation, Order } from '@/types/reservation';

export interface Section<R> {
  name: string;
  rows: readonly R[];
}

export interface FlatRow<S, R> {
  section: S;
  /** None for the heading of the section. */
  row?: R;
}

export function flattened<S extends Section<R>, R>(sections: readonly S[]) {
  const rows: FlatRow<S, R>[] = [];
  const headers: number[] = [];
  for (const section of sections) {
    headers.push(rows.length);
    rows.push({ section }, ...section.rows.map((row) => ({ section, row })));
  }
  return { rows, headers };
}

export type HistoryRow =
  | { kind: 'upcoming'; key: string; item: FutureReservation }
  | { kind: 'past'; key: string; item: Order }
  /** Stands in for the rows of a section without any. */
  | { kind: 'nothing'; key: string };

export interface HistorySection extends Section<HistoryRow> {
  name: 'title' | 'upcoming' | 'past';
  count: number;
}

const orNothing = (rows: HistoryRow[], key: string): HistoryRow[] =>
  rows.length > 0 ? rows : [{ kind: 'nothing', key }];

/** The page's title is a section of its own, so that it is pinned first. */
export const historySections = (
  upcoming: readonly FutureReservation[],
  past: readonly Order[],
  total: number,
): HistorySection[] => [
  { name: 'title', count: 0, rows: [] },
  {
    name: 'upcoming',
    count: upcoming.length,
    rows: orNothing(
      upcoming.map((item) => ({ kind: 'upcoming', key: String(item.reservation_id), item })),
      'upcoming',
    ),
  },
  {
    name: 'past',
    count: total,
    rows: orNothing(
      past.map((item) => ({ kind: 'past', key: String(item.id), item })),
      'past',
    ),
  },
];
