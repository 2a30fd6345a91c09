import { useEffect, useRef, useState } from 'react';

import { addFrontListener } from '@/platform/appState';
import { getBrightness, restoreBrightness, setBrightness } from '@/platform/brightness';

const OPENS_AFTER = 300;

// A phone that doesn't let its screen be changed still shows the card.
const ignore = () => undefined;

/** Shows the card on a screen as bright as can be, and gives the customer their own brightness back. */
export function useBrightCard() {
  const [isShown, setShown] = useState(false);
  const [isInFront, setInFront] = useState(true);
  const own = useRef<number>(undefined);
  const isOpen = useRef(false);
  const isBright = useRef(false);
  const opening = useRef<ReturnType<typeof setTimeout>>(undefined);

  const remember = async () => {
    own.current = await getBrightness().catch(() => own.current);
  };
  const restore = () => {
    if (isBright.current) restoreBrightness(own.current).catch(ignore);
    isBright.current = false;
  };

  useEffect(() => {
    void remember();
    const stop = addFrontListener(setInFront);
    return () => {
      stop();
      clearTimeout(opening.current);
      restore();
    };
  }, []);
  useEffect(() => {
    if (!isShown || !isInFront) return restore();
    isBright.current = true;
    setBrightness(1).catch(ignore);
  }, [isShown, isInFront]);

  return {
    isShown,
    open: async () => {
      // By the second of two quick taps the screen may be bright already.
      if (isOpen.current) return;
      isOpen.current = true;
      await remember();
      opening.current = setTimeout(() => setShown(true), OPENS_AFTER);
    },
    close: () => {
      isOpen.current = false;
      setShown(false);
    },
  };
}
