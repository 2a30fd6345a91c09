import { errorText } from '@/data/util/response';

/** The server's texts by field; a refusal that names no field has its text under `error`. */
export function refusedFields<K extends string>(
  failure: unknown,
  fields: readonly K[],
): Partial<Record<K | 'error', string>> {
  const detail = (failure as { data?: { ErrorDetail?: unknown } } | undefined)?.data?.ErrorDetail;
  const record = typeof detail === 'object' ? (detail as Partial<Record<K, unknown>> | null) : null;
  const named = fields.flatMap((field) => {
    const text = errorText(record?.[field]);
    return text ? [[field, text]] : [];
  });
  if (named.length > 0) return Object.fromEntries(named);
  const [text] = errorText(detail).split('\n');
  return text ? ({ error: text } as Partial<Record<K | 'error', string>>) : {};
}
