import dayjs from 'dayjs';
import { memo, useCallback, useDeferredValue, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { getCurrentTimeJP, getSortDayJP, minutesInto, toMinutes } from '@/data/util/businessTime';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, page } from '@/ui/look';
import { PlainButton, PlainText, PlainView } from '@/ui/plain';
import { Spinner } from '@/ui/Spinner';
import { Icon, type IconName, LoadState, Text, Touchable } from '@/ui/UiKit';

import type { ShownWeek, WeekGridState, WeekTurn } from './useWeekGrid';
import { monthLabel, type Mark, type Week, type WeekCell, type WeekRow } from './week.rules';

const ROW = 45;
/** Rows by which the place in the grid is known, and how many from there on may be in sight. */
const STEP = 4;
const IN_SIGHT = 16;
/** The last start time within a half hour. */
const LAST_START = 25;

interface Props {
  shown: ShownWeek;
  grid: WeekGridState;
  onPress: (cell: WeekCell) => unknown;
}

/** The free half hours of a week: a row for each, a column for each day. */
export function WeekGrid({ shown, grid, onPress }: Props) {
  const styles = useStyles(sheet);
  const list = useRef<ScrollView>(null);
  const { rows, week, status, isCurrent, notice } = grid;

  // Another week is drawn where the customer looks first.
  const [top, setTop] = useState(0);
  const later = useDeferredValue(rows);
  const rowAt = (row: WeekRow, index: number) => {
    const isInSight = index >= top && index < top + IN_SIGHT;
    return isInSight || later[index]?.time !== row.time ? row : later[index];
  };

  const latest = useRef({ onPress, turn: shown.turn, week });
  useEffect(() => {
    latest.current = { onPress, turn: shown.turn, week };
  });
  // The same functions for good, so that only what has changed is drawn again.
  const press = useCallback((cell: WeekCell) => {
    // A row that comes into sight may still be of the week before.
    if (latest.current.week.includes(cell.date)) latest.current.onPress(cell);
  }, []);
  const turn = useCallback((to: WeekTurn) => latest.current.turn(to), []);

  const jumpTo = (time: string) => {
    const index = rows.findIndex((row) => row.time === time);
    if (index >= 0) list.current?.scrollTo({ y: index * ROW, animated: true });
  };

  const today = getCurrentTimeJP().date;
  const passed = minutesInto(today) - LAST_START;
  return (
    <View style={styles.grid}>
      {!!notice && <Text style={styles.notice}>{notice}</Text>}
      <Links hasEarlier={shown.hasEarlier} hasLater={shown.hasLater} onTurn={turn} />
      <View style={styles.head}>
        <Text style={styles.month}>{monthLabel(week)}</Text>
        <Touchable onPress={() => jumpTo('12:00')} style={styles.jump}>
          <Text style={styles.link}>{t('WeekCalendar.noon')}</Text>
        </Touchable>
        <Touchable onPress={() => jumpTo('18:00')} style={styles.jump}>
          <Text style={styles.link}>{t('WeekCalendar.evening')}</Text>
        </Touchable>
      </View>
      <Days week={week} />
      {rows.length === 0 || status === 'error' ? (
        <LoadState status={status} onRetry={grid.reload} />
      ) : (
        <ScrollView
          ref={list}
          nestedScrollEnabled
          aria-busy={!isCurrent}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent: { contentOffset } }) =>
            setTop(Math.floor(contentOffset.y / ROW / STEP) * STEP)
          }
          style={[styles.rows, !isCurrent && styles.old]}
          contentContainerStyle={styles.end}
        >
          {rows.map((row, index) => (
            <Row
              key={row.time}
              row={rowAt(row, index)}
              pastOn={toMinutes(row.time) <= passed ? today : undefined}
              onPress={press}
            />
          ))}
        </ScrollView>
      )}
      {rows.length > 0 && !isCurrent && status !== 'error' && (
        <Spinner
          accessibilityRole="progressbar"
          accessibilityLabel={t('DayCalendar.loading')}
          size="large"
          color={Colors.persimmon}
          style={styles.spinner}
        />
      )}
    </View>
  );
}

interface LinksProps extends Pick<ShownWeek, 'hasEarlier' | 'hasLater'> {
  onTurn: (to: WeekTurn) => void;
}

/** To the weeks before and after, as far as there are any that can be booked. */
const Links = memo(function Links({ hasEarlier, hasLater, onTurn }: LinksProps) {
  const styles = useStyles(sheet);
  const link = (to: WeekTurn, label: string, icon: IconName, text?: string) => (
    <Touchable key={to} accessibilityLabel={label} onPress={() => onTurn(to)} style={styles.turn}>
      {to === 'next' && <Text style={styles.link}>{text}</Text>}
      <Icon name={icon} size={16} color={Colors.persimmon} />
      {!text && <Icon name={icon} size={16} color={Colors.persimmon} style={styles.second} />}
      {to === 'previous' && <Text style={styles.link}>{text}</Text>}
    </Touchable>
  );
  return (
    <View style={styles.links}>
      <View style={styles.side}>
        {hasEarlier && [
          link('first', t('WeekCalendar.first'), 'angle-left'),
          link(
            'previous',
            t('WeekCalendar.previous'),
            'angle-left',
            t('CalendarBookingScreen.week_last'),
          ),
        ]}
      </View>
      <View style={styles.side}>
        {hasLater && [
          link('next', t('WeekCalendar.next'), 'angle-right', t('CalendarBookingScreen.week_next')),
          link('last', t('WeekCalendar.last'), 'angle-right'),
        ]}
      </View>
    </View>
  );
});

const Days = memo(function Days({ week }: { week: Week }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.days}>
      <View style={styles.corner} />
      {week.map((date) => {
        const day = dayjs(date);
        const color = { 0: styles.sunday, 6: styles.saturday }[day.day() as 0 | 6];
        return (
          <View key={date} style={styles.day}>
            <Text style={[styles.weekday, color]}>{getSortDayJP(date)}</Text>
            <Text style={[styles.date, color]}>{day.date()}</Text>
          </View>
        );
      })}
    </View>
  );
});

/** Read out as they are drawn. */
const marks: Record<Mark, string> = {
  none: '',
  some: t('WeekCalendar.circle'),
  many: t('WeekCalendar.doubleCircle'),
  star: t('WeekCalendar.star'),
};

/** "1月7日 13:00 二重丸" */
function cellName({ date, time, mark }: WeekCell) {
  const [, month, day] = date.split('-').map(Number);
  return `${month}月${day}日 ${time} ${marks[mark]}`;
}

interface RowProps {
  row: WeekRow;
  /** The date on which the half hour has gone by. */
  pastOn: string | undefined;
  onPress: (cell: WeekCell) => void;
}

const Row = memo(function Row({ row, pastOn, onPress }: RowProps) {
  const styles = useStyles(sheet);
  return (
    <PlainView style={styles.row}>
      <PlainText style={styles.time}>{row.time}</PlainText>
      {row.cells.map((cell, column) =>
        // By its column, so that another week changes only the marks that differ.
        cell.mark === 'none' || cell.date === pastOn ? (
          <PlainView key={column} aria-hidden style={styles.cell}>
            <Sign mark="none" styles={styles} />
          </PlainView>
        ) : (
          <PlainButton
            key={column}
            label={cellName(cell)}
            onPress={() => onPress(cell)}
            style={[styles.cell, styles.open]}
          >
            <Sign mark={cell.mark} styles={styles} />
          </PlainButton>
        ),
      )}
    </PlainView>
  );
});

interface SignProps {
  mark: Mark;
  /** Handed on by the row: hundreds of marks need not each follow the theme. */
  styles: (typeof sheet)['light'];
}

const Sign = memo(function Sign({ mark, styles }: SignProps) {
  if (mark === 'none') return <PlainText style={styles.cross}>×</PlainText>;
  if (mark === 'star') return <PlainText style={styles.star}>★</PlainText>;
  return (
    <PlainView style={styles.ring}>
      {mark === 'many' && <PlainView style={styles.inner} />}
    </PlainView>
  );
});

const line = createDynamicValue(Colors.frostGray, Colors.shuttleGray);
const text = createDynamicValue(Colors.textBlack, Colors.textWhite);

const sheet = createDynamicStyle({
  grid: { flex: 1, backgroundColor: page },
  notice: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    textAlign: 'center',
    fontSize: textSize(13),
    color: Colors.textBlack,
    backgroundColor: '#fbe5d6',
  },
  links: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 8 },
  side: { flexDirection: 'row' },
  turn: {
    minWidth: 44,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
  },
  second: { marginLeft: -8 },
  link: { fontSize: textSize(15), color: accentText, textDecorationLine: 'underline' },
  head: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  month: { flex: 1, paddingHorizontal: 8, fontSize: textSize(15), fontWeight: 'bold' },
  days: {
    flexDirection: 'row',
    paddingVertical: 6,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: line,
  },
  corner: { width: 48 },
  day: { flex: 1, alignItems: 'center' },
  weekday: { fontSize: textSize(12) },
  date: { fontSize: textSize(17), fontWeight: 'bold' },
  sunday: { color: accentText },
  saturday: { color: createDynamicValue(Colors.bahamaBlue, Colors.malibu) },
  jump: { height: 44, justifyContent: 'center', paddingHorizontal: 8 },
  rows: { flex: 1 },
  old: { opacity: 0.3, pointerEvents: 'none' },
  spinner: { position: 'absolute', top: 200, left: 0, right: 0 },
  end: { paddingBottom: 24 },
  row: {
    height: ROW,
    flexDirection: 'row',
    alignItems: 'stretch',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: line,
  },
  time: { width: 48, alignSelf: 'center', textAlign: 'center', fontSize: 13, color: text },
  cell: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderLeftColor: line,
  },
  open: { backgroundColor: createDynamicValue('#FFF7F2', '#241C1E') },
  cross: { fontSize: textSize(17), color: createDynamicValue(Colors.davyGrey, Colors.nobelGrey) },
  star: { fontSize: textSize(20), lineHeight: textSize(26), color: accentText },
  ring: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 11,
    borderColor: Colors.persimmon,
  },
  inner: {
    width: 11,
    height: 11,
    borderWidth: 2,
    borderRadius: 6,
    borderColor: Colors.persimmon,
  },
});
