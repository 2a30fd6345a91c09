import { useState } from 'react';
import { StyleSheet } from 'react-native';

import type { PinnedProps } from './pinnedProps';
import { Shifted } from './Shifted';

/** Scrolls with the page until it reaches `top`, and stays there. A direct child of the scroll view. */
export function Pinned({ top, scroll, onLayout, style, children }: PinnedProps) {
  const [y, setY] = useState<number>();
  const start = Math.max(0, (y ?? 0) - top);
  const translateY = scroll.interpolate({
    inputRange: [-1, 0, start, start + 1],
    outputRange: [0, 0, 0, 1],
  });
  return (
    <Shifted
      by={scroll}
      translateY={y === undefined ? 0 : translateY}
      onLayout={(event) => {
        setY(event.nativeEvent.layout.y);
        onLayout?.(event);
      }}
      style={[styles.above, style]}
    >
      {children}
    </Shifted>
  );
}

// Android draws what casts a shadow above all that lies flat.
const styles = StyleSheet.create({
  above: { zIndex: 1, elevation: 5, shadowColor: 'transparent' },
});
