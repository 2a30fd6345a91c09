import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref } from 'react';
import {
  ScrollView,
  StyleSheet,
  View,
  type ScrollViewProps,
  type StyleProp,
  type TextStyle,
} from 'react-native';

import { followFocus } from '../focus';
import { Text } from '../Text';
import { SpokenRow, SpokenWheel } from './spoken';
import { snapList, snapRow, useRest } from './useRest';

/** An entry of a caller's list; its other fields are handed back untouched. */
export interface WheelItem {
  value: number | string;
  label: number | string;
}

export interface WheelChoice<I> {
  index: number;
  item: I;
}

/** Scrolls so that the entry stands in the centre row; an entry that is not there is ignored. */
export interface WheelHandle {
  scrollToIndex(target: { index: number; animated?: boolean }): void;
  /** Runs now, or as soon as the turning wheel has come to rest and told its entry. */
  whenStill(run: () => void): void;
}

/** Longer than a wheel takes to start after a tap, and to tell where it rests. */
const STILL = 350;

/** Rows above and below the centre row. */
export const SIDE_ROWS = 3;
const blanks = Array.from({ length: SIDE_ROWS }, (_, index) => index);

interface Props {
  /** What is chosen here. */
  label: string;
  items: readonly WheelItem[];
  rowHeight: number;
  width: number;
  /** The entry in the centre row at first. */
  initialIndex?: number;
  onRest: (index: number) => void;
  onPressRow: (index: number) => void;
  /** How far a flick carries; 0 stops at the next row. */
  decelerationRate?: 'fast' | 0;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
  ref?: Ref<WheelHandle>;
}

/** A snapping column; blank rows let its first and last entry reach the centre. */
export function WheelColumn({
  label,
  items,
  rowHeight,
  width,
  initialIndex = 0,
  onRest,
  onPressRow,
  decelerationRate = 'fast',
  labelStyle,
  testID,
  ref,
}: Props) {
  const list = useRef<ScrollView>(null);
  const [front, setFront] = useState(Math.max(initialIndex, 0));
  const rest = useRest((offset) => {
    const index = Math.round(offset / rowHeight);
    setFront(index);
    followFocus(list.current, index);
    onRest(index);
  }, rowHeight);
  const { onScroll, ...ends }: ScrollViewProps = rest.props;
  // Only for the first drawing: afterwards the customer's finger decides.
  const [start] = useState(Math.max(initialIndex, 0) * rowHeight);

  const { jump, choose } = rest;
  const latest = useRef({ count: items.length, rowHeight, jump, choose });
  useEffect(() => {
    latest.current = { count: items.length, rowHeight, jump, choose };
  });

  const turning = useRef<ReturnType<typeof setTimeout>>(undefined);
  const waiting = useRef<() => void>(undefined);
  useEffect(() => () => clearTimeout(turning.current), []);
  const turn = () => {
    clearTimeout(turning.current);
    turning.current = setTimeout(() => {
      turning.current = undefined;
      waiting.current?.();
      waiting.current = undefined;
    }, STILL);
  };

  useLayoutEffect(() => {
    if (start === 0) return;
    latest.current.jump();
    list.current?.scrollTo({ y: start, animated: false });
  }, [start]);

  useImperativeHandle(
    ref,
    () => ({
      scrollToIndex: ({ index, animated = true }) => {
        const column = latest.current;
        if (index < 0 || index >= column.count) return;
        if (animated) column.choose(index * column.rowHeight);
        else {
          column.jump();
          setFront(index);
        }
        list.current?.scrollTo({ y: index * column.rowHeight, animated });
      },
      whenStill: (run) => {
        if (turning.current) waiting.current = run;
        else run();
      },
    }),
    [],
  );

  const row = [styles.row, snapRow, { width, height: rowHeight }];
  const blankRows = (end: string) => blanks.map((index) => <View key={end + index} style={row} />);

  const press = (index: number) => {
    turn();
    onPressRow(index);
  };
  const turnBy = (rows: number) => {
    const index = front + rows;
    if (!items[index]) return;
    // Read out at once, and where the next swipe begins.
    setFront(index);
    press(index);
  };
  const height = rowHeight * (2 * SIDE_ROWS + 1);

  return (
    <SpokenWheel
      label={label}
      value={String(items[front]?.label ?? '')}
      onTurn={turnBy}
      style={{ width, height }}
    >
      <ScrollView
        ref={list}
        testID={testID}
        // TalkBack would stop at what scrolls, also within the one element that is read out.
        importantForAccessibility="no"
        {...ends}
        onScroll={(event) => {
          turn();
          onScroll?.(event);
        }}
        contentOffset={{ x: 0, y: start }}
        decelerationRate={decelerationRate}
        nestedScrollEnabled
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        // Android cuts an interval to whole pixels, which adds up to half a row and more.
        snapToOffsets={items.map((_, index) => index * rowHeight)}
        style={snapList}
      >
        {blankRows('top')}
        {items.map((item, index) => (
          <SpokenRow
            key={index}
            isChosen={index === front}
            onPress={() => press(index)}
            style={row}
          >
            <Text numberOfLines={1} style={labelStyle}>
              {item.label}
            </Text>
          </SpokenRow>
        ))}
        {blankRows('bottom')}
      </ScrollView>
    </SpokenWheel>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'center', justifyContent: 'center' } });
