import { Image, View } from 'react-native';

import { onPressShopDetail } from '@/data/shops/openShop';
import { useStyles } from '@/data/store/hooks';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { IncomingReservation } from '@/types/reservation';
import { accentText, fingerHigh, radius, surface } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { timeText } from './incoming.rules';
import { MemberCardModal } from './MemberCardModal';
import { useVisit } from './useVisit';

const events = AnalyticsName.ShopDetailAction.TopScreen;
const CARD_DELAY = 300;

export interface VisitProps {
  reservation: IncomingReservation;
  list: IncomingReservation[];
  isCheckedIn: boolean;
  canCheckOut: boolean;
}

const onShowBarcode = () =>
  setTimeout(() => showFullModal(<MemberCardModal />, dismissPopup), CARD_DELAY);

export function ItemReservationPanel({ reservation, list, isCheckedIn, canCheckOut }: VisitProps) {
  const styles = useStyles(sheet);
  const visit = useVisit(reservation, list);
  const { shop_no, shop_name, url_type, url_for_booking_online_sp } = reservation;

  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Icon name="clock" size={18} color={Colors.white} />
        <Text adjustsFontSizeToFit numberOfLines={1} style={styles.title}>
          {t('CurrentReservation.title', { code: reservation.reservation_no })}
        </Text>
      </View>
      <View style={styles.body}>
        <View style={styles.texts}>
          <Text adjustsFontSizeToFit numberOfLines={2} style={styles.time}>
            {timeText(reservation)}
          </Text>
          <Touchable
            accessibilityRole="link"
            onPress={() => onPressShopDetail({ shop_no, url_type, url_for_booking_online_sp })}
            style={styles.shop}
          >
            <Image source={Images.ICON_STORE} resizeMode="contain" style={styles.shopIcon} />
            <Text numberOfLines={1} style={styles.name}>
              {shop_name}
            </Text>
          </Touchable>
        </View>
        <Touchable onPress={onShowBarcode} eventName={events.TopMembersCard} style={styles.member}>
          <Text style={styles.memberText}>{t('CurrentReservation.showCard')}</Text>
        </Touchable>
      </View>
      <View style={styles.buttons}>
        <Touchable onPress={visit.onGoToListChat} style={styles.button}>
          <Text style={styles.buttonText}>{t('TabBottom.chat')}</Text>
        </Touchable>
        {!isCheckedIn && (
          <Touchable
            once
            onPress={visit.onPressCompleteBooking}
            eventName={events.RedirectModifyBooking}
            style={styles.button}
          >
            <Text style={styles.buttonText}>{t('CurrentReservation.change')}</Text>
          </Touchable>
        )}
        {!isCheckedIn && (
          <Touchable
            once
            onPress={visit.onPressCheckIn}
            eventName={events.BtnCheckIn}
            style={[styles.button, styles.main]}
          >
            <Text style={[styles.buttonText, styles.mainText]}>
              {t('TopScreen.smart_check_in')}
            </Text>
          </Touchable>
        )}
        {canCheckOut && (
          <Touchable
            once
            onPress={visit.onPressCheckOut}
            eventName={events.BtnCheckOut}
            style={[styles.button, styles.main]}
          >
            <Text style={[styles.buttonText, styles.mainText]}>
              {t('TopScreen.smart_check_out')}
            </Text>
          </Touchable>
        )}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    marginHorizontal: 16,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: Colors.persimmon,
    backgroundColor: surface,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 8,
    backgroundColor: Colors.persimmon,
  },
  title: { flexShrink: 1, fontSize: textSize(13), fontWeight: 'bold', color: Colors.white },
  body: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  texts: { flex: 1, gap: 8 },
  time: { fontSize: textSize(20), fontWeight: 'bold' },
  shop: {
    ...fingerHigh(20),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 6,
  },
  shopIcon: { width: 18, height: 18, tintColor: Colors.persimmon },
  name: { flexShrink: 1, fontSize: textSize(15), textDecorationLine: 'underline' },
  member: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: radius.field,
    backgroundColor: createDynamicValue(Colors.seaShell, '#3A3F4D'),
  },
  memberText: {
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(17),
    fontWeight: 'bold',
    color: accentText,
  },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 14, paddingBottom: 14 },
  button: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: Colors.persimmon,
  },
  main: { backgroundColor: Colors.persimmon },
  buttonText: {
    textAlign: 'center',
    fontSize: textSize(13),
    lineHeight: textSize(18),
    fontWeight: 'bold',
    color: accentText,
  },
  mainText: { color: Colors.white },
});
