import { memo, useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import type { Slot } from '@/data/booking/slots';
import { Dimens } from '@/resources/metrics';
import type { Numeric } from '@/types/base';
import { type TouchableProps } from '@/ui/UiKit';

import { TimeButton } from './TimeButton';

const CELL = 90;
const SIDE = 16;

interface CellProps {
  slots: readonly Slot[];
  chosen?: Slot;
  searched?: Numeric;
  onPress: (slot: Slot) => unknown;
  onWait?: (slot: Slot) => unknown;
  eventOf?: (slot: Slot) => string;
  eventParam?: TouchableProps['eventParam'];
}

interface Props extends CellProps {
  /** The time that is brought into the middle. */
  place: number;
  /** How long the row may take to be laid out. */
  settled?: number;
}

/** The start times of a day, side by side. */
export function TimeList({ place, settled = 500, onPress, onWait, ...cells }: Props) {
  const { slots } = cells;
  const row = useRef<ScrollView>(null);

  const latest = useRef({ onPress, onWait });
  useEffect(() => {
    latest.current = { onPress, onWait };
  });
  const press = useCallback((slot: Slot) => latest.current.onPress(slot), []);
  const wait = useCallback((slot: Slot) => latest.current.onWait?.(slot), []);

  const last = useRef({ slots, place });
  useEffect(() => {
    const { slots: before, place: from } = last.current;
    last.current = { slots, place };
    // Times that pass don't take the row out of the customer's hands.
    const passed = before.length - slots.length;
    const isRest = passed > 0 && before[passed]?.time === slots[0]?.time;
    if (isRest && place === Math.max(0, from - passed)) return;
    const centre = SIDE + (place + 0.5) * CELL - Dimens.screenWidth / 2;
    const timer = setTimeout(
      () => row.current?.scrollTo({ x: Math.max(0, centre), animated: false }),
      settled,
    );
    return () => clearTimeout(timer);
  }, [place, slots, settled]);

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      <Cells {...cells} onPress={press} onWait={onWait && wait} />
    </ScrollView>
  );
}

/** Many: drawn anew only when they change. */
const Cells = memo(function Cells({ slots, chosen, eventOf, ...presses }: CellProps) {
  return slots.map((slot, index) => (
    <TimeButton
      key={index}
      slot={slot}
      isChosen={slot === chosen}
      eventName={eventOf?.(slot)}
      {...presses}
      style={styles.cell}
    />
  ));
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: SIDE },
  cell: { width: CELL },
});
