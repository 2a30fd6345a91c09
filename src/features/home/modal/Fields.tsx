import { ScrollView, StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, hairline, quietText, radius, surface } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

export const FIELD_HEIGHT = 72;

interface FieldProps {
  label: string;
  value: string;
  onPress: () => void;
}

/** Shows a choice and opens the way to change it. */
export function Field({ label, value, onPress }: FieldProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <Touchable accessibilityLabel={`${label} ${value}`} onPress={onPress} style={styles.box}>
        <Text numberOfLines={1} style={styles.value}>
          {value}
        </Text>
        <Icon name="angle-down" size={16} color={Colors.persimmon} />
      </Touchable>
    </View>
  );
}

interface ListProps {
  /** Under which field it hangs. */
  side: 'left' | 'right';
  top: number;
  labels: string[];
  chosen: string;
  onChoose: (index: number) => void;
  onClose: () => void;
}

/** The choices of a field, over what lies below it. */
export function ChoiceList({ side, top, labels, chosen, onChoose, onClose }: ListProps) {
  const styles = useStyles(sheet);
  return (
    <>
      <Touchable
        accessibilityLabel={t('BookingCondition.closeChoice')}
        activeOpacity={1}
        onPress={onClose}
        style={styles.behind}
      />
      <ScrollView style={[styles.list, { top, [side]: 16 }]}>
        {labels.map((label, index) => (
          <Touchable
            key={label}
            accessibilityState={{ selected: label === chosen }}
            onPress={() => onChoose(index)}
            style={styles.option}
          >
            <Text style={[styles.value, label === chosen && styles.chosen]}>{label}</Text>
            {label === chosen && <Icon name="check" size={16} color={Colors.persimmon} />}
          </Touchable>
        ))}
      </ScrollView>
    </>
  );
}

const sheet = createDynamicStyle({
  field: { flex: 1, height: FIELD_HEIGHT },
  label: { height: 20, marginTop: 4, fontSize: 12, color: quietText },
  box: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: hairline,
  },
  value: { flex: 1, fontSize: textSize(15) },
  chosen: { fontWeight: 'bold', color: accentText },
  behind: StyleSheet.absoluteFill,
  list: {
    position: 'absolute',
    width: '44%',
    maxHeight: 300,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: hairline,
    backgroundColor: surface,
  },
  option: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
});
