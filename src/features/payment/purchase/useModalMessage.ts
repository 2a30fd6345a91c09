import { useState } from 'react';

import { failureOf } from '@/data/requests/failure';

interface Message {
  title?: string;
  message?: string;
}

/** What a screen's `ModalMessage` says. */
export function useModalMessage(onClose?: () => void) {
  const [shown, setShown] = useState<Message>();
  return {
    show: (title: string) => setShown({ title }),
    /** The server's reason as the heading; without one the usual heading, and what went wrong. */
    tellFailure: (failure: unknown) => {
      const { kind, reason, text } = failureOf(failure);
      if (kind !== 'cancelled') setShown(reason ? { title: reason } : { message: text });
    },
    props: {
      ...shown,
      setShowPopup: !!shown,
      closeModal: () => {
        setShown(undefined);
        onClose?.();
      },
    },
  };
}
