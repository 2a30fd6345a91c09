import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, fingerHigh } from '@/ui/look';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

import type { BookingToday } from './useBookingToday';

type Props = Pick<BookingToday, 'result' | 'firstReservation'> & {
  navigateToConfirmBooking: () => void;
  onRetry: () => unknown;
};

/** The time that was found, or why there is none, and the way on. */
export function EarliestTimeHeader({
  result: { state, time, minutes, isBookingBlocked },
  firstReservation,
  navigateToConfirmBooking,
  onRetry,
}: Props) {
  const styles = useStyles(sheet);
  const text = time ?? t('EarliestToday.unknown');
  return (
    <View style={styles.header}>
      <View accessibilityLiveRegion="polite" style={styles.result}>
        <View style={styles.line}>
          <Text style={styles.label}>{t('EarliestToday.earliest')}</Text>
          <Text style={styles.time}>{text || t('EarliestToday.none')}</Text>
        </View>
        <View style={styles.hints}>
          <Text style={styles.hint}>{t(`EarliestToday.${state}`, { value: minutes })}</Text>
          {state === 'failed' && (
            <Touchable onPress={onRetry} style={styles.again}>
              <Text style={styles.retry}>{t('Kit.retry')}</Text>
            </Touchable>
          )}
        </View>
      </View>
      <MainButton
        label={t(firstReservation?.time ? 'EarliestToday.toMenu' : 'EarliestToday.toCalendar')}
        disable={isBookingBlocked}
        onPress={navigateToConfirmBooking}
        style={styles.button}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  button: { width: widthPercentageToDP(80), alignSelf: 'center' },
  header: { alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 16 },
  result: { alignItems: 'center', gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  label: { fontSize: textSize(15), lineHeight: textSize(20), fontWeight: 'bold' },
  time: {
    fontSize: textSize(40),
    lineHeight: textSize(48),
    fontWeight: 'bold',
    fontVariant: ['tabular-nums'],
  },
  hints: { minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 8 },
  hint: {
    fontSize: textSize(13),
    lineHeight: textSize(20),
    color: createDynamicValue(Colors.gray44, Colors.nobelGrey),
  },
  again: fingerHigh(20),
  retry: {
    fontSize: textSize(13),
    lineHeight: textSize(20),
    fontWeight: 'bold',
    color: accentText,
  },
});
