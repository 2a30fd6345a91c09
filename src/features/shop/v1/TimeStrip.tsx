import { StyleSheet, View } from 'react-native';

import type { Slot } from '@/data/booking/slots';
import { TimeList } from '@/features/calendar/time/TimeList';
import { AnalyticsName } from '@/resources/analyticsName';
import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { Retry, Text } from '@/ui/UiKit';

import type { ShopContentState } from './useShopContent';

const eventOf = ({ color }: Slot) =>
  color === 'gray' ? AnalyticsName.ShopDetail.waitlist_time_button : AnalyticsName.BookingWithTime;

/** The day's start times. A free one is booked, for a full one a cancellation can be waited for. */
export function TimeStrip({ content }: { content: ShopContentState }) {
  const { slots, place } = content.times;
  const { hasTimes } = content.data;
  return (
    <View style={[styles.strip, slots.length > 0 && styles.filled]}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('ChoosePerson.reservable_time_title')}
      </Text>
      {slots.length > 0 && (
        <TimeList
          slots={slots}
          place={place}
          searched={content.facts.condition.coursesMinutes.treatment_minutes}
          eventOf={eventOf}
          eventParam={content.eventParam}
          onPress={(slot) => content.book(() => void content.choose(slot))}
          onWait={content.wait}
        />
      )}
      {slots.length === 0 && hasTimes && (
        <Text style={styles.side}>{t('ShopDetail.not_seat_available')}</Text>
      )}
      {/* Also below times that could not be read again: they may be taken by now. */}
      {hasTimes === false && <Retry onPress={content.refresh} style={styles.side} />}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { minHeight: scale(75), gap: 8, paddingVertical: 10 },
  filled: { minHeight: scale(110) },
  title: { paddingHorizontal: 16, fontSize: font.body, fontWeight: 'bold' },
  side: { paddingHorizontal: 16 },
});
