import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  isShown?: boolean;
  children: ReactNode;
}

/** Screens behind the one in front stay drawn; the Tab key and screen readers pass them by. */
export function InFront({ isShown = true, children }: Props) {
  const isInFront = useIsFocused() && isShown;
  const layer = useRef<View>(null);
  const places = useRef(new Map<Element, [left: number, top: number]>());
  useLayoutEffect(() => {
    const node = layer.current as unknown as HTMLElement;
    node.inert = !isInFront;
    if (!isInFront) return;
    const note = ({ target: list }: Event) => {
      if (list instanceof Element) places.current.set(list, [list.scrollLeft, list.scrollTop]);
    };
    // Browsers forget how far a list was scrolled while it is hidden. First it has to measure itself.
    const frame = requestAnimationFrame(() => {
      places.current.forEach(([left, top], list) => {
        list.scrollLeft = left;
        list.scrollTop = top;
        // A hidden list has told that it is at its top, and some browsers put it back in silence.
        list.dispatchEvent(new Event('scroll'));
      });
      node.addEventListener('scroll', note, true);
    });
    return () => {
      cancelAnimationFrame(frame);
      node.removeEventListener('scroll', note, true);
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
