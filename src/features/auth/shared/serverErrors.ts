import { errorText } from '@/data/util/response';
import type { ErrorBody } from '@/types/base';

/** What the server says of a refused call; nothing when the call itself failed, as without a connection. */
export function refusalOf(failure: unknown): ErrorBody | undefined {
  const body = (failure as { data?: unknown } | null | undefined)?.data;
  return typeof body === 'object' && body !== null ? body : undefined;
}

function at(detail: unknown, path: string): unknown {
  return path
    .split('.')
    .reduce<unknown>(
      (record, name) =>
        typeof record === 'object' && record !== null
          ? (record as Record<string, unknown>)[name]
          : undefined,
      detail,
    );
}

/**
 * The server's messages by the fields of a form. `places` says where in its `ErrorDetail` each field
 * finds its own, such as "Customer.email"; of several places the first with a message counts. Of a
 * list of messages a field shows the first, or all of them as "whole".
 */
export function fieldErrors<Field extends string>(
  failure: unknown,
  places: Record<Field, string | string[]>,
  extent: 'first' | 'whole' = 'first',
): Partial<Record<Field, string>> {
  const detail = refusalOf(failure)?.ErrorDetail;
  const message = (path: string) => {
    const found = at(detail, path);
    return errorText(extent === 'first' && Array.isArray(found) ? found[0] : found);
  };
  const errors: Partial<Record<Field, string>> = {};
  for (const field of Object.keys(places) as Field[]) {
    const text = [places[field]].flat().map(message).find(Boolean);
    if (text) errors[field] = text;
  }
  return errors;
}
