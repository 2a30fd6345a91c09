import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useRef } from 'react';

// A screen stays under the finger while the next one slides in.
const SLIDE = 700;

let leftRoute: string | undefined;
let timer: ReturnType<typeof setTimeout>;

function leave(route: string) {
  leftRoute = route;
  clearTimeout(timer);
  timer = setTimeout(() => (leftRoute = undefined), SLIDE);
}

/**
 * Guards what a press does: nothing runs while the previous press of the same control is still at
 * work (its handler returned a promise), nor on a screen that a press has just left.
 */
export function usePress(action: () => unknown) {
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext)?.key;
  const working = useRef(false);

  return () => {
    const isLeft = () => navigation?.isFocused() === false;
    if (working.current || (route !== undefined && route === leftRoute && isLeft())) return;

    const stood = !isLeft();
    const settle = () => {
      working.current = false;
      if (route !== undefined && stood && isLeft()) leave(route);
    };
    const result = action();
    settle();
    if (result instanceof Promise) {
      working.current = true;
      // Not caught here: a failure that nobody handles has to be reported as one.
      void result.finally(settle);
    }
  };
}
