import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, fingerHigh, radius, surface } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { timeText } from './incoming.rules';
import type { VisitProps } from './ItemReservationPanel';
import { useVisit } from './useVisit';

const events = AnalyticsName.ShopDetailAction.TopScreen;

export function ItemReservationCompact({
  reservation,
  list,
  isCheckedIn,
  canCheckOut,
}: VisitProps) {
  const styles = useStyles(sheet);
  const visit = useVisit(reservation, list);
  const { reservation_no: number } = reservation;
  return (
    <View style={styles.card}>
      <View style={styles.mark}>
        <Text style={styles.markText}>{t('CurrentReservation.mark')}</Text>
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {reservation.shop_name}
        </Text>
        <View style={styles.line}>
          <Text style={styles.time}>{timeText(reservation)}</Text>
          {!!number && (
            <Text style={styles.time}>{t('CurrentReservation.code', { code: number })}</Text>
          )}
        </View>
        {!isCheckedIn && (
          <Touchable
            once
            accessibilityRole="link"
            onPress={visit.onPressCompleteBooking}
            eventName={events.RedirectModifyBooking}
            style={styles.manage}
          >
            <Text style={styles.link}>{t('TopScreen.manage_reservations')}</Text>
          </Touchable>
        )}
      </View>
      {(!isCheckedIn || canCheckOut) && (
        <Touchable
          once
          onPress={isCheckedIn ? visit.onPressCheckOut : visit.onPressCheckIn}
          eventName={isCheckedIn ? events.BtnCheckOut : events.BtnCheckIn}
          style={styles.button}
        >
          <Text style={styles.buttonText}>
            {isCheckedIn ? t('TopScreen.smart_check_out') : t('TopScreen.smart_check_in')}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: Colors.persimmon,
    backgroundColor: surface,
  },
  mark: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 10,
    backgroundColor: Colors.persimmon,
  },
  markText: {
    fontSize: textSize(13),
    lineHeight: textSize(18),
    fontWeight: 'bold',
    color: Colors.white,
  },
  texts: { flex: 1, gap: 5, paddingHorizontal: 12, paddingVertical: 10 },
  name: { fontSize: textSize(15), fontWeight: 'bold' },
  line: { flexDirection: 'row', flexWrap: 'wrap' },
  time: { fontSize: textSize(13), lineHeight: textSize(19) },
  manage: fingerHigh(20),
  link: {
    alignSelf: 'flex-start',
    fontSize: textSize(13),
    textDecorationLine: 'underline',
    color: accentText,
  },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    marginRight: 12,
    paddingHorizontal: 10,
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  buttonText: {
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(17),
    fontWeight: 'bold',
    color: Colors.white,
  },
});
