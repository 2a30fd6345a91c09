import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { radius } from './look';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { useCentred } from './useCentred';

interface Chip {
  key: string;
  label: string;
  isChosen: boolean;
  disabled?: boolean;
  eventName?: string;
  onPress: () => void;
}

interface Props {
  title?: string;
  chips: readonly Chip[];
}

/** One of several, beside each other; the chosen one comes into sight. */
export function ChipRow({ title, chips }: Props) {
  const styles = useStyles(sheet);
  const { row, measureRow, measure } = useCentred(chips.find(({ isChosen }) => isChosen)?.key);
  return (
    <View role="radiogroup" accessibilityLabel={title}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        onLayout={measureRow}
        contentContainerStyle={styles.row}
      >
        {chips.map(({ key, label, isChosen, disabled = false, eventName, onPress }) => (
          <Touchable
            key={key}
            accessibilityRole="radio"
            accessibilityState={{ checked: isChosen, disabled }}
            disable={disabled}
            eventName={eventName}
            onPress={onPress}
            onLayout={(event) => measure(key, event)}
            style={[styles.chip, isChosen && styles.chosen, disabled && styles.disabled]}
          >
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
          </Touchable>
        ))}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  title: { paddingHorizontal: 16, paddingTop: 10, fontSize: textSize(13), fontWeight: 'bold' },
  row: { gap: 8, paddingHorizontal: 16, paddingVertical: 6 },
  chip: {
    minWidth: 44,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.pill,
    borderColor: createDynamicValue(Colors.gray44, Colors.nobelGrey),
  },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  disabled: { opacity: 0.4 },
  label: { fontSize: textSize(15) },
  chosenLabel: { fontWeight: 'bold', color: Colors.white },
});
