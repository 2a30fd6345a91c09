import { useEffect, useImperativeHandle, useRef, type Ref, type RefObject } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';

import { useStyles, useTheme } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { isIOS, scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue, selectValueWithTheme } from '@/resources/styles';
import { t } from '@/resources/translator';

import { Text } from '../Text';
import { fade, Masks } from './Masks';
import {
  SIDE_ROWS,
  WheelColumn,
  type WheelChoice,
  type WheelHandle,
  type WheelItem,
} from './WheelColumn';

interface Props<L extends WheelItem, R extends WheelItem> {
  dataLeft: readonly L[];
  dataRight: readonly R[];
  activeLeftItem: (choice: WheelChoice<L>) => void;
  activeRightItem: (choice: WheelChoice<R>) => void;
  height?: number;
  width?: number;
  /** Counts as reported already, in both columns. */
  initialSelectedIndex?: number;
  initialScrollIndexLeft?: number;
  initialScrollIndexRight?: number;
  topGradientColors?: readonly [string, string, string, string];
  /** Shows "~" between the columns. */
  compare?: boolean;
  /** Shows the right column. */
  showTime?: boolean;
  callBackMultiPickerMounted?: () => void;
  allItemsColor?: string;
  itemColor?: string;
  /** For screens with several of these wheels: a handle to each column. */
  refFlatListLeft?: Ref<WheelHandle>;
  refFlatListRight?: Ref<WheelHandle>;
}

interface Columns {
  left: WheelHandle | null;
  right: WheelHandle | null;
}

/** All that are on the screen, the one drawn last at the end. */
const drawn = new Set<Columns>();

interface ColumnProps<I extends WheelItem> {
  label: string;
  items: readonly I[];
  report: (choice: WheelChoice<I>) => void;
  initialSelectedIndex: number;
  initialIndex?: number;
  rowHeight: number;
  width: number;
  labelStyle: StyleProp<TextStyle>;
  testID: string;
  ref: Ref<WheelHandle>;
}

function Column<I extends WheelItem>({
  items,
  report,
  initialSelectedIndex,
  ref,
  ...column
}: ColumnProps<I>) {
  const wheel = useRef<WheelHandle>(null);
  const reported = useRef(initialSelectedIndex);
  useImperativeHandle(
    ref,
    () => ({
      scrollToIndex: (target) => {
        // A jump tells nothing: whoever asks for it knows the entry.
        if (target.animated === false && items[target.index]) reported.current = target.index;
        wheel.current?.scrollToIndex(target);
      },
      whenStill: (run) => wheel.current?.whenStill(run),
    }),
    [items],
  );

  const choose = (index: number) => {
    reported.current = index;
    report({ index, item: items[index] });
  };

  return (
    <WheelColumn
      {...column}
      ref={wheel}
      items={items}
      decelerationRate={0}
      // Resting on the first row always reports it; other rows only when they are new.
      onRest={(index) => {
        if (index <= 0) choose(0);
        else if (index !== reported.current && index < items.length) choose(index);
      }}
      onPressRow={(index) => {
        wheel.current?.scrollToIndex({ index });
        if (!isIOS()) report({ index, item: items[index] });
      }}
    />
  );
}

function useForwardedWheel(to: Ref<WheelHandle> | undefined, from: RefObject<WheelHandle | null>) {
  useImperativeHandle(
    to,
    () => ({
      scrollToIndex: (target) => from.current?.scrollToIndex(target),
      whenStill: (run) => from.current?.whenStill(run),
    }),
    [from],
  );
}

function MultiPicker<L extends WheelItem, R extends WheelItem>({
  dataLeft,
  dataRight,
  activeLeftItem,
  activeRightItem,
  height = scale(300),
  width = widthPercentageToDP(90),
  initialSelectedIndex = 0,
  initialScrollIndexLeft,
  initialScrollIndexRight,
  topGradientColors = lightMask,
  compare = false,
  showTime = true,
  callBackMultiPickerMounted,
  allItemsColor,
  itemColor,
  refFlatListLeft,
  refFlatListRight,
}: Props<L, R>) {
  const theme = useTheme();
  const styles = useStyles(sheet);
  const left = useRef<WheelHandle>(null);
  const right = useRef<WheelHandle>(null);
  useForwardedWheel(refFlatListLeft, left);
  useForwardedWheel(refFlatListRight, right);

  useEffect(() => {
    const own = { left: left.current, right: right.current };
    drawn.add(own);
    return () => void drawn.delete(own);
  });

  const mounted = useRef(callBackMultiPickerMounted);
  useEffect(() => mounted.current?.(), []);

  const rowHeight = height / (2 * SIDE_ROWS + 1);
  const color = itemColor ?? allItemsColor;
  const shared = {
    initialSelectedIndex,
    rowHeight,
    width: width / 2,
    labelStyle: [styles.label, color ? { color } : undefined],
  };

  return (
    <View style={[styles.box, { width, height }]}>
      <View style={[styles.band, { width, height: rowHeight, top: rowHeight * SIDE_ROWS }]} />
      <Column
        ref={left}
        testID="wheel-left"
        label={t(compare ? 'Kit.start' : 'Kit.date')}
        items={dataLeft}
        report={activeLeftItem}
        initialIndex={initialScrollIndexLeft}
        {...shared}
      />
      {showTime && (
        <Column
          ref={right}
          testID="wheel-right"
          label={t(compare ? 'Kit.end' : 'Kit.time')}
          items={dataRight}
          report={activeRightItem}
          initialIndex={initialScrollIndexRight}
          {...shared}
        />
      )}
      <Masks
        rowHeight={rowHeight}
        top={selectValueWithTheme(theme, topGradientColors, darkMask)}
        bottom={selectValueWithTheme(theme, lightMask, darkMask)}
      />
      {compare && (
        <View style={[styles.between, { top: rowHeight * SIDE_ROWS, height: rowHeight }]}>
          <Text style={styles.tilde}>~</Text>
        </View>
      )}
    </View>
  );
}

const lightMask = fade('255, 255, 255');
const darkMask = fade('20, 26, 37');

/** Two wheels on one band. `scrollToIndex` counts the three blank rows, as of `PickerComponent`. */
export const MultiPickerComponent = Object.assign(MultiPicker, {
  scrollToIndex(position: number, right = false, animated = false) {
    const latest = [...drawn].at(-1);
    const column = right ? latest?.right : latest?.left;
    column?.scrollToIndex({ index: position - SIDE_ROWS, animated });
  },
  /** For the button that takes the choice, pressed while one of them still turns. */
  whenStill(run: () => void) {
    const wheels = [...drawn]
      .flatMap(({ left, right }) => [left, right])
      .filter((wheel) => !!wheel);
    wheels.reduce((next, wheel) => () => wheel.whenStill(next), run)();
  },
});

const sheet = createDynamicStyle({
  box: { flexDirection: 'row', alignSelf: 'center' },
  band: {
    position: 'absolute',
    borderRadius: scale(7),
    backgroundColor: createDynamicValue('#E6E4E4E4', Colors.background_darkmode),
    pointerEvents: 'none',
  },
  label: { fontSize: textSize(16) },
  between: {
    position: 'absolute',
    left: '45%',
    width: '10%',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  tilde: { fontSize: textSize(20) },
});
