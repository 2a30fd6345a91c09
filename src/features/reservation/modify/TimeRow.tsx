import { memo, useCallback, useEffect, useRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';

import type { Slot } from '@/data/util/slots';
import { TimeButton } from '@/features/calendar/time/TimeButton';
import { Colors } from '@/resources/colors';
import { Dimens } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { Retry } from '@/ui/LoadState';
import { Text } from '@/ui/Text';

import type { Treatment } from './useTreatment';

const CELL = 82;
const SIDE = 16;
const SETTLED = 1000;

/** The start times to which the reservation can move. */
export function TimeRow({ treatment }: { treatment: Treatment }) {
  const { slots, place, chosen, choose, times } = treatment;
  const row = useRef<ScrollView>(null);

  const latest = useRef(choose);
  useEffect(() => {
    latest.current = choose;
  });
  const press = useCallback((slot: Slot) => latest.current(slot), []);

  useEffect(() => {
    const centre = SIDE + (place + 0.5) * CELL - Dimens.screenWidth / 2;
    const timer = setTimeout(
      () => row.current?.scrollTo({ x: Math.max(0, centre), animated: false }),
      SETTLED,
    );
    return () => clearTimeout(timer);
  }, [place, slots]);

  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('ChoosePerson.reservable_time_title')}
      </Text>
      {times.status === 'loading' && <ActivityIndicator color={Colors.persimmon} />}
      {times.status === 'error' && <Retry onPress={times.reload} style={styles.side} />}
      {!!times.data && slots.length === 0 && (
        <Text style={[styles.side, styles.none]}>
          {t('ChoosePerson.msg_error_reservable_time')}
        </Text>
      )}
      {slots.length > 0 && (
        <ScrollView
          ref={row}
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.row}
        >
          <Slots slots={slots} chosen={chosen} onPress={press} />
        </ScrollView>
      )}
    </View>
  );
}

interface SlotsProps {
  slots: readonly Slot[];
  chosen: Slot | undefined;
  onPress: (slot: Slot) => void;
}

/** Many: drawn anew only when they change. */
const Slots = memo(function Slots({ slots, chosen, onPress }: SlotsProps) {
  return slots.map((slot, index) => (
    <TimeButton
      key={index}
      slot={slot}
      isChosen={slot === chosen}
      onPress={onPress}
      style={styles.cell}
    />
  ));
});

const styles = StyleSheet.create({
  block: { minHeight: 104, gap: 10, paddingTop: 20 },
  title: { paddingHorizontal: SIDE, fontSize: font.heading, fontWeight: 'bold' },
  side: { paddingHorizontal: SIDE },
  none: { fontSize: font.body },
  row: { paddingHorizontal: SIDE },
  cell: { width: CELL },
});
