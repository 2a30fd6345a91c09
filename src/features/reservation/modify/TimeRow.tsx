import { StyleSheet, View } from 'react-native';

import { TimeList } from '@/features/calendar/time/TimeList';
import { Colors } from '@/resources/colors';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { Spinner } from '@/ui/Spinner';
import { Retry, Text } from '@/ui/UiKit';

import type { Treatment } from './useTreatment';

const SETTLED = 1000;

/** The start times to which the reservation can move. */
export function TimeRow({ treatment }: { treatment: Treatment }) {
  const { slots, place, chosen, choose, times } = treatment;
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('ChoosePerson.reservable_time_title')}
      </Text>
      {times.status === 'loading' && <Spinner color={Colors.persimmon} />}
      {times.status === 'error' && <Retry onPress={times.reload} style={styles.side} />}
      {!!times.data && slots.length === 0 && (
        <Text style={[styles.side, styles.none]}>
          {t('ChoosePerson.msg_error_reservable_time')}
        </Text>
      )}
      {slots.length > 0 && (
        <TimeList slots={slots} place={place} chosen={chosen} onPress={choose} settled={SETTLED} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { minHeight: 104, gap: 10, paddingTop: 20 },
  title: { paddingHorizontal: 16, fontSize: font.heading, fontWeight: 'bold' },
  side: { paddingHorizontal: 16 },
  none: { fontSize: font.body },
});
