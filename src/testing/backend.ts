import { signIns, type CustomerKey } from '../../backend/customers';
import type { Providers } from '../../backend/purse';
import type { Arrived, NextAnswer } from '../../backend/switches';
import { ask } from '../../backend/testClient';

const call = async <T>(method: string, path: string, values?: unknown): Promise<T> => {
  const { status, body } = await ask<T>(method, path, values);
  if (status !== 200) throw new Error(`${path}: ${status} ${JSON.stringify(body)}`);
  return body;
};

export interface SwitchValues {
  /** Moves the backend's clock, e.g. "2027-01-06T23:30+09:00"; the app's has `setNow`. */
  now?: string;
  /** Seconds by which the free times lag behind the clock. */
  behind?: number;
  /** State of the service: 1 maintenance, 2 and 3 high load. */
  level?: 0 | 1 | 2 | 3;
  /** Laid over the flags at the start; `status` is the generation of screens. */
  flags?: Record<string, unknown>;
  payments?: Partial<Providers>;
  /** A customer's id, or true for everybody. */
  endSession?: number | true;
}

export interface SignedInCustomer {
  customer_id: number;
  access_token: string;
  refresh_token: string;
  members_card_no: string;
  name: string;
  email: string;
  phone_no: string;
  birth_date: string;
  [field: string]: unknown;
}

/** Also where a test has stopped the time. */
const { setTimeout: later } = globalThis;

/** The stand-in backend of this test worker. */
export const backend = {
  customers: signIns,
  /** A fresh world with all switches off. */
  reset: () => call('POST', '/__/reset'),
  /** What the next request of a path is answered, e.g. ('coupons.json', {status: 500}). */
  next: (path: string, answer: NextAnswer) => call('POST', '/__/next', { path, ...answer }),
  /**
   * Keeps the next answer of a path until it is let go: `const release = await backend.hold(path)`,
   * then `await act(release)`, after which the app has read it and gone on.
   */
  hold: async (path: string, answer?: NextAnswer) => {
    const { id } = await call<{ id: string }>('POST', '/__/hold', { path, answer });
    return async () => {
      await call('POST', '/__/release', { id });
      for (let turn = 0; turn < 10; turn++) await new Promise((done) => later(done, 5));
    };
  },
  /** What has arrived since the reset, as it was sent; only that of one path if given. */
  requests: async (path?: string): Promise<Arrived[]> => {
    const all = await call<Arrived[]>('GET', '/__/requests');
    const turn = ({ headers }: Arrived) => Number(headers['x-sent'] ?? 0);
    all.sort((one, other) => turn(one) - turn(other));
    return path ? all.filter((one) => one.path.endsWith(path.replace(/^\/*/, '/'))) : all;
  },
  switch: (values: SwitchValues) => call('POST', '/__/switch', values),
  /** A message that a shop sends by itself, to Hanako unless told otherwise. */
  write: (text: string, shop = '1301', name: CustomerKey = 'plain') =>
    call('POST', '/__/write', { text, shop, customer: signIns[name].id }),
  /** The record that the app keeps of a signed-in customer, with living tokens. */
  login: (name: CustomerKey = 'plain') =>
    call<SignedInCustomer>('POST', '/__/login', { id: signIns[name].id }),
  /** Mails and text messages that were sent; `code` is the one to type in. */
  messages: () =>
    call<Record<'mails' | 'texts', { to: string; title: string; text: string; code?: string }[]>>(
      'GET',
      '/__/messages',
    ),
};
