import { useEffect, useState } from 'react';

import { useTypingPause } from './waitingTexts';

const PAUSE = 500;

/** The typed text of an option. It outlives its box, which only stands there while it is chosen. */
export function useOptionText(
  startText: string | undefined,
  isChosen: boolean,
  onPause: (text: string) => void,
) {
  const [text, setText] = useState(startText);
  const pause = useTypingPause(startText, PAUSE, onPause);

  // A late report would choose the option again.
  useEffect(() => {
    if (!isChosen) pause.cancel();
  }, [isChosen, pause]);

  return {
    text,
    type: (next: string) => {
      setText(next);
      pause.type(next);
    },
    report: pause.report,
    cancel: pause.cancel,
  };
}
