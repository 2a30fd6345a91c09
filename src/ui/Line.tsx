import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { Colors } from '@/resources/colors';

import { Text } from './Text';

const dashes = Array(128).fill('-').join(' ');

/** A dashed rule as wide as its container. */
export function Line({ style }: { style?: StyleProp<TextStyle> }) {
  return (
    <Text aria-hidden numberOfLines={1} ellipsizeMode="clip" style={[styles.line, style]}>
      {dashes}
    </Text>
  );
}

// A browser ends a cut line with an ellipsis unless told otherwise.
const clipped = { textOverflow: 'clip' } as TextStyle;

const styles = StyleSheet.create({ line: { ...clipped, fontSize: 8, color: Colors.gray66 } });
