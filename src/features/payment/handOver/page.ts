import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { openAbove } from '@/navigation/openAbove';

import { finishOf, signOf, type PageSign, type PageSigns } from './page.rules';
import { uncovered } from './payOnce';

export type Page = PageSigns &
  (
    | { screen: 'WebViewScreen' | 'GmoWebViewScreen'; uri: string }
    | { screen: 'SecurityGmo'; html: string }
  );

export interface PageEnd {
  /**
   * - finished: it has come to its finish address, and is closed
   * - succeeded, failed: what it tells of itself; it stays open until `close`
   * - left: the customer has gone back, or was taken to another place
   */
  kind: PageSign['kind'] | 'left';
  query: Record<string, string>;
  /** Brings back the screen below the page. */
  close: () => void;
}

/** Opens a page of a payment provider and waits for its end. Only the first sign of one counts. */
export const openPage = ({ finish, statuses, screen, ...source }: Page): Promise<PageEnd> =>
  uncovered(
    () =>
      new Promise((resolve) => {
        let hasEnded = false;
        /** The phone has closed the page. Opened anew it may refuse what was paid before. */
        let wasGone = false;
        const end = (sign: PageSign | undefined) => {
          if (!sign || hasEnded) return;
          hasEnded = true;
          const isUnsure = wasGone && sign.kind === 'failed';
          resolve({ ...sign, ...(isUnsure && { kind: 'left' }), close });
          if (sign.kind === 'finished') close();
        };
        const signs = { finish, statuses };
        RuntimeFlags.isOnPaymentPage = true;
        const close = openAbove(
          screen,
          {
            ...source,
            checkOnLoadStart: ({ nativeEvent }) => end(finishOf(nativeEvent.url, signs)),
            checkOnLoadEnd: ({ nativeEvent }) => {
              wasGone ||= !nativeEvent.url;
              end(signOf(nativeEvent.url, signs));
            },
          },
          () => {
            RuntimeFlags.isOnPaymentPage = false;
            resolve({ kind: 'left', query: {}, close });
          },
        );
      }),
  );
