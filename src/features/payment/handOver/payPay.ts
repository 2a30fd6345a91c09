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
  // Before the app is left: the link may come back together with the news that the other has opened.
  const back = linkBack(link);
  if (!(await opensApp(step))) {
    back.stop();
    await openPage({ screen: 'WebViewScreen', uri: step.url ?? '', finish });
    return findOutcome(ask, { wait });
  }
  const end = await inOtherApp(back.hasCome);
  back.stop();
  const outcome: Outcome<R> = await findOutcome(ask, { wait });
  const isUnpaid = outcome.kind === 'refused' || outcome.kind === 'cancelled';
  if (end === 'pressedAgain' && isUnpaid) throw new GivenUp();
  return outcome;
}

async function opensApp({ redirectType: kind, deeplink }: PaymentStep): Promise<boolean> {
  if (kind !== redirectType.APP || !deeplink) return false;
  return openUrl(deeplink).then(
    () => true,
    () => false,
  );
}

function linkBack(given: string) {
  let stop = () => undefined as void;
  const hasCome = new Promise<void>((resolve) => {
    stop = addLinkListener((link) => {
      if (isWayBack(link, given)) resolve();
    });
  });
  return { hasCome, stop };
}
