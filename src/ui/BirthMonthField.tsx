import { useRef } from 'react';
import { Keyboard, View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { getMonth, getYear, type PickerItem } from '@/data/util/businessTime';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';

import { Icon } from './Icon';
import { field, fieldText, placeholderText, TARGET } from './look';
import type { SheetHandle } from './Sheet';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { ModalPickerComponent } from './wheel/ModalPickerComponent';

export const NO_YEAR = '----';
export const NO_MONTH = '--';

interface Birth {
  year: number | string;
  month: number | string;
}

interface Props extends Birth {
  /** What stands behind the month. */
  monthUnit?: string;
  onChange: (birth: Birth) => void;
  style?: StyleProp<ViewStyle>;
}

/** Year and month of birth, each on a wheel. Without a year there is no month. */
export function BirthMonthField({
  year,
  month,
  monthUnit = t('Kit.month'),
  onChange,
  style,
}: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.row, style]}>
      <Box
        label={t('Kit.birthYear')}
        unit={t('Kit.year')}
        value={year}
        items={getYear()}
        onChange={(next) => onChange({ year: next, month: next === NO_YEAR ? NO_MONTH : month })}
      />
      <Box
        label={t('Kit.birthMonth')}
        unit={monthUnit}
        value={month}
        items={getMonth(year)}
        onChange={(next) => onChange({ year, month: next })}
      />
    </View>
  );
}

interface BoxProps {
  label: string;
  unit: string;
  value: number | string;
  items: PickerItem[];
  onChange: (value: number | string) => void;
}

function Box({ label, unit, value, items, onChange }: BoxProps) {
  const styles = useStyles(sheet);
  const picker = useRef<SheetHandle>(null);
  const chosen = items.findIndex((item) => String(item.value) === String(value));
  const isUnset = value === NO_YEAR || value === NO_MONTH;

  return (
    <View style={styles.part}>
      <Touchable
        accessibilityLabel={`${label} ${value}`}
        onPress={() => {
          Keyboard.dismiss();
          picker.current?.open();
        }}
        style={styles.box}
      >
        <Text style={[styles.value, isUnset && styles.unset]}>{value}</Text>
        <Icon name="angle-down" size={16} color={styles.unset.color} />
      </Touchable>
      <Text style={styles.unit}>{unit}</Text>
      <ModalPickerComponent
        modalPickerRef={picker}
        label={label}
        data={items}
        initialSelectedIndex={chosen}
        initialScrollIndex={chosen}
        activeItem={({ item }) => onChange(item.value)}
        onPress={() => picker.current?.close()}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', gap: 12 },
  part: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  box: {
    flex: 1,
    ...field,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
  },
  value: { color: fieldText },
  unset: { color: placeholderText },
  unit: { marginLeft: 6 },
});
