import dayjs from 'dayjs';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { MainButton, SecondaryButton } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { quietText } from '@/ui/look';
import { Sheet, type SheetHandle } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import { dayColor } from './dateChips.rules';

const FORMAT = 'YYYY-MM-DD';

interface Props {
  /** "YYYY-MM-DD", like all dates here. */
  date: string;
  minimumDate: string;
  holidays?: readonly string[];
  onConfirm: (date: string) => void;
}

/** A month to choose a day from. Opens when it is mounted, and again whenever `opening` changes. */
export function DatePicker({ opening, ...rest }: Props & { opening: number }) {
  const panel = useRef<SheetHandle>(null);
  useEffect(() => panel.current?.open(), [opening]);
  return (
    <Sheet ref={panel}>
      <Month {...rest} close={() => panel.current?.close()} />
    </Sheet>
  );
}

function Month({ date, minimumDate, holidays, onConfirm, close }: Props & { close: () => void }) {
  const styles = useStyles(sheet);
  const [chosen, setChosen] = useState(date < minimumDate ? minimumDate : date);
  const [month, setMonth] = useState(() => dayjs(chosen).startOf('month'));
  const isFirst = month.format(FORMAT) <= minimumDate;

  return (
    <View style={styles.content}>
      <View style={styles.head}>
        <Touchable
          disable={isFirst}
          accessibilityLabel="前の月"
          onPress={() => setMonth(month.subtract(1, 'month'))}
          style={styles.turn}
        >
          <Icon name="angle-left" size={20} color={Colors.persimmon} />
        </Touchable>
        <Text accessibilityRole="header" style={styles.month}>
          {month.format('YYYY年M月')}
        </Text>
        <Touchable
          accessibilityLabel="次の月"
          onPress={() => setMonth(month.add(1, 'month'))}
          style={styles.turn}
        >
          <Icon name="angle-right" size={20} color={Colors.persimmon} />
        </Touchable>
      </View>
      <View style={styles.days}>
        {[...'日月火水木金土'].map((name) => (
          <Text key={name} style={[styles.cell, styles.weekday]}>
            {name}
          </Text>
        ))}
        {Array.from({ length: month.day() }, (_, gap) => (
          <View key={gap} style={styles.cell} />
        ))}
        {Array.from({ length: month.daysInMonth() }, (_, index) => {
          const day = month.add(index, 'day').format(FORMAT);
          const color = dayColor(day, holidays);
          return (
            <Touchable
              key={day}
              disable={day < minimumDate}
              accessibilityLabel={dayjs(day).format('M月D日')}
              accessibilityState={{ selected: day === chosen, disabled: day < minimumDate }}
              onPress={() => setChosen(day)}
              style={styles.cell}
            >
              <View style={[styles.day, day === chosen && styles.chosen]}>
                <Text
                  style={[styles.number, !!color && { color }, day === chosen && styles.onAccent]}
                >
                  {index + 1}
                </Text>
              </View>
            </Touchable>
          );
        })}
      </View>
      <View style={styles.buttons}>
        <SecondaryButton label="キャンセル" onPress={close} style={styles.button} />
        <MainButton
          label="確認"
          onPress={() => {
            close();
            onConfirm(chosen);
          }}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  content: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 28 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  turn: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  month: { fontSize: 18, fontWeight: 'bold' },
  // Six weeks high, so that the buttons stay where they are.
  days: { height: 24 + 6 * 46, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' },
  cell: { width: `${100 / 7 - 0.01}%`, height: 46, alignItems: 'center', justifyContent: 'center' },
  weekday: {
    height: 24,
    textAlign: 'center',
    fontSize: 12,
    color: quietText,
  },
  day: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  chosen: { backgroundColor: Colors.persimmon },
  number: { fontSize: 16 },
  onAccent: { fontWeight: 'bold', color: Colors.white },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 12 },
  button: { flex: 1 },
});
