import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';

import { addBackKeyListener } from '@/platform/backKey';

/** The screen in front takes the phone's back key; those below or in other tabs let it pass. */
export function useBackKey(back: () => unknown) {
  const navigation = useContext(NavigationContext);
  const current = useRef({ back, navigation });
  useEffect(() => {
    current.current = { back, navigation };
  });
  useEffect(
    () =>
      addBackKeyListener(() => {
        if (current.current.navigation?.isFocused() === false) return false;
        current.current.back();
        return true;
      }),
    [],
  );
}
