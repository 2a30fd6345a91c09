import { addForegroundListener } from '@/platform/appState';
import { addLinkListener, hasAppFor, openUrl } from '@/platform/links';
import { ConfigPayPay, redirectType } from '@/resources/constants/payments';
import type { PaymentStep } from '@/types/payment';

import { isWayBack } from './page.rules';

/** What PayPay is asked for: the way through its app if that is there, else through its web page. */
export async function payPayWay({ link, finish }: { link: string; finish: string }) {
  const isInstalled = await hasAppFor(ConfigPayPay.paypay.urlScheme).catch(() => false);
  return isInstalled
    ? { redirect_type: redirectType.APP, redirect_url: link }
    : { redirect_type: redirectType.WEB, redirect_url: finish };
}

let stopWaiting = () => {};

interface WayBack {
  /** Which the app was given for the way back. */
  link: string;
  /** Once. */
  onLink: () => void;
  /** Each time the customer comes back by himself, to whatever place. */
  onReturn: () => void;
}

/**
 * Opens the PayPay app, if the payment leads there, and tells when the customer is back from it. Only
 * the last payment waits for that. Gives whether it was opened.
 */
export async function openPayPayApp(
  { redirectType: kind, deeplink }: PaymentStep,
  { link, onLink, onReturn }: WayBack,
): Promise<boolean> {
  if (kind !== redirectType.APP || !deeplink) return false;
  stopWaiting();
  // Before the app is left: the link may come back together with the news that the other has opened.
  const stops = [
    addForegroundListener(onReturn),
    addLinkListener((url) => {
      if (!isWayBack(url, link)) return;
      stopWaiting();
      onLink();
    }),
  ];
  stopWaiting = () => stops.forEach((stop) => stop());
  return openUrl(deeplink).then(
    () => true,
    () => {
      stopWaiting();
      return false;
    },
  );
}
