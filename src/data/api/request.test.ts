import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { register } from '@/data/ports';
import { clearAllDataAuth, updateUserInfo } from '@/data/store/actions/auth';
import { clearAllDataStack, setTingHighLoadFlag } from '@/data/store/actions/stack';
import { store } from '@/data/store/store';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { sendEvent } from '@/platform/analytics';
import { addDocument } from '@/platform/documentStore';
import { Environment } from '@/resources/environment';
import { backend } from '@/testing/backend';

import { deleteDeviceId, login } from './account';
import { checkBookingConfig, checkMaintenanceStatus } from './content';
import { getCoupons } from './coupons';
import { get, isCancelled, post, request } from './request';

jest.mock('@/platform/analytics', () => ({ sendEvent: jest.fn(async () => undefined) }));
jest.mock('@/platform/documentStore', () => ({ addDocument: jest.fn(async () => undefined) }));

const sessionExpired = jest.fn();
const alertDue = () => new Promise((resolve) => setTimeout(resolve, 20));

const failureOf = (call: Promise<unknown>) =>
  call.then(
    () => {
      throw new Error('The call should have failed');
    },
    (failure) => failure,
  );

let stored: string;

beforeEach(async () => {
  jest.clearAllMocks();
  register({ sessionExpired });
  store.dispatch(clearAllDataStack());
  store.dispatch(clearAllDataAuth());
  const { customer_id, access_token } = await backend.login();
  store.dispatch(updateUserInfo({ customer_id, access_token }));
  stored = access_token;
});

const PREFS = 'prefs.json';
/** The last one: a load of the test file before may still have been under way. */
const sentHeaders = async () => (await backend.requests(`/api/v2/${PREFS}`)).at(-1)?.headers;

test('says who is asking', async () => {
  await get(`api/v2/${PREFS}`, { token: '' });
  expect(await sentHeaders()).toMatchObject({
    accept: 'application/json',
    'content-type': 'application/json',
    os: 'rn-app',
    'x-velmora-token': stored,
  });
});

test.each([
  ['a token of its own', { token: 'fresh' }, 'fresh'],
  ['a header of its own', { token: 'fresh', header: { 'X-Velmora-Token': 'header' } }, 'header'],
])('a call may bring %s', async (_, extras, expected) => {
  await get(`/api/v2/${PREFS}`, extras);
  expect(await sentHeaders()).toHaveProperty('x-velmora-token', expected);
});

test('sends no token header while nobody is signed in', async () => {
  store.dispatch(clearAllDataAuth());
  await get(`/api/v2/${PREFS}`);
  expect(await sentHeaders()).not.toHaveProperty('x-velmora-token');
});

test.each([
  [1, false],
  ['1', false],
  [3, false],
  [2, true],
])(
  'at level %p the status document is read, other requests are sent: %p',
  async (level, isSent) => {
    store.dispatch(setTingHighLoadFlag({ app_status: level }));
    expect((await checkMaintenanceStatus())?.status).toBe(200);
    expect((await checkBookingConfig())?.status).toBe(isSent ? 200 : undefined);
    expect((await get(`/api/v2/${PREFS}`))?.status).toBe(isSent ? 200 : undefined);
    expect(await backend.requests()).toHaveLength(isSent ? 3 : 1);
  },
);

test('a refusal fails with the answer, a lost connection with "Network Error"', async () => {
  const refusal = { ErrorTitle: '受付不可', ErrorDetail: { phone_no: ['番号が違います'] } };
  await backend.next(PREFS, { status: 500, body: refusal });
  expect(await failureOf(get(`/api/v2/${PREFS}`))).toMatchObject({ status: 500, data: refusal });

  await backend.next(PREFS, { fail: 'cut' });
  const lost = await failureOf(get(`/api/v2/${PREFS}`));
  expect(lost).toMatchObject({ message: 'Network Error' });
  expect(lost).not.toHaveProperty('data');
});

test('an answer that is no record or list fails; a write may be answered without one', async () => {
  const read = () => get(`/api/v2/${PREFS}`);
  await backend.next(PREFS, { html: '<h1>工事中</h1>' });
  expect(await failureOf(read())).toMatchObject({ name: 'BrokenAnswer', body: '<h1>工事中</h1>' });
  for (const text of ['', 'OK', '[{"id": 1']) {
    await backend.next(PREFS, { text });
    expect(await failureOf(read())).toMatchObject({ name: 'BrokenAnswer' });
  }
  await backend.next(PREFS, { text: 'null' });
  expect(await read()).toMatchObject({ data: {} });

  const write = () => post('/api/v2/fcm_customers.json', {});
  for (const text of ['', 'OK', 'null']) {
    await backend.next('fcm_customers.json', { text });
    expect(await write()).toMatchObject({ status: 200 });
  }
  for (const text of ['<h1>工事中</h1>', '\n{"id": 1']) {
    await backend.next('fcm_customers.json', { text });
    expect(await failureOf(write())).toMatchObject({ name: 'BrokenAnswer' });
  }
});

test('defaults stand in for what the server has null for, at any depth', async () => {
  await backend.next(PREFS, { body: { list: null, shops: [{ no: 0, open: false, days: null }] } });
  const answer = await get<{ list?: []; shops: { days?: [] }[] }>(`api/v2/${PREFS}`);
  const { list = [], shops } = answer!.data;
  const [{ days = [], ...shop }] = shops;
  expect({ list, days, shop }).toEqual({ list: [], days: [], shop: { no: 0, open: false } });
});

test('an ended session cancels the other calls; the alert comes after all callers', async () => {
  const seen: string[] = [];
  sessionExpired.mockImplementation(() => seen.push('alert'));
  await backend.next(PREFS, { fail: 'none', times: 2 });
  await backend.next('terms.json', { status: 401 });

  const others = [`/api/v2/${PREFS}`, `/api/v2/${PREFS}?second`].map(async (url) => {
    const failure = await failureOf(get(url));
    expect(failure.message).toBe(`Cancel request: ${url}`);
    seen.push(isCancelled(failure) ? 'cancelled' : 'failed');
  });
  expect(await get('/api/v2/terms.json')).toBeUndefined();
  seen.push('ended');
  await Promise.all(others);
  await alertDue();

  expect(seen.slice(0, -1).sort()).toEqual(['cancelled', 'cancelled', 'ended']);
  expect(seen.at(-1)).toBe('alert');
  expect(sessionExpired).toHaveBeenCalledTimes(1);
  expect(request.pendingRequests.size).toBe(0);
});

test('a wrong password is no ended session', async () => {
  await backend.next('customers/login.json', { status: 401, body: { Error: {} } });
  const failure = await failureOf(login({ email: 'a@example.com', password: 'x' }));
  await alertDue();
  expect(failure).toMatchObject({ status: 401, data: { Error: {} } });
  expect(sessionExpired).not.toHaveBeenCalled();
});

test('the logout and calls of an earlier session end quietly', async () => {
  await backend.next('customers/remove_device_id.json', { status: 401 });
  expect(await deleteDeviceId(1, 'push-1', 'of the last login')).toBeUndefined();

  await backend.next(PREFS, { status: 401, times: 2 });
  const late = [get(`/api/v2/${PREFS}`), get(`/api/v2/${PREFS}?named`, { token: stored })];
  store.dispatch(updateUserInfo({ access_token: 'of the next login' }));
  expect(await Promise.all(late)).toEqual([undefined, undefined]);
  await alertDue();
  expect(sessionExpired).not.toHaveBeenCalled();
});

test('what comes back after the customer has gone is nothing to the next one', async () => {
  await backend.next('terms.json', { status: 400 });
  const late = [get(`/api/v2/${PREFS}`), get('/api/v2/terms.json')];
  store.dispatch(updateUserInfo({ customer_id: 'next' }));
  expect(await Promise.all(late)).toEqual([undefined, undefined]);
});

test("another company's server gets no credentials and can't end the session", async () => {
  let headers = {};
  const foreign = createServer((asked, answer) => {
    headers = asked.headers;
    answer.writeHead(401).end();
  }).listen(0);
  const { port } = foreign.address() as AddressInfo;
  const baseURL = `http://127.0.0.1:${port}/collect?of=${encodeURIComponent(Environment.API_HOST)}`;

  const failure = await failureOf(request.call({ baseURL, method: 'POST', data: { a: 1 } }));
  foreign.close();
  await alertDue();
  expect(failure.status).toBe(401);
  expect(Object.keys(headers).filter((name) => name.startsWith('x-velmora'))).toEqual([]);
  expect(sessionExpired).not.toHaveBeenCalled();
});

test('logs the coupon list when asked to, without tokens', async () => {
  await getCoupons();
  expect(addDocument).not.toHaveBeenCalled();

  RuntimeFlags.app_coupon_logs_flag = true;
  await backend.next('coupons.json', { body: [{ Coupon: { id: 1 } }] });
  await getCoupons();
  await backend.next('coupons.json', { fail: 'cut' });
  await failureOf(getCoupons());
  await alertDue();
  RuntimeFlags.app_coupon_logs_flag = false;

  const documents = jest.mocked(addDocument).mock.calls;
  expect(documents.map(([, collection]) => collection)).toEqual(
    Array(2).fill('log_api_coupons_list'),
  );
  const customer_id = store.getState().auth.userInfo?.customer_id;
  const common = { customer_id, url: `/api/v2/coupons.json?customer_id=${customer_id}` };
  expect(documents[0][2]).toMatchObject({
    ...common,
    response: '[{"Coupon":{"id":1}}]',
    status: 200,
  });
  expect(documents[1][2]).toMatchObject({ ...common, error_message: 'Network Error', status: '' });
  expect(JSON.stringify(documents)).not.toContain(stored);
});

test('tells analytics the path, not what was asked', async () => {
  await post('/api/v2/coupon/verify.json?password=secret', {}).catch(() => undefined);
  expect(sendEvent).toHaveBeenCalledWith(
    'tracking_token',
    expect.objectContaining({ url: '/api/v2/coupon/verify.json', method: 'POST' }),
  );
});
