import { memo, useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { slotFace, slotType, type SlotKind, type SlotRow } from './slots.rules';

const EVENT = AnalyticsName.CalendarScreenV2.reserve_specified_time;

type PressQuarter = (hour: number, quarter: number) => void;

interface Props {
  rows: readonly SlotRow[];
  isNamed: boolean;
  onPress: PressQuarter;
}

/** A day: a row for each hour, a column for each quarter. */
export function SlotGrid({ rows, isNamed, onPress }: Props) {
  const styles = useStyles(sheet);
  const latest = useRef(onPress);
  useEffect(() => {
    latest.current = onPress;
  });
  // The same function for good, so that only cells that have changed are drawn again.
  const press = useCallback<PressQuarter>((hour, quarter) => latest.current(hour, quarter), []);

  return rows.map(({ hour, cells }) => (
    <View key={hour} style={styles.row}>
      <Text style={styles.hour}>
        {t('DayCalendar.hour', { value: String(hour).padStart(2, '0') })}
      </Text>
      {cells.map((cell, quarter) => {
        const face = slotFace(cell, isNamed);
        return (
          <Quarter
            key={quarter}
            hour={hour}
            quarter={quarter}
            kind={cell.kind}
            time={cell.point?.point_time}
            value={face?.value}
            unit={face?.unit}
            type={slotType(cell)}
            onPress={press}
          />
        );
      })}
    </View>
  ));
}

interface QuarterProps {
  hour: number;
  quarter: number;
  kind: SlotKind;
  time: string | undefined;
  value: number | undefined;
  unit: '枠' | '分可' | undefined;
  type: string;
  onPress: PressQuarter;
}

const labelOf = ({ kind, time = '', value = 0, unit }: QuarterProps) => {
  if (kind === 'waiting') return t('DayCalendar.waitFor', { time });
  if (unit === '枠') return t('DayCalendar.few', { time, value });
  return unit ? t('DayCalendar.other', { time, value }) : t('DayCalendar.free', { time });
};

const Quarter = memo(function Quarter(props: QuarterProps) {
  const { hour, quarter, kind, value, unit, type, onPress } = props;
  const styles = useStyles(sheet);
  if (kind === 'blank') {
    return (
      <View style={[styles.cell, styles.closed]}>
        <View style={styles.dash} />
      </View>
    );
  }

  const press = () => {
    onPress(hour, quarter);
    if (kind === 'few') logEvent(EVENT, { type });
  };
  return (
    <Touchable
      accessibilityLabel={labelOf(props)}
      onPress={press}
      eventName={kind === 'few' ? undefined : EVENT}
      eventParam={{ type }}
      style={[styles.cell, kind !== 'waiting' && styles.open]}
    >
      {kind === 'waiting' ? (
        <Text style={styles.waiting}>{t('DayCalendar.waitingMark')}</Text>
      ) : unit ? (
        <Text numberOfLines={1} style={styles.few}>
          {unit === '枠' && t('DayCalendar.left')}
          <Text style={styles.value}>{value}</Text>
          {unit}
        </Text>
      ) : (
        <View style={styles.ring} />
      )}
    </Touchable>
  );
});

const line = createDynamicValue(Colors.frostGray, Colors.lightBlue);

const sheet = createDynamicStyle({
  row: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'stretch',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: line,
  },
  hour: {
    width: 52,
    alignSelf: 'center',
    textAlign: 'center',
    fontSize: 13,
    color: createDynamicValue(Colors.gray44, Colors.nobelGrey),
  },
  cell: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderLeftColor: line,
  },
  open: { backgroundColor: createDynamicValue('#FFF7F2', '#241C1E') },
  closed: { backgroundColor: createDynamicValue('#F7F7F8', '#10151F') },
  dash: {
    width: 10,
    height: 2,
    borderRadius: 1,
    backgroundColor: createDynamicValue(Colors.cloudGray, Colors.shuttleGray),
  },
  ring: {
    width: 22,
    height: 22,
    borderWidth: 3,
    borderRadius: 11,
    borderColor: Colors.persimmon,
  },
  few: { fontSize: textSize(12) },
  value: { fontSize: textSize(20), fontWeight: 'bold', color: accentText },
  waiting: { fontSize: textSize(15), color: createDynamicValue(Colors.darkGray, Colors.nobelGrey) },
});
