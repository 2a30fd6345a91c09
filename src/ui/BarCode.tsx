import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { scale } from '@/resources/metrics';
import type { Id } from '@/types/base';

import { code128 } from './barCode.rules';

interface Props {
  value: Id | null | undefined;
  /** Width of a thin bar. */
  barWidth?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** CODE128, black on white in both themes; draws nothing for what the code can't hold. */
export function BarCode({ value, barWidth = scale(2.4), height = scale(90), style }: Props) {
  const code = code128(value);
  if (!code) return null;
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={String(value)}
      style={[styles.ground, { width: code.width * barWidth, height: height + 16 }, style]}
    >
      <Svg width="100%" height={height} viewBox={`0 0 ${code.width} 1`} preserveAspectRatio="none">
        <Path d={code.path} fill="#000" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { maxWidth: '100%', alignSelf: 'center', paddingVertical: 8, backgroundColor: '#fff' },
});
