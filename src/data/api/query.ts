import type { Id, ShopId } from '@/types/base';

/** What can stand in an address: absent and null are written as "undefined" and "null". */
export type QueryValue = string | number | boolean | null | undefined;

export type QueryPair = readonly [name: string, value: QueryValue];

type QueryFields = Record<string, QueryValue | readonly QueryValue[]>;

/** Percent-encodes a value; ":" and "," stay readable, as in times and lists of ids. */
export function encodeValue(value: QueryValue) {
  return encodeURIComponent(String(value)).replace(/%3A/g, ':').replace(/%2C/g, ',');
}

/** `name=value` pairs joined by "&", in the given order. */
export function queryText(pairs: readonly QueryPair[]) {
  return pairs.map(([name, value]) => `${name}=${encodeValue(value)}`).join('&');
}

/** A path with its query. */
export function query(path: string, pairs: readonly QueryPair[]) {
  return pairs.length ? `${path}?${queryText(pairs)}` : path;
}

/** Pairs of a record in its own order; a list gives one `name[]` pair for each element. */
function pairsOf(fields: object, nameOf = (name: string) => name) {
  return Object.entries(fields as QueryFields).flatMap(([name, value]): QueryPair[] =>
    Array.isArray(value)
      ? value.map((item): QueryPair => [`${nameOf(name)}[]`, item])
      : [[nameOf(name), value as QueryValue]],
  );
}

/** `reservations[i][name]` pairs: what a query tells of one person of a booking. */
export function reservationsQuery(
  person: number,
  fields: QueryFields,
  group = 'reservations',
): QueryPair[] {
  return pairsOf(fields, (name) => `${group}[${person}][${name}]`);
}

/** Query of a request's `params`: fields without a value are left out. */
export function serializeParams(params: object) {
  return queryText(pairsOf(params).filter(([, value]) => value !== undefined && value !== null));
}

/** Several stand with commas between them. */
export type Ids = Id | Id[] | null | undefined;

export const joined = (ids: Ids) => (Array.isArray(ids) ? ids.join(',') : ids);

export const shopAndDate = (shopId: ShopId, date: string): QueryPair[] => [
  ['shop_id', shopId],
  ['target_date', date],
];
