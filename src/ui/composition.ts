import type { RefObject } from 'react';
import type { TextInput } from 'react-native';

/**
 * Tells whether a Japanese conversion is under way in the input, and when it has ended. On the phone
 * the keyboard keeps this to itself; fields that change what is typed use its number pad there.
 */
export function useComposition(
  _input: RefObject<TextInput | null>,
  _onEnd: (text: string) => void,
) {
  return () => false;
}
