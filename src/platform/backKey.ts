import { BackHandler } from 'react-native';

/**
 * Asks `listener` when the phone's back key is pressed, the one added last first; true means that it
 * has dealt with the press. While a dialog is open the key is the dialog's.
 */
export function addBackKeyListener(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
