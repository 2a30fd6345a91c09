import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { chosen, chosenText, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

/** A condition: its name, and beside it what it is set to. */
export function FieldRow({ label, children }: { label: string; children: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View role="group" aria-label={label} style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      {children}
    </View>
  );
}

interface ChipProps {
  label: string;
  isChosen: boolean;
  disabled?: boolean;
  onPress: () => void;
  eventName?: string;
  eventParam?: Record<string, unknown>;
}

export function Chip({ label, isChosen, disabled, ...press }: ChipProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      {...press}
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      disable={disabled}
      style={[styles.chip, isChosen && styles.chosen]}
    >
      <Text style={[styles.text, isChosen && styles.chosenText]}>{label}</Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 3 },
  label: {
    width: 76,
    fontSize: 13,
    color: createDynamicValue(Colors.gray44, Colors.nobelGrey),
  },
  chip: {
    width: 58,
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.pill,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.midGray),
  },
  chosen,
  text: { fontSize: textSize(15) },
  chosenText,
});
