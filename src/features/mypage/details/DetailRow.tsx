import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { font, hairline, quietText, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

interface Props {
  label: string;
  hint?: string;
  /** A field, or the value that opens another screen. */
  children: ReactNode;
}

/** One detail of the account: its name, and beside it what stands there. */
export function DetailRow({ label, hint, children }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <View style={styles.name}>
        <Text style={styles.label}>
          {label}
          {!!hint && <Text style={styles.hint}>{` ${hint}`}</Text>}
        </Text>
      </View>
      <View style={styles.value}>{children}</View>
    </View>
  );
}

interface WayProps {
  label: string;
  value: string;
  onPress: () => void;
}

/** A detail that is changed on a screen of its own. */
export function DetailWay({ label, value, onPress }: WayProps) {
  const styles = useStyles(sheet);
  return (
    <DetailRow label={label}>
      <Touchable accessibilityLabel={`${label} ${value}`} onPress={onPress} style={styles.way}>
        <Text style={styles.text}>{value}</Text>
        <Icon name="angle-right" size={16} color={Colors.grey} />
      </Touchable>
    </DetailRow>
  );
}

const sheet = createDynamicStyle({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  name: { width: '34%', minHeight: TARGET, justifyContent: 'center' },
  label: { fontSize: font.small, fontWeight: 'bold' },
  hint: { fontSize: font.note, fontWeight: 'normal', color: quietText },
  value: { flex: 1 },
  way: { minHeight: TARGET, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, fontSize: font.body },
});
