import dayjs from 'dayjs';
import { useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';

import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { font, quietText, TARGET } from './look';
import { Text } from './Text';
import { Touchable } from './Touchable';

const FORMAT = 'YYYY-MM-DD';

interface Props {
  /** "YYYY-MM-DD", like all dates here. */
  chosen: string;
  /** The first and last day that can be chosen. */
  first: string;
  last?: string;
  /** Set in a ring. */
  today?: string;
  colorOf?: (day: string) => string | undefined;
  onChoose: (day: string) => void;
}

/** A month to choose a day from, which begins with that of the chosen day. */
export function MonthGrid({ chosen, first, last, today, colorOf, onChoose }: Props) {
  const styles = useStyles(sheet);
  const [month, setMonth] = useState(() => dayjs(chosen).startOf('month'));
  const isLast = !!last && month.endOf('month').format(FORMAT) >= last;

  return (
    <View>
      <View style={styles.head}>
        <IconButton
          disable={month.format(FORMAT) <= first}
          accessibilityLabel={t('Kit.previousMonth')}
          onPress={() => setMonth(month.subtract(1, 'month'))}
          style={styles.turn}
        >
          <Icon name="angle-left" size={20} color={Colors.persimmon} />
        </IconButton>
        <Text accessibilityRole="header" style={styles.month}>
          {month.format('YYYY年M月')}
        </Text>
        <IconButton
          disable={isLast}
          accessibilityLabel={t('Kit.nextMonth')}
          onPress={() => setMonth(month.add(1, 'month'))}
          style={styles.turn}
        >
          <Icon name="angle-right" size={20} color={Colors.persimmon} />
        </IconButton>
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
          const color = colorOf?.(day);
          const disabled = day < first || (!!last && day > last);
          const selected = day === chosen;
          return (
            <Touchable
              key={day}
              disable={disabled}
              accessibilityLabel={dayjs(day).format('M月D日')}
              accessibilityState={{ selected, disabled }}
              onPress={() => onChoose(day)}
              style={styles.cell}
            >
              <View style={[styles.day, day === today && styles.today, selected && styles.chosen]}>
                <Text style={[styles.number, !!color && { color }, selected && styles.onAccent]}>
                  {index + 1}
                </Text>
              </View>
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  turn: { width: TARGET, height: TARGET, alignItems: 'center', justifyContent: 'center' },
  month: { fontSize: textSize(17), fontWeight: 'bold' },
  // Six weeks high, so that what stands below stays where it is.
  days: { height: 24 + 6 * 46, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' },
  cell: { width: `${100 / 7 - 0.01}%`, height: 46, alignItems: 'center', justifyContent: 'center' },
  weekday: { height: 24, textAlign: 'center', fontSize: font.note, color: quietText },
  day: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  today: { borderWidth: 2, borderColor: Colors.persimmon },
  chosen: { backgroundColor: Colors.persimmon },
  number: { fontSize: textSize(15) },
  onAccent: { fontWeight: 'bold', color: Colors.white },
});
