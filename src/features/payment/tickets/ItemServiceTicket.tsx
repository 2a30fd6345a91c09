import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { scale } from '@/resources/metrics';
import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

interface Props {
  label?: string;
  value?: string;
}

/** One line of a ticket. A long value is set closer. */
export function ItemServiceTicket({ label = '', value = '' }: Props) {
  const [isLong, setLong] = useState(false);
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Text
        onTextLayout={({ nativeEvent }) => setLong(nativeEvent.lines.length > 1)}
        style={[styles.value, isLong && styles.long]}
      >
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  label: { width: '30%', fontSize: font.small, lineHeight: scale(24), fontWeight: 'bold' },
  value: { width: '70%', fontSize: font.small, lineHeight: scale(24) },
  long: { lineHeight: scale(19) },
});
