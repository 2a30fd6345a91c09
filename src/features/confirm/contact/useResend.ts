import { useEffect, useRef, useState } from 'react';

const RESTS_FOR = 20000;

/** Another code can be asked for only every 20 seconds. */
export function useResend(send: () => unknown) {
  const [isResting, setResting] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const resend = () => {
    // A second tap may come before the button shows that it rests.
    if (timer.current) return;
    setResting(true);
    timer.current = setTimeout(() => {
      timer.current = undefined;
      setResting(false);
    }, RESTS_FOR);
    void send();
  };
  return { isResting, resend };
}
