import { useKeyboardShown } from '@/platform/keyboard';

/** Its first member tells whether the software keyboard is shown. */
export function useKeyboard(): [isShown: boolean] {
  return [useKeyboardShown()];
}
