import { useEffect, useEffectEvent } from 'react';

import { addNetworkListener } from '@/platform/network';

/** Asks again, as soon as the connection is back, for what could not be read without it. */
export function useReconnection(isWaiting: boolean, askAgain: () => void): void {
  const reconnect = useEffectEvent(askAgain);
  useEffect(() => {
    if (!isWaiting) return;
    // The first call tells of the present state, which may be a server that is down.
    let wasOnline = true;
    return addNetworkListener((isOnline) => {
      if (isOnline && !wasOnline) reconnect();
      wasOnline = isOnline;
    });
  }, [isWaiting]);
}
