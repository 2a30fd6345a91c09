import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { comeToFront } from './focus.web';

interface Props {
  isShown?: boolean;
  children: ReactNode;
}

/**
 * Screens behind the one in front stay drawn; the Tab key and screen readers pass them by. When one comes
 * back, they find themselves where they were.
 */
export function InFront({ isShown = true, children }: Props) {
  const isInFront = useIsFocused() && isShown;
  const layer = useRef<View>(null);
  const places = useRef(new Map<Element, [left: number, top: number]>());
  const focused = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const node = layer.current as unknown as HTMLElement;
    node.dataset.layer = '';
    node.inert = !isInFront;
    if (!isInFront) return;
    // Lists of a screen within this one are remembered there, and forgotten with it.
    const note = ({ target: list }: Event) => {
      if (list instanceof Element && list.closest('[data-layer]') === node) {
        places.current.set(list, [list.scrollLeft, list.scrollTop]);
      }
    };
    const noteFocus = ({ target }: FocusEvent) => {
      focused.current = target as HTMLElement;
    };
    let stopWaiting: (() => void) | undefined;
    // Browsers forget how far a list was scrolled while it is hidden. First it has to measure itself.
    const frame = requestAnimationFrame(() => {
      places.current.forEach(([left, top], list) => {
        if (!list.isConnected) return places.current.delete(list);
        list.scrollLeft = left;
        list.scrollTop = top;
        // A hidden list has told that it is at its top, and some browsers put it back in silence.
        return list.dispatchEvent(new Event('scroll'));
      });
      stopWaiting = comeToFront(node, focused);
      node.addEventListener('scroll', note, true);
      node.addEventListener('focusin', noteFocus);
    });
    return () => {
      cancelAnimationFrame(frame);
      stopWaiting?.();
      node.removeEventListener('scroll', note, true);
      node.removeEventListener('focusin', noteFocus);
    };
  }, [isInFront]);
  return (
    <View ref={layer} style={styles.layer}>
      {children}
    </View>
  );
}

export const onlyInFront = ({ children }: { children: React.ReactElement }) => (
  <InFront>{children}</InFront>
);

const styles = StyleSheet.create({ layer: { flex: 1 } });
