import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';

import { accentText, font, quietText } from '../look';
import { Text } from '../Text';
import { Touchable } from '../Touchable';

/** A labelled place for one component. */
export function Sample({ name, children }: { name: string; children: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.sample}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  );
}

/** Opens what covers the screen. */
export function Opener({ label, onPress }: { label: string; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable onPress={onPress} style={styles.opener}>
      <Text style={styles.openerLabel}>{label}</Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  sample: { gap: 8 },
  name: { fontSize: font.note, color: quietText },
  opener: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: Colors.persimmon,
    borderRadius: 22,
  },
  openerLabel: { fontSize: font.small, color: accentText },
});
