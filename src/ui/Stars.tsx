import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { selectValueWithTheme } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';

import { Icon } from './Icon';
import { Touchable } from './Touchable';

const rates = [1, 2, 3, 4, 5];

interface Props {
  /** 0 to 5; parts of a star show. */
  value: Numeric | null | undefined;
  size?: number;
  color?: string;
  /** Makes the stars pressable. */
  onChange?: (value: number) => void;
  /** What they are given for. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

export function Stars({
  value,
  size = 16,
  color = Colors.persimmon,
  onChange,
  label,
  style,
}: Props) {
  const unlit = selectValueWithTheme(useTheme(), Colors.lightGray, Colors.graniteGray);
  const rate = Number(value) || 0;
  const star = (place: number) => {
    const part = Math.min(Math.max(rate - place + 1, 0), 1);
    return (
      <View key={place}>
        <Icon name="star" size={size} color={unlit} />
        <View style={[styles.lit, { width: size * part }]}>
          <Icon name="star" size={size} color={color} />
        </View>
      </View>
    );
  };

  if (!onChange) {
    return (
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={t('Kit.stars', { value: rate })}
        style={[styles.row, style]}
      >
        {rates.map(star)}
      </View>
    );
  }
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={label} style={[styles.row, style]}>
      {rates.map((place) => (
        <Touchable
          key={place}
          accessibilityRole="radio"
          accessibilityState={{ checked: rate === place }}
          accessibilityLabel={t('Kit.star', { value: place })}
          onPress={() => onChange(place)}
          style={styles.touch}
        >
          {star(place)}
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  lit: { position: 'absolute', overflow: 'hidden' },
  touch: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
