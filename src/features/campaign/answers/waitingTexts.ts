import { useEffect, useState } from 'react';

const waiting = new Set<() => void>();

/** Hands over what was typed a moment ago. Call it before a questionnaire's answers are read. */
export const reportWaitingTexts = () => [...waiting].forEach((report) => report());

function createTypingPause(startText: string | undefined, delay: number) {
  let timer: ReturnType<typeof setTimeout>;
  let onPause: (text: string) => void;
  let typed = startText;
  let known = startText;

  /** The text stays, but is not reported. */
  const cancel = () => {
    clearTimeout(timer);
    waiting.delete(report);
    known = typed;
  };
  /** Without waiting any longer. */
  const report = () => {
    const isNew = typed !== known;
    cancel();
    if (isNew && typed !== undefined) onPause(typed);
  };
  const type = (text: string) => {
    typed = text;
    clearTimeout(timer);
    timer = setTimeout(report, delay);
    waiting.add(report);
  };
  return { type, report, cancel, listen: (next: typeof onPause) => void (onPause = next) };
}

/**
 * Reports a text once typing has paused for `delay`, so that the screen works out its answers a few
 * times in a sentence and not at every letter.
 */
export function useTypingPause(
  startText: string | undefined,
  delay: number,
  onPause: (text: string) => void,
) {
  const [pause] = useState(() => createTypingPause(startText, delay));
  useEffect(() => pause.listen(onPause));
  useEffect(() => pause.cancel, [pause]);
  return pause;
}
