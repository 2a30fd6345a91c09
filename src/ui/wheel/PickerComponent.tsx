import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Dimens, isIOS, scale } from '@/resources/metrics';
import { selectValueWithTheme } from '@/resources/styles';

import { fade, Masks } from './Masks';
import {
  SIDE_ROWS,
  WheelColumn,
  type WheelChoice,
  type WheelHandle,
  type WheelItem,
} from './WheelColumn';

export interface PickerProps<I extends WheelItem> {
  /** What is chosen on the wheel. */
  label: string;
  data: readonly I[];
  activeItem: (choice: WheelChoice<I>) => void;
  height?: number;
  width?: number;
  /** Counts as reported already. */
  initialSelectedIndex?: number;
  /** The entry in the centre row at first. */
  initialScrollIndex?: number;
  selectedItemBorderColor?: string;
  allItemsColor?: string;
  itemColor?: string;
}

const DELAY = 300;

/** The wheel drawn last: screens open one sheet at a time and then scroll its wheel. */
let latest: WheelHandle | null = null;

const scrollLater = (wheel: () => WheelHandle | null, index: number) =>
  setTimeout(() => wheel()?.scrollToIndex({ index }), DELAY);

function Picker<I extends WheelItem>({
  label,
  data,
  activeItem,
  height = scale(350),
  width = Dimens.screenWidth,
  initialSelectedIndex = isIOS() ? 0 : -1,
  initialScrollIndex,
  selectedItemBorderColor,
  allItemsColor,
  itemColor,
}: PickerProps<I>) {
  const theme = useTheme();
  const column = useRef<WheelHandle>(null);
  const reported = useRef(initialSelectedIndex);
  const rowHeight = height / (2 * SIDE_ROWS + 1);

  useEffect(() => {
    const own = column.current;
    latest = own;
    return () => {
      if (latest === own) latest = null;
    };
  });

  const centre = useRef(initialScrollIndex ?? 0);
  const report = (index: number) => {
    reported.current = index;
    activeItem({ index, item: data[index] });
  };
  const rest = (index: number) => {
    centre.current = index;
    if (index !== reported.current && data[index]) report(index);
  };
  /** The row in the centre is taken where it is. */
  const press = (index: number) => {
    if (index === centre.current) report(index);
    else scrollLater(() => column.current, index);
  };

  const ground = selectValueWithTheme(theme, Colors.white, Colors.black);
  const text = selectValueWithTheme(theme, Colors.textBlack, Colors.textWhite);
  const mask = selectValueWithTheme(theme, lightMask, darkMask);

  return (
    <View style={{ width, height, backgroundColor: ground }}>
      <WheelColumn
        ref={column}
        testID="wheel"
        label={label}
        items={data}
        rowHeight={rowHeight}
        width={width}
        initialIndex={initialScrollIndex}
        onRest={rest}
        onPressRow={press}
        labelStyle={{ color: itemColor ?? allItemsColor ?? text }}
      />
      <Masks
        rowHeight={rowHeight}
        top={mask}
        bottom={mask}
        line={
          selectedItemBorderColor ?? selectValueWithTheme(theme, Colors.lightGray, Colors.white)
        }
      />
    </View>
  );
}

const lightMask = fade('255, 255, 255');
const darkMask = fade('0, 0, 0');

/** One wheel. `scrollToIndex` counts the three blank rows: entry i stands at position i + 3. */
export const PickerComponent = Object.assign(Picker, {
  scrollToIndex(position: number) {
    if (latest && position >= SIDE_ROWS) scrollLater(() => latest, position - SIDE_ROWS);
  },
  /** For the button that takes the choice, pressed while the wheel still turns. */
  whenStill(run: () => void) {
    if (latest) latest.whenStill(run);
    else run();
  },
});
