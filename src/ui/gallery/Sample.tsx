import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';

import { Text } from '../Text';
import { Touchable } from '../Touchable';

/** A labelled place for one component. */
export function Sample({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.sample}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  );
}

/** Opens what covers the screen. */
export function Opener({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.opener}>
      <Text style={styles.openerLabel}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  sample: { gap: 8 },
  name: { fontSize: 12, color: Colors.grey },
  opener: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: Colors.persimmon,
    borderRadius: 22,
  },
  openerLabel: { fontSize: 14, color: Colors.persimmon },
});
