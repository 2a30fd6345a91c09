import { useCallback, useRef, useState } from 'react';

/**
 * For what must not happen twice: while one `send` runs, another press does nothing. The lock holds
 * until the outcome is there, whatever the loading overlay does.
 */
export function useSendingLock() {
  const locked = useRef(false);
  const [isSending, setSending] = useState(false);

  const send = useCallback(async <T>(action: () => Promise<T>): Promise<T | undefined> => {
    if (locked.current) return undefined;
    locked.current = true;
    setSending(true);
    try {
      return await action();
    } finally {
      locked.current = false;
      setSending(false);
    }
  }, []);

  return { isSending, send };
}
