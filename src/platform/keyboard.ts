import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Once nobody is typing. */
export const keyboardGone = () =>
  new Promise<void>((resolve) => {
    if (!Keyboard.isVisible()) return resolve();
    const hide = Keyboard.addListener('keyboardDidHide', () => {
      hide.remove();
      resolve();
    });
  });

export function useKeyboardShown(): boolean {
  const [shown, setShown] = useState(false);
  useEffect(() => {
    const show = Keyboard.addListener('keyboardDidShow', () => setShown(true));
    const hide = Keyboard.addListener('keyboardDidHide', () => setShown(false));
    return () => {
      show.remove();
      hide.remove();
    };
  }, []);
  return shown;
}
