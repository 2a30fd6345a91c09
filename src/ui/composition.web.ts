import { useEffect, useRef, type RefObject } from 'react';
import type { TextInput } from 'react-native';

/** Tells whether a Japanese conversion is under way in the input, and when it has ended. */
export function useComposition(input: RefObject<TextInput | null>, onEnd: (text: string) => void) {
  const composing = useRef(false);
  const end = useRef(onEnd);
  useEffect(() => {
    end.current = onEnd;
  });

  useEffect(() => {
    const element = input.current as unknown as HTMLInputElement | null;
    if (!element) return undefined;
    const started = () => void (composing.current = true);
    const ended = () => {
      composing.current = false;
      end.current(element.value);
    };
    element.addEventListener('compositionstart', started);
    element.addEventListener('compositionend', ended);
    return () => {
      element.removeEventListener('compositionstart', started);
      element.removeEventListener('compositionend', ended);
    };
  }, [input]);

  return () => composing.current;
}
