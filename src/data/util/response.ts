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

const isEmpty = (value: unknown): boolean =>
  value === undefined ||
  value === null ||
  (typeof value === 'object' && Object.keys(value).length === 0);

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && !Array.isArray(value) && !isEmpty(value);

/** The answer when it is a success, and nothing when nothing was asked. Any other is a failure. */
export async function successOf<T>(request: Asked<T>): Asked<T> {
  const answer = await request;
  if (answer && !responseSuccess(answer)) throw answer;
  return answer;
}

/** Some refusals arrive as a success, and say only in their body what they are. */
function refusalIn(body: unknown): number | undefined {
  const { status_code, status } = (body ?? {}) as Outcome;
  const said = Number(status_code ?? status);
  return said >= 400 ? said : undefined;
}

interface Part<P> {
  pick: (body: never) => unknown;
  isRight: (part: unknown) => boolean;
  /** Stands for what the server leaves out because it is empty. */
  nothing?: P;
}

async function partOf<P>(
  request: Asked<unknown>,
  { pick, isRight, nothing }: Part<P>,
): Promise<P | undefined> {
  const answer = await successOf(request);
  if (!answer) return undefined;
  const part = pick(answer.data as never);
  if (isRight(part)) return part as P;
  const status = refusalIn(answer.data);
  if (status) throw { ...answer, status };
  if (nothing && isEmpty(part)) return nothing;
  throw new BrokenAnswer(answer.data);
}

/*
 * What was asked for, out of an answer. Each gives nothing when nothing was asked, as during
 * maintenance, and fails when the answer holds something else. The server may leave out a list or
 * record that is empty: `listOf` and `fieldsOf` give an empty one then. The others take it for a
 * failure, for where something hangs on it.
 */

const fieldOf = (name: string) => (body: ServerRecord | null) => body?.[name];

const listIn = (field: string) => ({
  pick: (body: ServerRecord | unknown[] | null) =>
    Array.isArray(body) ? body : fieldOf(field)(body),
  isRight: Array.isArray,
});

interface ReadsList {
  <E>(request: Asked<E[]> | Asked<Payload<E[]>>): Promise<E[] | undefined>;
  <E, F extends string>(
    request: Asked<{ [Name in F]?: E[] | null }>,
    field: F,
  ): Promise<E[] | undefined>;
}

/** The list that an answer is or has as its payload, or that of a named field. */
export const listOf: ReadsList = (request: Asked<unknown>, field = 'data') =>
  partOf<never[]>(request, { ...listIn(field), nothing: [] });

/** The same where money or a booking hangs on it: a missing list is a failure. */
export const certainListOf: ReadsList = (request: Asked<unknown>, field = 'data') =>
  partOf<never[]>(request, listIn(field));

/** A record that an empty one can stand for. */
type Loose<R> = Record<never, never> extends R ? R : Partial<R>;

/** The record that an answer is, or has in a field. Each of its own fields may be absent. */
export function fieldsOf<R extends object>(request: Asked<R>): Promise<Loose<R> | undefined>;
export function fieldsOf<Body extends object, Field extends keyof Body>(
  request: Asked<Body>,
  field: Field,
): Promise<Loose<Exclude<NonNullable<Body[Field]>, []>> | undefined>;
export function fieldsOf(request: Asked<unknown>, field?: string): Promise<object | undefined> {
  const pick = field ? fieldOf(field) : (body: unknown) => (refusalIn(body) ? undefined : body);
  return partOf<object>(request, { pick, isRight: isRecord, nothing: {} });
}

/** The record that an answer is. */
export const recordOf = <R extends object>(request: Asked<R>): Promise<R | undefined> =>
  partOf<R>(request, { pick: (body) => body, isRight: isRecord });

/** The record that an answer has as its payload, or in a named field. An empty list stands for none. */
export function payloadOf<R extends object>(
  request: Asked<Payload<R | []>>,
): Promise<R | undefined>;
export function payloadOf<Body extends object, Field extends keyof Body>(
  request: Asked<Body>,
  field: Field,
): Promise<NonNullable<Body[Field]> | undefined>;
export function payloadOf(request: Asked<unknown>, field = 'data'): Promise<object | undefined> {
  return partOf(request, { pick: fieldOf(field), isRight: isRecord });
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
