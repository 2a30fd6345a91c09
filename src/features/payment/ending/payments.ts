import { failureOf } from '@/data/requests/failure';
import { sleep } from '@/data/util/timing';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { now } from '@/platform/clock';
import type { Answer, Payload } from '@/types/base';
import type { PaymentStep } from '@/types/payment';
import { whenFree } from '@/ui/popup/turns';

import { openPage, type Page, type PageEnd } from '../handOver/page';
import { goOnLater, isPaying, uncovered } from '../handOver/payOnce';
import { openPayPayApp } from '../handOver/payPay';
import { hasQuestion, isInTheWay } from './ending.rules';
import {
  correct,
  forget,
  isOpen,
  leave,
  openPayments,
  remember,
  settle,
  trust,
  type Payment,
} from './memory';
import { findOutcome, outcomeOf, type End, type Outcome } from './outcome';
import { asksToPayAgain, showLate } from './questions';

type Asked<T> = Promise<Answer<Payload<T | [] | ''>> | undefined>;

/** What is particular to paying for one kind of thing. */
interface Handling<Question, Result> {
  purpose: Payment['purpose'];
  /** `isAgain`: it was asked before, and may have been done without an answer. */
  ask: (payment: Payment<Question>, isAgain: boolean) => Promise<Outcome<Result>>;
  /** Of what was bought, in the list of all that was; empty when the result doesn't tell. */
  idOf: (question: Question, result: Result) => string;
  /** What has come of a payment that the customer is waiting for. */
  tell: (question: Question, end: End<Result>) => unknown;
  /** Over the result of a payment made before: the one just asked for was not made. */
  tellEarlier?: () => void;
  /** Where the customer finds what he has paid for. */
  placeOf: (question: Question) => { listName: string; openList: () => void };
}

interface Options<Result> {
  wait?: number;
  retries?: number;
  /** Reads the result once the page itself has said that it was paid. */
  confirmed?: (query: PageEnd['query']) => Promise<Outcome<Result>>;
}

/** Who wants to pay doesn't wait longer for news of earlier payments. */
const PATIENCE = 5000;
/** The link back from another app comes a moment after the return itself. */
const LINK_TIME = 1000;

/**
 * All payments for one purpose, from what is written down before money can move to what the customer is told.
 * "Not yet", "refused" and "no answer" end none of them: it is asked about again, and while it is open
 * nobody pays for the same thing without having said so.
 */
export function paymentsOf<Question, Result extends object>(handling: Handling<Question, Result>) {
  type Own = Payment<Question>;
  /** Their customer is here again, however he came: the app may have been ended meanwhile. */
  const open = async (thing?: string) => {
    const payments = (await openPayments(handling.purpose, thing)) as Own[];
    return Promise.all(payments.map((one) => (one.left ? one : leave(one))));
  };
  const answers = new Map<string, Promise<Outcome<Result>>>();
  const unasked = new Set<string>();
  /** Who asks the server again may hear that it was done already, which sounds like a no. */
  const paid = new Map<string, Outcome<Result>>();

  /** One question at a time: who comes second shares its answer. */
  const ask = (payment: Own): Promise<Outcome<Result>> => {
    const { key } = payment;
    const question = async (): Promise<Outcome<Result>> => {
      // It has ended meanwhile, or is another customer's.
      if (!(await isOpen(payment))) return { kind: 'cancelled' };
      const outcome = paid.get(key) ?? (await handling.ask(payment, !unasked.delete(key)));
      if (outcome.kind === 'paid') paid.set(key, outcome);
      return outcome;
    };
    const answer = answers.get(key) ?? question().finally(() => answers.delete(key));
    answers.set(key, answer);
    return answer;
  };

  /** For a payment that nobody has waited for: providers confirm one a moment later. */
  const askTwice = (payment: Own, limit?: number) =>
    findOutcome(() => ask(payment), { retries: 1, isAside: true, limit });

  const end = async (payment: Own, outcome: Outcome<Result>) => {
    const { question } = payment;
    if (outcome.kind === 'paid') {
      if (!(await settle(payment, handling.idOf(question, outcome.result)))) return;
    }
    await handling.tell(question, outcome);
  };

  const late = (payment: Own, result: Result) => () =>
    showLate(payment, handling.idOf(payment.question, result), handling.placeOf(payment.question));

  const payOnPage = async (
    payment: Own,
    page: Page,
    { confirmed, ...patience }: Options<Result> = {},
  ) => {
    const { kind, query, close } = await openPage(page);
    if (kind === 'failed') {
      await forget(payment);
      close();
      return handling.tell(payment.question, { kind });
    }
    await leave(payment);
    const isPaid = kind === 'succeeded';
    const question = () => (isPaid && confirmed ? confirmed(query) : ask(payment));
    const outcome = await findOutcome(question, { ...patience, isPaid });
    close();
    if (!isPaid || outcome.kind === 'paid' || outcome.kind === 'cancelled') {
      return end(payment, outcome);
    }
    await trust(payment);
    return handling.tell(payment.question, { kind: 'unread' });
  };

  return {
    async begin(about: Pick<Own, 'thing' | 'amount' | 'question' | 'announced'>): Promise<Own> {
      const payment = await remember({ ...about, purpose: handling.purpose });
      unasked.add(payment.key);
      return payment;
    },

    ask,
    payOnPage,

    /** In the PayPay app, where the customer may stay as long as he likes, or on its web page. */
    async payByPayPay(
      payment: Own,
      {
        step,
        link,
        finish,
        wait,
      }: { step: PaymentStep; link: string; finish: string; wait?: number },
    ) {
      const isHere = NavigationHelper.stay();
      const onLink = goOnLater(async () => {
        await leave(payment);
        await end(payment, await findOutcome(() => ask(payment), { wait }));
      });
      const onReturn = async () => {
        // Each time: he may have gone back there to pay.
        await leave(payment);
        await sleep(LINK_TIME);
        const outcome = await askTwice(payment);
        // The link, or another payment, has the word.
        if (outcome.kind !== 'paid' || isPaying()) return;
        if (isHere()) await end(payment, outcome);
        else await whenFree(late(payment, outcome.result));
      };
      const isInApp = await openPayPayApp(step, { link, onLink, onReturn: () => void onReturn() });
      if (isInApp) return;
      await payOnPage(payment, { screen: 'WebViewScreen', uri: step.url ?? '', finish }, { wait });
    },

    /**
     * By a request that takes the money itself, and is sent once. The bank may want to ask first:
     * `onQuestion` goes on from there.
     */
    async charge(
      payment: Own,
      send: () => Asked<PaymentStep & Result>,
      onQuestion: (step: PaymentStep) => Promise<unknown>,
    ) {
      const outcome = await outcomeOf(send);
      if (outcome.kind === 'paid') {
        return hasQuestion(outcome.result) ? onQuestion(outcome.result) : end(payment, outcome);
      }
      await leave(payment);
      if (outcome.kind === 'cancelled') return undefined;
      // A browser whose connection is cut sends again by itself: a refusal may be that of the second.
      const isRefused = outcome.kind === 'refused' && failureOf(outcome.failure).kind === 'refused';
      const found = await findOutcome(() => ask(payment), { retries: isRefused ? 0 : 1 });
      if (found.kind === 'paid' || found.kind === 'cancelled') return end(payment, found);
      if (isRefused) await forget(payment);
      return end(payment, outcome);
    },

    /**
     * Asks about all that is open for the same thing. False when that was paid, or when the customer
     * would rather not pay a second time.
     */
    async isWayFree(thing: string): Promise<boolean> {
      const payments = await open(thing);
      const outcomes = await Promise.all(payments.map((one) => askTwice(one, PATIENCE)));
      if (outcomes.some(({ kind }) => kind === 'cancelled')) return false;
      const paid = outcomes.findIndex(({ kind }) => kind === 'paid');
      if (paid >= 0) {
        await end(payments[paid], outcomes[paid]);
        handling.tellEarlier?.();
        return false;
      }
      const time = now().getTime();
      const blocks = (one: Own, index: number) => isInTheWay(one, outcomes[index], time);
      if (payments.some(blocks) && !(await uncovered(asksToPayAgain))) return false;
      await Promise.all(payments.map((one) => correct(one, { isInWay: false })));
      return true;
    },

    /** Payments, of whatever, that were given up without a word: the server says no, and for long. */
    async findGivenUp(): Promise<Own[]> {
      const payments = (await open()).filter(({ isInWay }) => isInWay === undefined);
      const outcomes = await Promise.all(payments.map((one) => askTwice(one, PATIENCE)));
      const time = now().getTime();
      return payments.filter((one, index) => !isInTheWay(one, outcomes[index], time));
    },

    /** Gives the way to tell of a payment that was made while nobody waited for it. */
    async findLate(): Promise<(() => Promise<boolean>) | undefined> {
      const payments = await open();
      const outcomes = await Promise.all(payments.map((one) => askTwice(one)));
      const [tell] = outcomes.flatMap((outcome, index) =>
        outcome.kind === 'paid' ? [late(payments[index], outcome.result)] : [],
      );
      return tell;
    },
  };
}
