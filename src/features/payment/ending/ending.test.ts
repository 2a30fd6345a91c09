import { setNow, shiftClock } from '@/platform/clock';
import { keyValueStore } from '@/platform/keyValueStore';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';

import type { Page, PageEnd } from '../handOver/page';
import type { openPayPayApp } from '../handOver/payPay';
import { isInTheWay, isRefusal, isResult, pauseAfter } from './ending.rules';
import { forgetOpenPayments, settle, type Payment } from './memory';
import { findOutcome, type Outcome } from './outcome';
import { paymentsOf } from './payments';

let mockCustomer: Id = 1;
jest.mock('@/data/api/signedIn', () => ({ customerId: () => mockCustomer }));
jest.mock('@/data/util/timing', () => ({
  ...jest.requireActual('@/data/util/timing'),
  sleep: async () => undefined,
}));

/** How a page ends once the customer has done there what he does. */
let mockPage: (page: Page) => Promise<PageEnd['kind']>;
jest.mock('../handOver/page', () => ({
  openPage: async (page: Page) => ({ kind: await mockPage(page), query: {}, close: () => {} }),
}));
let mockWayBack: Parameters<typeof openPayPayApp>[1];
jest.mock('../handOver/payPay', () => ({
  openPayPayApp: async (_: unknown, wayBack: typeof mockWayBack) => {
    mockWayBack = wayBack;
    return true;
  },
}));

let mockAnswer = false;
const mockQuestion = jest.fn(async () => mockAnswer);
const mockTell = jest.fn();
const mockLate = async (payment: Payment) => {
  if (await settle(payment)) mockTell('paid');
  return true;
};
jest.mock('./questions', () => ({
  asksToPayAgain: () => mockQuestion(),
  showLate: (payment: Payment) => mockLate(payment),
}));

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const refusal = { status: 400, data: { ErrorDetail: 'お支払いが完了していません。' } };
const never = new Promise<never>(() => {});
const { UNCLEAR_PAYMENTS } = Constant.ASYNC_STORAGE_KEY;
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

/** What the provider has taken money for, and how the server speaks of it. */
const taken = new Set<number>();
type Server = 'knows' | 'late' | 'silent';
let server: Server;
let last = 0;

const askServer = async ({ question: id }: Payment<number>): Promise<Outcome<{ id: number }>> => {
  if (server === 'silent') return { kind: 'silent' };
  if (!taken.has(id)) return { kind: 'refused', failure: refusal };
  return server === 'late' ? { kind: 'open' } : { kind: 'paid', result: { id } };
};
const paymentsFor = (name: Payment['purpose'], ask = askServer) =>
  paymentsOf<number, { id: number }>({
    purpose: name,
    ask,
    idOf: (_, { id }) => String(id),
    tell: (_, { kind }) => mockTell(kind),
    placeOf: () => ({ listName: '', openList: () => {} }),
  });
const purchase = paymentsFor('purchase');
const order = paymentsFor('treatment');

interface End {
  /** What the customer, or the bank, does where the payment is made. */
  pays?: 'there' | 'after leaving';
  page?: PageEnd['kind'];
  server?: Server;
  /** The phone ends the app meanwhile, or somebody else signs in. */
  ends?: 'app' | 'session';
  /** Milliseconds from the press to the payment. */
  takes?: number;
}

const begin = () => purchase.begin({ thing: 'card', amount: 1, question: ++last, announced: 7 });

/** Presses the button: pays, unless an earlier payment is in the way. */
const methods: Record<string, (end: End) => Promise<unknown>> = {
  'on a page': async (end) => {
    const payment = await begin();
    mockPage = async () => {
      shiftClock(end.takes ?? 0);
      if (end.pays === 'there') taken.add(payment.question);
      return end.ends === 'app' ? never : (end.page ?? 'finished');
    };
    await purchase.payOnPage(payment, { screen: 'WebViewScreen', uri: '' });
    if (end.pays === 'after leaving') taken.add(payment.question);
  },
  'in the PayPay app': async (end) => {
    const payment = await begin();
    await purchase.payByPayPay(payment, { step: {}, link: 'tovaku://', finish: '' });
    shiftClock(end.takes ?? 0);
    if (end.pays === 'there') taken.add(payment.question);
    if (end.ends === 'app') return;
    if (end.page === 'left') mockWayBack.onReturn();
    else mockWayBack.onLink();
    await settled();
    if (end.pays === 'after leaving') taken.add(payment.question);
  },
  'at once': async (end) => {
    const payment = await begin();
    const send = async () => {
      if (end.pays === 'there') taken.add(payment.question);
      if (end.ends === 'app') return never;
      if (!end.pays) throw refusal;
      if (server !== 'knows') throw { status: 403, data: '<html>' };
      if (end.pays === 'after leaving') throw new Error('Network Error');
      return { status: 200, data: { data: { id: payment.question } } } as never;
    };
    await purchase.charge(payment, send, async () => undefined);
    if (end.pays === 'after leaving') taken.add(payment.question);
  },
};

const ends: Record<string, End> = {
  paid: { pays: 'there' },
  'paid on the next day': { pays: 'there', takes: DAY },
  'given up': {},
  'refused by the bank': { page: 'failed' },
  'paid, and the server is late': { pays: 'there', server: 'late' },
  'paid, and no answer comes through': { pays: 'there', server: 'silent' },
  'left while the provider still works': { pays: 'after leaving', page: 'left' },
  'left without paying': { page: 'left' },
  'paid when the phone ends the app': { pays: 'there', ends: 'app' },
  'paid when the session ends': { pays: 'there', server: 'silent', ends: 'session' },
};

type Next = (pay: (end: End) => Promise<unknown>) => Promise<unknown>;
const pressAgain =
  (says: boolean, later = 0): Next =>
  async (pay) => {
    shiftClock(later);
    mockAnswer = says;
    if (await purchase.isWayFree('card')) await pay({ pays: 'there' });
  };

const nexts: Record<string, Next> = {
  'pressed again, and he would rather not': pressAgain(false),
  'pressed again, and he wants to pay twice': pressAgain(true),
  'pressed again some minutes later': pressAgain(false, 5 * MINUTE),
  'another method': () => pressAgain(false)(methods['at once']),
  'looked for': async () => (await purchase.findLate())?.(),
};

beforeEach(async () => {
  setNow('2027-01-06T10:02');
  mockCustomer = 1;
  await forgetOpenPayments();
  taken.clear();
  jest.clearAllMocks();
});

const rows = Object.keys(methods).flatMap((method) =>
  Object.keys(ends).flatMap((end) => Object.keys(nexts).map((next) => [method, end, next])),
);

test.each(rows)('%s: %s, then %s', async (method, end, next) => {
  const { server: speaks = 'knows', ends: by } = ends[end];
  server = speaks;
  const done = methods[method](ends[end]);
  await (by === 'app' ? settled() : done);
  const first = taken.size;
  if (by === 'session') {
    mockCustomer = 2;
    expect(await purchase.isWayFree('card')).toBe(true);
    expect(await purchase.findLate()).toBeUndefined();
    mockCustomer = 1;
  }
  // Nobody hears of a failure when the money has gone.
  if (first) expect(mockTell).not.toHaveBeenCalledWith('failed');

  await nexts[next](methods[method]);
  await settled();
  const wasAsked = mockQuestion.mock.calls.length > 0;
  const toldBefore = mockTell.mock.calls.flat().includes('paid');
  // Twice only with the customer's word, or after he has heard of the first.
  if (taken.size > 1) expect((wasAsked && mockAnswer) || toldBefore).toBe(true);

  // In the end all that was paid is told, each once.
  server = 'knows';
  for (let tell = await purchase.findLate(); tell; tell = await purchase.findLate()) await tell();
  expect(mockTell.mock.calls.flat().filter((one) => one === 'paid')).toHaveLength(taken.size);
});

test('what the server has said once stays, though it refuses to do it again for the link', async () => {
  let asked = 0;
  const once = paymentsFor('purchase', async ({ question: id }) => {
    if (asked++ > 0) return { kind: 'refused', failure: refusal };
    mockWayBack.onLink();
    return { kind: 'paid', result: { id } };
  });
  const payment = await once.begin({ thing: 'card', amount: 1, question: ++last });
  await once.payByPayPay(payment, { step: {}, link: 'tovaku://', finish: '' });
  mockWayBack.onReturn();
  await settled();
  expect(mockTell.mock.calls).toEqual([['paid']]);
});

test('an order whose page has said "paid" is not paid again without a word', async () => {
  server = 'knows';
  mockAnswer = false;
  const begin = () => order.begin({ thing: '7', amount: 1, question: ++last });
  mockPage = async () => 'succeeded';
  await order.payOnPage(await begin(), { screen: 'GmoWebViewScreen', uri: '' });
  expect(mockTell).toHaveBeenCalledWith('unread');
  shiftClock(5 * MINUTE);
  expect(await order.isWayFree('7')).toBe(false);
  mockAnswer = true;
  expect(await order.isWayFree('7')).toBe(true);
});

test('where nothing comes through, nobody waits for minutes', async () => {
  jest.useFakeTimers();
  const outcome = findOutcome(() => never);
  await jest.advanceTimersByTimeAsync(40_000);
  jest.useRealTimers();
  expect(await outcome).toEqual({ kind: 'silent' });
});

test('payments that a slow phone gives late are not forgotten', async () => {
  await begin();
  const stored = await keyValueStore.get(UNCLEAR_PAYMENTS);
  await jest.isolateModulesAsync(async () => {
    const { keyValueStore: store } = require('@/platform/keyValueStore');
    const memory: typeof import('./memory') = require('./memory');
    let give!: (text: string | null) => void;
    jest.spyOn(store, 'get').mockReturnValueOnce(new Promise((resolve) => (give = resolve)));
    jest.useFakeTimers();
    const isOpen = memory.hasOpenPayments();
    await jest.advanceTimersByTimeAsync(3000);
    jest.useRealTimers();
    expect(await isOpen).toBe(false);
    await memory.remember({ purpose: 'purchase', thing: 'card', amount: 1, question: 0 });
    give(stored);
    await settled();
    expect(await memory.openPayments()).toHaveLength(2);
  });
});

test('who has gone back to PayPay to pay may have paid a moment ago', async () => {
  server = 'knows';
  mockAnswer = false;
  await purchase.payByPayPay(await begin(), { step: {}, link: 'tovaku://', finish: '' });
  mockWayBack.onReturn();
  await settled();
  shiftClock(5 * MINUTE);
  mockWayBack.onReturn();
  await settled();
  expect(await purchase.isWayFree('card')).toBe(false);
  shiftClock(MINUTE);
  expect(await purchase.isWayFree('card')).toBe(true);
});

test.each([
  ['the server says no', { status: 400, data: { ErrorDetail: 'いいえ' } }, true],
  ['with a number alone', { status: 400, data: { StatusId: 2 } }, true],
  ['a proxy', { status: 403, data: '<html>Forbidden</html>' }, false],
  ['a gateway', { status: 404, data: { message: 'Not Found' } }, false],
  ['too many requests', { status: 429, data: null }, false],
  ['nothing but a status', { status: 500, data: {} }, false],
  ['no answer', new Error('Network Error'), false],
])('%s: refused is %s', (_, failure, isNo) => expect(isRefusal(failure)).toBe(isNo));

test.each([
  [[], false],
  ['', false],
  [null, false],
  [{}, false],
  [{ acs: '2' }, false],
  [{ acs: 2, redirectUrl: '' }, false],
  [{ acs: 2, paReq: 'x' }, true],
  [{ id: 1 }, true],
])('%j is a result: %s', (data, isOne) => expect(isResult(data)).toBe(isOne));

test.each([
  ['open', { asked: 3 }, 3000],
  ['open', { asked: 4 }, undefined],
  ['silent', { asked: 1 }, 10000],
  // He has pressed something else, and isn't to be asked because of one lost answer.
  ['silent', { asked: 1, isAside: true }, 3000],
  ['refused', { asked: 1 }, undefined],
  // The bank has said yes.
  ['refused', { asked: 1, isPaid: true }, 3000],
  ['silent', { asked: 4, isPaid: true }, undefined],
  ['open', { asked: 2, retries: 1 }, undefined],
] as const)('after "%s" %j the next question waits %s ms', (reply, asked, pause) => {
  expect(pauseAfter(reply, asked)).toBe(pause);
});

test.each([
  [{ kind: 'refused', failure: refusal }, MINUTE - 1, true],
  [{ kind: 'refused', failure: refusal }, MINUTE, false],
  // Of an order that has changed nobody says whether it was paid.
  [{ kind: 'refused', failure: { status: 400, data: { StatusId: 2 } } }, MINUTE, true],
  [{ kind: 'missing' }, MINUTE, false],
  [{ kind: 'open' }, 10 * MINUTE, true],
  [{ kind: 'silent' }, 10 * MINUTE, true],
])('%j %i ms after it was left: in the way is %s', (outcome, time, isSo) => {
  expect(isInTheWay({ left: 0 }, outcome, time)).toBe(isSo);
  expect(isInTheWay({ left: 0, isInWay: false }, outcome, time)).toBe(false);
});
