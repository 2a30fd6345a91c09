import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { font, hairline } from '@/ui/look';
import { Text } from '@/ui/UiKit';

export const Dashes = () => <View style={useStyles(sheet).dashes} />;

/** What is known of a visit on the older pages; a text or more than that. */
export function Row({ label, children }: { label: string; children: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.value}>{children}</View>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row' },
  label: { width: '25%', fontSize: font.body, fontWeight: 'bold' },
  value: { flex: 1, gap: 10 },
  dashes: { height: 0, borderTopWidth: 1, borderStyle: 'dashed', borderColor: hairline },
});
