import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { field, font, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

interface Props<Value> {
  title: string;
  data: readonly { title: string; value: Value }[];
  chosen: Value;
  isDisabled: (value: Value) => boolean;
  onPressItem: (value: Value) => void;
}

/** One of the conditions, its choices beside each other. */
export function LineItemQrCodeBooking<Value extends string | number>({
  title,
  data,
  chosen,
  isDisabled,
  onPressItem,
}: Props<Value>) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.line}>
      <Text style={styles.title}>{title}</Text>
      <ScrollView
        horizontal
        role="radiogroup"
        accessibilityLabel={title}
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.chips}
      >
        {data.map((item) => {
          const isChosen = item.value === chosen;
          const disabled = isDisabled(item.value);
          return (
            <Touchable
              key={item.value}
              accessibilityRole="radio"
              accessibilityState={{ checked: isChosen, disabled }}
              disable={disabled}
              onPress={() => onPressItem(item.value)}
              style={[styles.chip, isChosen && styles.chosen, disabled && styles.disabled]}
            >
              <Text numberOfLines={1} style={[styles.label, isChosen && styles.chosenLabel]}>
                {item.title}
              </Text>
            </Touchable>
          );
        })}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  line: { flexDirection: 'row', alignItems: 'center' },
  title: {
    width: textSize(92),
    flexShrink: 0,
    paddingLeft: 16,
    fontSize: font.small,
    fontWeight: 'bold',
  },
  strip: { flex: 1 },
  chips: { gap: 6, paddingRight: 16 },
  chip: {
    width: 62,
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: field.borderColor,
  },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  disabled: { opacity: 0.4 },
  label: { fontSize: font.small },
  chosenLabel: { fontWeight: 'bold', color: Colors.white },
});
