import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';

import { Text } from './Text';

interface Props {
  children: string;
  /** Smaller, on the same line. */
  hint?: string;
  style?: StyleProp<TextStyle>;
}

/** The name of a form field that has no title of its own. */
export function FieldLabel({ children, hint, style }: Props) {
  return (
    <Text style={[styles.label, style]}>
      {children}
      {!!hint && <Text style={styles.hint}>{`\u3000${hint}`}</Text>}
    </Text>
  );
}

const styles = StyleSheet.create({
  label: { fontSize: scale(14), lineHeight: scale(20), fontWeight: 'bold', marginBottom: scale(7) },
  hint: { fontSize: scale(12), color: Colors.grey },
});
