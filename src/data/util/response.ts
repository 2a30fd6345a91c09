import type { Answer, Payload, ServerRecord } from '@/types/base';

interface Outcome {
  status?: unknown;
  status_code?: unknown;
}

/** Whether a call has succeeded. It may also have given nothing, as during maintenance. */
export function responseSuccess<A extends Outcome>(answer: A | null | undefined): answer is A {
  const status = answer?.status || answer?.status_code;
  return status === 200 || status === 201;
}

/** An answer that isn't what was asked for, such as the page of a proxy. */
export class BrokenAnswer extends Error {
  constructor(readonly body?: unknown) {
    super('An unexpected answer');
    this.name = 'BrokenAnswer';
  }
}

/**
 * Makes the fields absent that are null in a fresh answer. The server has null in one answer for
 * what it leaves out of another, and defaults only stand in for what is absent.
 */
export function dropNulls(answer: unknown): void {
  if (typeof answer !== 'object' || answer === null) return;
  const fields = answer as ServerRecord;
  for (const name in fields) {
    if (fields[name] === null) fields[name] = undefined;
    else dropNulls(fields[name]);
  }
}

type Asked<T> = Promise<Answer<T> | undefined>;

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' &&
  value !== null &&
  !Array.isArray(value) &&
  Object.keys(value).length > 0;

/** The answer when it is a success, and nothing when nothing was asked. Any other is a failure. */
export async function successOf<T>(request: Asked<T>): Asked<T> {
  const answer = await request;
  if (answer && !responseSuccess(answer)) throw answer;
  return answer;
}

async function partOf<T, P>(
  request: Asked<T>,
  pick: (body: T) => P,
  isRight: (part: unknown) => boolean,
): Promise<P | undefined> {
  const answer = await successOf(request);
  if (!answer) return undefined;
  const part = pick(answer.data);
  if (!isRight(part)) throw new BrokenAnswer(answer.data);
  return part;
}

/*
 * What was asked for, out of an answer. Each gives nothing when nothing was asked, as during
 * maintenance, and fails when the answer holds something else.
 */

/** The list that an answer is or has as its payload, or that of a named field. */
export function listOf<E>(request: Asked<E[]> | Asked<Payload<E[]>>): Promise<E[] | undefined>;
export function listOf<E, F extends string>(
  request: Asked<{ [Name in F]?: E[] | null }>,
  field: F,
): Promise<E[] | undefined>;
export function listOf(request: Asked<unknown>, field = 'data'): Promise<unknown[] | undefined> {
  const pick = (body: unknown) =>
    Array.isArray(body) ? body : (body as Record<string, unknown[]> | null)?.[field];
  return partOf(request, pick, Array.isArray);
}

/** The record that an answer is. */
export const recordOf = <R extends object>(request: Asked<R>): Promise<R | undefined> =>
  partOf(request, (body) => body, isRecord);

/** The record that an answer has as its payload, or in a named field. An empty list stands for none. */
export function payloadOf<R extends object>(
  request: Asked<Payload<R | []>>,
): Promise<R | undefined>;
export function payloadOf<Body extends object, Field extends keyof Body>(
  request: Asked<Body>,
  field: Field,
): Promise<NonNullable<Body[Field]> | undefined>;
export function payloadOf(request: Asked<unknown>, field = 'data'): Promise<object | undefined> {
  const pick = (body: unknown) => (body as Record<string, object> | null)?.[field];
  return partOf(request, pick as (body: unknown) => object, isRecord);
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
