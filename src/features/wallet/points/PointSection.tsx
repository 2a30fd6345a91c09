import { useState, type ComponentType } from 'react';
import { ScrollView, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import type { PointHistoryRow } from '@/types/coupon';
import { card, font, hairline, quietText, TARGET } from '@/ui/look';
import { Spinner } from '@/ui/Spinner';
import { Icon, Line, Text, Touchable } from '@/ui/UiKit';

import { changeText, kindText, momentText } from './history.rules';
import { pointText } from './points.rules';

const STEP = 5;

interface Props {
  title: string;
  rows: readonly PointHistoryRow[];
  /** How high the open section may get before its rows scroll inside. */
  height: number;
  Row: ComponentType<{ row: PointHistoryRow }>;
  onOpen: () => void;
}

/** A list behind its heading, which shows a few rows more each time its end comes near. */
export function PointSection({ title, rows, height, Row, onOpen }: Props) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(false);
  const [count, setCount] = useState(STEP);
  if (rows.length === 0) return null;

  const toggle = () => {
    setOpen(!isOpen);
    if (!isOpen) onOpen();
  };
  const maxHeight = scale(height) - TARGET;
  const reach = (end: number) => {
    if (end < maxHeight * 1.5 && count < rows.length) setCount(count + STEP);
  };
  const scroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    reach(nativeEvent.contentSize.height - nativeEvent.contentOffset.y);

  return (
    <View style={styles.section}>
      <Touchable
        accessibilityState={{ expanded: isOpen }}
        onPress={toggle}
        style={[styles.header, isOpen && styles.openHeader]}
      >
        <Text style={styles.title}>{title}</Text>
        <Icon name={isOpen ? 'angle-down' : 'angle-right'} size={22} color={Colors.persimmon} />
      </Touchable>
      {isOpen && (
        <ScrollView
          nestedScrollEnabled
          onScroll={scroll}
          // On a tall phone the first rows leave nothing to scroll.
          onContentSizeChange={(_, end) => reach(end)}
          scrollEventThrottle={100}
          style={{ maxHeight }}
        >
          {rows.slice(0, count).map((row, index) => (
            <View key={index}>
              <Row row={row} />
              <Line />
            </View>
          ))}
          {count < rows.length && (
            <Spinner size="large" color={Colors.persimmon} style={styles.more} />
          )}
        </ScrollView>
      )}
    </View>
  );
}

export function HistoryRow({ row }: { row: PointHistoryRow }) {
  const kind = kindText(row);
  return <TwoLines row={row} first={changeText(row)} second={kind} />;
}

/** Limited-time points: from when until when they can be used. */
export function GrantRow({ row }: { row: PointHistoryRow }) {
  return (
    <TwoLines
      row={row}
      first={`${momentText(row.created_date_time)} ~`}
      second={momentText(row.expiration_date)}
    />
  );
}

interface TwoLinesProps {
  row: PointHistoryRow;
  first: string;
  second: string;
}

function TwoLines({ row, first, second }: TwoLinesProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <View style={styles.lines}>
        <Text style={styles.first}>{first}</Text>
        {!!second && <Text style={styles.second}>{second}</Text>}
      </View>
      <Text style={styles.points}>{pointText(row.amount_of_point_increased_or_decreased)}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  section: { ...card, marginBottom: 14, paddingHorizontal: 16 },
  header: {
    minHeight: Math.max(TARGET, scale(50)),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  openHeader: { borderBottomWidth: 1, borderBottomColor: hairline },
  title: { fontSize: font.body, fontWeight: 'bold' },
  row: { minHeight: TARGET, flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 8 },
  lines: { flex: 1 },
  first: { fontSize: font.small, lineHeight: textSize(20) },
  second: { fontSize: font.note, lineHeight: textSize(18), color: quietText },
  points: { fontSize: font.body, fontWeight: 'bold' },
  more: { margin: 12 },
});
