import type { ReactNode } from 'react';
import {
  Pressable,
  Switch,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';

import { font, PRESSED, TARGET } from './look';
import { Text } from './Text';

interface Props {
  label: string;
  /** Before the label. */
  icon?: ReactNode;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

/** Browsers take the colour of a switch that is on from a property of their own. */
const browserColors = { activeThumbColor: Colors.white };

/** A setting that is on or off; its name turns the switch too. */
export function SwitchRow({ label, icon, value, onChange, disabled, style, labelStyle }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.row, style]}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={disabled}
        onPress={() => onChange(!value)}
        style={({ pressed }) => [styles.name, pressed && styles.pressed]}
      >
        {icon}
        <Text style={[styles.label, labelStyle]}>{label}</Text>
      </Pressable>
      <Switch
        accessibilityLabel={label}
        value={value}
        disabled={disabled}
        onValueChange={onChange}
        trackColor={{ false: Colors.lightGrayC, true: Colors.persimmon }}
        thumbColor={Colors.white}
        {...browserColors}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, minHeight: TARGET, flexDirection: 'row', alignItems: 'center', gap: 10 },
  pressed: { opacity: PRESSED },
  label: { flex: 1, fontSize: font.body },
});
