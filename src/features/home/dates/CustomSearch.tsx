import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { now } from '@/platform/clock';

import { DateItem } from './DateItem';
import { DatePicker } from './DatePicker';
import { useDateChips } from './useDateChips';

/** One tap for the days that most customers want. */
export function CustomSearch() {
  const holidays = useAppSelector(({ stack }) => stack.flagHighLoad?.holidays);
  const { chips, onChangeData, onChangeCustomDate } = useDateChips();
  const [opening, setOpening] = useState(0);
  const today = dayjs(now()).format('YYYY-MM-DD');
  return (
    <View style={styles.row}>
      {chips.map((chip) => (
        <DateItem
          key={chip.id}
          data={chip}
          holidayData={holidays}
          onPress={() => (chip.id === 4 ? setOpening(opening + 1) : onChangeData(chip.id))}
        />
      ))}
      {opening > 0 && (
        <DatePicker
          opening={opening}
          date={chips[3].date || today}
          minimumDate={today}
          holidays={holidays}
          onConfirm={onChangeCustomDate}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 10 },
});
