import { call, type SagaGenerator } from 'typed-redux-saga';

import { soon, twice } from '@/data/util/patience';
import { listOf, payloadOf } from '@/data/util/response';
import { createNewest } from '@/data/util/useNewest';
import type { Answer, Payload } from '@/types/base';

/**
 * Body of an answer. Nothing when the request was held back or the session has ended; `failed` when
 * there was a failure.
 */
export function* read<Body, Failed = undefined>(
  request: () => Promise<Answer<Body> | undefined>,
  failed?: Failed,
): SagaGenerator<Body | Failed | undefined> {
  try {
    return (yield* call(request))?.data;
  } catch {
    return failed;
  }
}

/** The list of an answer; nothing when it can't be read, or when nothing was asked. */
export const readList = <Entry>(
  request: () =>
    | Promise<Answer<Entry[]> | undefined>
    | Promise<Answer<Payload<Entry[]>> | undefined>,
) => call(() => listOf(request()).catch(() => undefined));

/** What decides which screens the customer gets, and whether a booking passes the menu. */
export const readFlags = <Flags extends object>(
  request: () => Promise<Answer<Payload<Flags>> | undefined>,
) => call(() => soon(twice(() => payloadOf(request()))).catch(() => undefined));

/** The home and the list of coupons both read them: what began last counts. */
export const couponReads = createNewest();

/** Of a load that the app makes by itself a failure is told only where there is nothing to show. */
export const isTold = (isUnasked: boolean | undefined, known: unknown, before?: boolean) =>
  !isUnasked || !known || !!before;

// A proxy or a broken server can answer with a page where a list or a record belongs.

export const asList = <Entry>(value: Entry[] | undefined): Entry[] =>
  Array.isArray(value) ? value : [];

export const asRecord = <Fields extends object>(value: Fields | undefined): Partial<Fields> =>
  value && typeof value === 'object' && !Array.isArray(value) ? value : {};
