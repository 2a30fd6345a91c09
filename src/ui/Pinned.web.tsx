import { View, type ViewStyle } from 'react-native';

import type { PinnedProps } from './pinnedProps';

/** Browsers do this without a script, and so without a jolt. */
export function Pinned({ top, onLayout, style, children }: PinnedProps) {
  const sticky = { position: 'sticky', top, zIndex: 1 } as unknown as ViewStyle;
  return (
    <View onLayout={onLayout} style={[style, sticky]}>
      {children}
    </View>
  );
}
