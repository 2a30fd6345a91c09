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
  useLayoutEffect(() => {
    (layer.current as unknown as HTMLElement).inert = !isInFront;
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
