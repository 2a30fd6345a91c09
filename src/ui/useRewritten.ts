import { useState, type RefObject } from 'react';
import type { TextInput } from 'react-native';

import { useComposition } from './composition';

/**
 * For an input that keeps its text otherwise than typed, such as in plain digits. A text that is
 * rewritten in the middle of a Japanese conversion comes out doubled: `store` gets it afterwards.
 */
export function useRewritten(
  input: RefObject<TextInput | null>,
  value: string,
  store: (text: string) => void,
) {
  const [converted, setConverted] = useState<string>();
  const take = (text: string) => {
    setConverted(undefined);
    store(text);
  };
  const isComposing = useComposition(input, take);
  return {
    value: converted ?? value,
    onChangeText: (text: string) => (isComposing() ? setConverted(text) : take(text)),
  };
}
