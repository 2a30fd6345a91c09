/** What can stand in an address: absent and null are written as "undefined" and "null". */
export type QueryValue = string | number | boolean | null | undefined;

export type QueryPair = readonly [name: string, value: QueryValue];

/** Percent-encodes a value; ":" and "," stay readable, as in times and lists of ids. */
export function encodeValue(value: QueryValue) {
  return encodeURIComponent(String(value)).replace(/%3A/g, ':').replace(/%2C/g, ',');
}

/** `name=value` pairs joined by "&", in the given order. */
export function pairs(list: readonly QueryPair[]) {
  return list.map(([name, value]) => `${name}=${encodeValue(value)}`).join('&');
}

/** A path with its query. */
export function query(path: string, list: readonly QueryPair[]) {
  return list.length ? `${path}?${pairs(list)}` : path;
}

/**
 * Query of a request's `params`: a list gives one `name[]` pair for each element, a field without a
 * value is left out.
 */
export function serializeParams(params: object) {
  const list: QueryPair[] = [];
  for (const [name, value] of Object.entries(params)) {
    if (Array.isArray(value)) {
      list.push(...value.map((item): QueryPair => [`${name}[]`, item]));
    } else if (value !== undefined && value !== null) {
      list.push([name, value]);
    }
  }
  return pairs(list);
}
