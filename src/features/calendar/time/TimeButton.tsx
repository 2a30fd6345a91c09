import { View, type StyleProp, type ViewStyle } from 'react-native';

import type { Slot } from '@/data/booking/slots';
import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import { radius } from '@/ui/look';
import { Text, Touchable, type TouchableProps } from '@/ui/UiKit';

import { timeButton } from './timeButton.rules';

interface Props extends Pick<TouchableProps, 'eventName' | 'eventParam'> {
  slot: Slot;
  onPress: (slot: Slot) => unknown;
  /** The length that was searched for. */
  searched?: Numeric;
  /** For a time that is taken, where a cancellation can be waited for. */
  onWait?: (slot: Slot) => unknown;
  /** Where a time is chosen before anything is done with it. */
  isChosen?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A start time that can be chosen; a grey one is taken. */
export function TimeButton({ slot, onPress, searched, onWait, isChosen, style, ...event }: Props) {
  const styles = useStyles(sheet);
  const { isFree, background, note } = timeButton(slot, searched);
  const box = [styles.box, { backgroundColor: background }, isChosen && styles.chosen];
  const time = <Text style={styles.time}>{slot.time}</Text>;
  if (!isFree) {
    return (
      <View style={[styles.cell, style]}>
        {onWait ? (
          <Touchable
            {...event}
            once
            accessibilityLabel={`${slot.time} ${t('DayCalendar.waiting')}`}
            onPress={() => onWait(slot)}
            style={styles.cell}
          >
            <View style={box}>{time}</View>
            <Text style={[styles.note, styles.wait]}>{t('DayCalendar.waiting')}</Text>
          </Touchable>
        ) : (
          <View style={box}>{time}</View>
        )}
      </View>
    );
  }
  return (
    <View style={[styles.cell, style]}>
      <Touchable
        {...event}
        once
        accessibilityLabel={[slot.time, note].filter(Boolean).join(' ')}
        accessibilityState={{ selected: isChosen }}
        onPress={() => onPress(slot)}
        style={box}
      >
        {time}
      </Touchable>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  );
}

const sheet = createDynamicStyle({
  cell: { alignItems: 'center' },
  box: {
    minWidth: 72,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: radius.field,
  },
  chosen: { backgroundColor: '#92370f' },
  time: { fontSize: textSize(17), fontWeight: 'bold', color: Colors.white },
  note: { marginTop: 2, fontSize: textSize(12) },
  wait: {
    textDecorationLine: 'underline',
    color: createDynamicValue(Colors.arrowlocation, '#7FA8F0'),
  },
});
