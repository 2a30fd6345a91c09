import { StyleSheet } from 'react-native';

import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

/** What stands there now, above what it is changed to. */
export const Current = ({ label, children }: { label: string; children: string }) => (
  <Text style={styles.line}>
    {label} {children}
  </Text>
);

const styles = StyleSheet.create({ line: { marginBottom: 20, fontSize: font.body } });
