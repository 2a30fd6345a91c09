import { memo } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { radius } from '@/ui/look';

/** Keeps the place of what is still on its way. */
export const Shape = memo(function Shape({ style }: { style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(sheet);
  return <View aria-hidden style={[styles.shape, style]} />;
});

const sheet = createDynamicStyle({
  shape: {
    marginHorizontal: 16,
    borderRadius: radius.card,
    backgroundColor: createDynamicValue(Colors.frostGray, Colors.ebonyClay),
  },
});
