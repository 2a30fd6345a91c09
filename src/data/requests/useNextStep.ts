import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

type Step = () => void | Promise<void>;

/**
 * For what an answer leads to, such as the next screen: it comes at once while the customer waits for
 * it, when they return if they are in another tab or on another screen, and never after they have left.
 */
export function useNextStep() {
  const navigation = useContext(NavigationContext);
  return (step: Step): ReturnType<Step> => {
    if (navigation?.isFocused() !== false) return step();
    const stop = navigation.addListener('focus', () => {
      stop();
      void step();
    });
  };
}
