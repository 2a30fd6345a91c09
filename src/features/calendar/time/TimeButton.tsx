import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import type { Slot } from '@/data/util/slots';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { radius } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable, type TouchableProps } from '@/ui/Touchable';

import { timeButton } from './timeButton.rules';

interface Props extends Pick<TouchableProps, 'eventName' | 'eventParam'> {
  slot: Slot;
  onPress: (slot: Slot) => unknown;
  /** Where a time is chosen before anything is done with it. */
  isChosen?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A start time that can be chosen; a grey one only tells that it is taken. */
export function TimeButton({ slot, onPress, isChosen, style, ...event }: Props) {
  const { isFree, background, note } = timeButton(slot);
  const box = [styles.box, { backgroundColor: background }, isChosen && styles.chosen];
  const time = <Text style={styles.time}>{slot.time}</Text>;
  return (
    <View style={[styles.cell, style]}>
      {isFree ? (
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
      ) : (
        <View style={box}>{time}</View>
      )}
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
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
});
