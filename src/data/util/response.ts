import type { Answer } from '@/types/base';

interface Outcome {
  status?: unknown;
  status_code?: unknown;
}

/** Whether a call has succeeded. It may also have given nothing, as during maintenance. */
export function responseSuccess<A extends Outcome>(answer: A | null | undefined): answer is A {
  const status = answer?.status || answer?.status_code;
  return status === 200 || status === 201;
}

/** The body of a successful answer; nothing otherwise, for what a screen can do without. */
export async function bodyOf<T>(request: Promise<Answer<T> | undefined>): Promise<T | undefined> {
  try {
    const answer = await request;
    return responseSuccess(answer) ? answer.data : undefined;
  } catch {
    return undefined;
  }
}

/**
 * What the server says about a refusal: takes its `ErrorDetail` (a text, or texts by field), the
 * body that has one, or the failure of the call. Empty when no server text came, as without a
 * connection or after a cancellation.
 */
export function errorText(source: unknown): string {
  if (typeof source === 'string') return source;
  if (typeof source !== 'object' || source === null || source instanceof Error) return '';
  if ('ErrorDetail' in source) return errorText(source.ErrorDetail);
  if ('status' in source && 'data' in source) {
    const { data } = source;
    const hasDetail = typeof data === 'object' && data !== null && 'ErrorDetail' in data;
    return hasDetail ? errorText(data) : '';
  }
  return Object.values(source).map(errorText).filter(Boolean).join('\n');
}
