import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { font, fieldText, quietText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

interface Props {
  label: string;
  children: ReactNode;
  /** "main" is what one looks for first, "changed" what points and coupons have made of it. */
  look?: 'main' | 'changed';
}

/** A line of a bill. */
export function AmountRow({ label, children, look }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.row, !!look && styles.mainRow]}>
      <Text style={[styles.label, !!look && styles.mainLabel]}>{label}</Text>
      <Text style={[styles.value, !!look && styles.main, look === 'changed' && styles.changed]}>
        {children}
      </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: 12,
  },
  // As high for either look.
  mainRow: { minHeight: font.display * 1.5 },
  label: { flexShrink: 1, fontSize: font.body, color: quietText },
  mainLabel: { fontWeight: 'bold', color: fieldText },
  value: { flexShrink: 0, fontSize: font.body, color: fieldText },
  main: { fontSize: font.heading, fontWeight: 'bold' },
  changed: { fontSize: font.display, color: Colors.crimson },
});
