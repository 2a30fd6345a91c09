import { useEffect, useRef, useState, type RefObject } from 'react';
import { StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { getYear } from '@/data/util/businessTime';
import { Dimens, scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { fieldText, hairline } from '@/ui/look';
import { SheetHeader } from '@/ui/SheetHeader';
import { Sheet, type SheetHandle } from '@/ui/UiKit';
import { SIDE_ROWS, WheelColumn, type WheelHandle } from '@/ui/wheel/WheelColumn';

import { daysOf, joinDate, partsOf, type DateParts } from './date.rules';

const ROW = scale(44);
const rows = (numbers: number[], unit: string) =>
  numbers.map((value) => ({ value, label: `${value}${unit}` }));
const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);

interface Props {
  /** "YYYY-MM-DD", or nothing yet. */
  value: string;
  onConfirm: (date: string) => void;
  sheet: RefObject<SheetHandle | null>;
}

/** A date on three wheels. Cancelled, it leaves the old one. */
export function DateSheet({ value, onConfirm, sheet: handle }: Props) {
  const close = () => handle.current?.close();
  return (
    <Sheet ref={handle}>
      <Wheels
        start={partsOf(value)}
        onCancel={close}
        onConfirm={(date) => {
          close();
          onConfirm(date);
        }}
      />
    </Sheet>
  );
}

interface WheelsProps {
  start: DateParts;
  onCancel: () => void;
  onConfirm: (date: string) => void;
}

function Wheels({ start, onCancel, onConfirm }: WheelsProps) {
  const styles = useStyles(sheet);
  const [parts, setParts] = useState(start);
  const latest = useRef(start);
  const wheels = useRef<Record<keyof DateParts, WheelHandle | null>>({
    year: null,
    month: null,
    day: null,
  });
  const items = {
    year: getYear()
      .filter(({ value }) => typeof value === 'number')
      .map(({ value }) => ({ value, label: `${value}${t('Kit.year')}` })),
    month: rows(upTo(12), t('Kit.month')),
    day: rows(upTo(daysOf(parts)), t('Kit.day')),
  };

  // A shorter month has no 31st: its last day is chosen in its place.
  const lastDay = items.day.length;
  useEffect(() => {
    if (latest.current.day <= lastDay) return;
    latest.current = { ...latest.current, day: lastDay };
    wheels.current.day?.scrollToIndex({ index: lastDay - 1, animated: false });
  }, [lastDay]);

  const take = () => onConfirm(joinDate(latest.current));
  const confirm = () => {
    const { year, month, day } = wheels.current;
    year?.whenStill(() => month?.whenStill(() => day?.whenStill(take)));
  };

  return (
    <>
      <SheetHeader
        cancel={{ label: t('ChooseLogin.return'), onPress: onCancel }}
        done={{ label: t('Kit.done'), onPress: confirm }}
      />
      <View style={styles.row}>
        {(['year', 'month', 'day'] as const).map((part) => (
          <WheelColumn
            key={part}
            ref={(wheel) => {
              wheels.current[part] = wheel;
            }}
            testID={`wheel-${part}`}
            label={{ year: t('Kit.year'), month: t('Kit.month'), day: t('Kit.day') }[part]}
            items={items[part]}
            rowHeight={ROW}
            width={Dimens.screenWidth / 3}
            initialIndex={items[part].findIndex(({ value }) => value === parts[part])}
            onRest={(index) => {
              const item = items[part][index];
              if (!item) return;
              latest.current = { ...latest.current, [part]: Number(item.value) };
              setParts(latest.current);
            }}
            onPressRow={(index) => wheels.current[part]?.scrollToIndex({ index })}
            labelStyle={styles.label}
          />
        ))}
        <View style={styles.band} />
      </View>
    </>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', height: ROW * (2 * SIDE_ROWS + 1) },
  label: { color: fieldText },
  band: {
    ...StyleSheet.absoluteFill,
    top: ROW * SIDE_ROWS,
    bottom: ROW * SIDE_ROWS,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: hairline,
    pointerEvents: 'none',
  },
});
