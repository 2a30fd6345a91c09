import axios, { type AxiosResponse } from 'axios';

import { getState } from '@/data/access';
import { ports } from '@/data/ports';
import { logEvent } from '@/data/util/analytics';
import { sameId } from '@/data/util/compare';
import { getAccessToken, getCustomerID } from '@/data/util/customer';
import { getMetaDataLog, logFireStoreWithCollections } from '@/data/util/remoteLog';
import { BrokenAnswer, dropNulls } from '@/data/util/response';
import { isServedAt } from '@/data/util/serviceLevel';
import { Environment } from '@/resources/environment';
import type { Answer, ServerRecord } from '@/types/base';

import { serializeParams } from './query';

export interface RequestOptions {
  /** Path below the base, with its query; the leading "/" may be missing. */
  url?: string;
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Body, sent as JSON. */
  data?: unknown;
  /** Query parameters that are not yet part of `url`. */
  params?: object;
  /** Replaces the signed-in customer's token, for the calls right after a login. */
  token?: string | null;
  header?: Record<string, string>;
  baseURL?: string;
  /** For a read whose status says it all; what is written may always be answered without a body. */
  mayBeEmpty?: boolean;
  /** Writes the outcome to the remote log. */
  isLog?: boolean;
  collectionLog?: string;
  paramsLog?: ServerRecord;
}

const TIMEOUT = 30000;
const LOGIN = 'customers/login.json';
/** Sent by the logout itself, often with a token that the server no longer knows. */
const FORGET_DEVICE = 'customers/remove_device_id.json';

const client = axios.create({
  timeout: TIMEOUT,
  // Addresses always begin with our base, whatever the path looks like.
  allowAbsoluteUrls: false,
  transformRequest: (body) => body,
  paramsSerializer: { serialize: serializeParams },
});

function hostOf(address: string) {
  try {
    return new URL(address).host;
  } catch {
    return undefined;
  }
}

function isHostOf(address: string, own: string[]) {
  const host = hostOf(address);
  return host !== undefined && own.some((other) => hostOf(other) === host);
}

/**
 * The path with its query. An iPhone that finds a bracket there encodes the whole query, and so what is
 * encoded already a second time.
 */
const pathOf = ({ url, params }: RequestOptions) =>
  url && client.getUri({ url, params }).replace(/[[\]]/g, encodeURIComponent);

/** While there is no service only the status document is read. */
function isSuppressed({ url, baseURL }: RequestOptions) {
  const status = Environment.CHECK_MAINTENANCE_API;
  const isStatusRead = Boolean(status) && (url || baseURL || '').includes(status);
  return !isServedAt(getState().stack.highloadFlag?.app_status) && !isStatusRead;
}

function headersFor(options: RequestOptions, base: string, token: string) {
  const { API_HOST, API_HOST_HP, CHECK_MAINTENANCE_API, CHECK_BOOKING_API } = Environment;
  const isOwn = isHostOf(base, [API_HOST, API_HOST_HP, CHECK_MAINTENANCE_API, CHECK_BOOKING_API]);
  return {
    Accept: 'application/json',
    os: 'rn-app',
    'Content-Type': 'application/json',
    ...(isOwn && { 'X-Velmora-Authorization': Environment.VELMORA_AUTH }),
    ...(isOwn && token && { 'X-Velmora-Token': token }),
    ...options.header,
  };
}

/** Begins like a page, or like a list or record that broke off. */
const BROKEN_OFF = /^[\s\uFEFF]*[<{[]/;

/**
 * A text where a list or a record belongs is the page of a proxy, or an answer that broke off. Where
 * nothing belongs, the server may say "OK".
 */
const isReadable = (
  body: unknown,
  { method = 'GET', mayBeEmpty = method !== 'GET' }: RequestOptions,
) => typeof body !== 'string' || (mayBeEmpty && !BROKEN_OFF.test(body));

/** Writes what came of a request; never the headers, which hold the tokens. */
async function writeLog(options: RequestOptions, base: string, outcome: () => ServerRecord) {
  if (!options.isLog || !options.collectionLog) return;
  await logFireStoreWithCollections(options.collectionLog, {
    ...(await getMetaDataLog()),
    ...options.paramsLog,
    ...outcome(),
    url: options.url ?? '',
    base_url: base,
  });
}

/** True for the failure of a call that was cancelled because the session ended: show nothing. */
export function isCancelled(failure: unknown) {
  return axios.isCancel(failure);
}

class ApiRequest {
  /** Cancels by the `url` of the call; two equal calls share one place. */
  readonly pendingRequests = new Map<string | undefined, (reason: string) => void>();
  /** Counts the calls that were not sent because there is no service. */
  heldBack = 0;

  /**
   * Gives the answer; no value when nothing was sent (maintenance), the session has ended or the
   * customer has gone meanwhile. Fails with the answer of an HTTP error, with the client's error when
   * no answer came, and with `BrokenAnswer` when it can't be read.
   */
  async call<T = unknown>(options: RequestOptions): Promise<Answer<T> | undefined> {
    if (isSuppressed(options)) {
      this.heldBack += 1;
      return undefined;
    }

    const { url, method = 'GET', data } = options;
    const base = options.baseURL || Environment.API_HOST;
    const storedToken = getAccessToken(getState().auth);
    const customer = getCustomerID(getState().auth);
    const hasGone = () => !!customer && !sameId(customer, getCustomerID(getState().auth));
    const token = options.token || storedToken;
    const headers = headersFor(options, base, token);
    // Queries hold phone numbers and passwords.
    logEvent('tracking_token', { url: url?.split('?')[0], method });

    const { token: cancelToken, cancel } = axios.CancelToken.source();
    this.pendingRequests.set(url, cancel);
    try {
      const answer = await client.request<T>({
        url: pathOf(options),
        method,
        // Written out at once, so that the caller may go on with its record. Null, not undefined:
        // the client drops the content type of a request without a body.
        data: data === undefined ? null : JSON.stringify(data),
        headers,
        baseURL: base,
        cancelToken,
      });
      this.pendingRequests.delete(url);
      if (!isReadable(answer.data, options)) throw new BrokenAnswer(answer.data);
      answer.data ??= {} as T;
      dropNulls(answer.data);
      void writeLog(options, base, () => ({
        response: JSON.stringify(answer.data),
        status: answer.status,
      }));
      if (hasGone()) return undefined;
      return answer as unknown as Answer<T>;
    } catch (error) {
      const answer = axios.isAxiosError(error) ? error.response : undefined;
      void writeLog(options, base, () => ({
        error_message: error instanceof Error ? error.message : '',
        status: answer?.status ?? '',
      }));
      if (hasGone()) return undefined;
      if (!answer) throw error;
      if (!this.endsSession(answer, url, base)) throw answer;
      // Only the stored session can end; the token may have been replaced or cleared since.
      const isOutdated = token === storedToken && getAccessToken(getState().auth) !== token;
      if (!isOutdated && !url?.includes(FORGET_DEVICE)) this.expireSession();
      return undefined;
    }
  }

  cancelAllRequests() {
    for (const [url, cancel] of this.pendingRequests) {
      this.pendingRequests.delete(url);
      cancel(`Cancel request: ${url}`);
    }
  }

  private endsSession(answer: AxiosResponse, url: string | undefined, base: string) {
    const { API_HOST, API_HOST_HP } = Environment;
    return (
      answer.status === 401 && !url?.includes(LOGIN) && isHostOf(base, [API_HOST, API_HOST_HP])
    );
  }

  private expireSession() {
    this.cancelAllRequests();
    // The callers of the ended calls come first, so that no popup of theirs covers the alert.
    setTimeout(() => ports.sessionExpired?.(), 0);
  }
}

export const request = new ApiRequest();

type Extras = Omit<RequestOptions, 'url' | 'method' | 'data'>;

export const get = <T>(url: string, extras?: Extras) => request.call<T>({ url, ...extras });

export const post = <T>(url: string, data: unknown, extras?: Extras) =>
  request.call<T>({ url, method: 'POST', data, ...extras });

export const put = <T>(url: string, data: unknown, extras?: Extras) =>
  request.call<T>({ url, method: 'PUT', data, ...extras });
