import { addLinkListener, hasAppFor, openUrl } from '@/platform/links';
import { ConfigPayPay, redirectType } from '@/resources/constants/payments';
import type { PaymentStep } from '@/types/payment';

import { findOutcome, type Asked, type Outcome } from './outcome';
import { openPage } from './page';
import { isWayBack } from './page.rules';
import { GivenUp, inOtherApp } from './payOnce';

/** What PayPay is asked for: the way through its app if that is there, else through its web page. */
export async function payPayWay({ link, finish }: { link: string; finish: string }) {
  const isInstalled = await hasAppFor(ConfigPayPay.paypay.urlScheme).catch(() => false);
  return isInstalled
    ? { redirect_type: redirectType.APP, redirect_url: link }
    : { redirect_type: redirectType.WEB, redirect_url: finish };
}

interface Road<R> {
  /** The server's answer to the new payment. */
  step: PaymentStep;
  /** The link for the way back from the app, and the address for that from the page. */
  link: string;
  finish: string;
  ask: () => Asked<R>;
  /** Before each question. */
  wait?: number;
}

/** Takes the customer to the PayPay app, or to its web page, and finds out what came of it. */
export async function payWithPayPay<R>({ step, link, finish, ask, wait }: Road<R>) {
  if (!(await opensApp(step))) {
    await openPage({ screen: 'WebViewScreen', uri: step.url ?? '', finish });
    return findOutcome(ask, { wait });
  }
  if ((await inOtherApp(linkBack(link))) === 'back') return findOutcome(ask, { wait });

  // He has come back by himself. Most often he hasn't paid, and shall not wait long for the new try.
  const outcome: Outcome<R> = await findOutcome(ask, { wait, retries: 1 });
  if (outcome.kind === 'refused' || outcome.kind === 'open') throw new GivenUp();
  return outcome;
}

async function opensApp({ redirectType: kind, deeplink }: PaymentStep): Promise<boolean> {
  if (kind !== redirectType.APP || !deeplink) return false;
  return openUrl(deeplink).then(
    () => true,
    () => false,
  );
}

const linkBack = (given: string) =>
  new Promise<void>((resolve) => {
    const stop = addLinkListener((link) => {
      if (!isWayBack(link, given)) return;
      stop();
      resolve();
    });
  });
