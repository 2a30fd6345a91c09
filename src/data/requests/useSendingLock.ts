import { useCallback, useRef, useState } from 'react';

import { getState } from '@/data/access';
import { request } from '@/data/api/request';
import { showError } from '@/data/util/popups';
import { serviceAt } from '@/data/util/serviceLevel';
import { t } from '@/resources/translator';

import { useNextStep } from './useNextStep';

/** Only the home says by itself that the service is overrun; a maintenance covers every screen. */
export function tellOverrun() {
  if (!serviceAt(getState().stack.highloadFlag?.app_status).isOverrun) return;
  showError(t('Home.no_excuse'), t('Home.no_excuse_des'));
}

/**
 * For what must not happen twice: while one `send` runs, another press does nothing. The lock holds
 * until the outcome is there, whatever the loading overlay does. `goOn` takes the next step from there.
 */
export function useSendingLock() {
  const locked = useRef(false);
  const goOn = useNextStep();
  const [isSending, setSending] = useState(false);

  const send = useCallback(async <T>(action: () => Promise<T>): Promise<T | undefined> => {
    if (locked.current) return undefined;
    locked.current = true;
    setSending(true);
    const { heldBack } = request;
    try {
      return await action();
    } finally {
      locked.current = false;
      setSending(false);
      if (request.heldBack > heldBack) tellOverrun();
    }
  }, []);

  return { isSending, send, goOn };
}
