import { StyleSheet } from 'react-native';

import { scale } from '@/resources/metrics';
import { Text } from '@/ui/Text';

/** The server's message for something that is no text field. */
export function FieldMessage({ children }: { children?: string }) {
  if (!children) return null;
  return (
    <Text accessibilityRole="alert" style={styles.message}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  message: { marginTop: 4, fontSize: scale(12), lineHeight: scale(18), color: 'red' },
});
