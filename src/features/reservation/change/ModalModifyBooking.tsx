import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { readCoupons } from '@/data/booking/changeCoupons';
import type { CouponList } from '@/data/booking/coupons';
import { useRead } from '@/data/requests/useRead';
import { useTheme } from '@/data/store/hooks';
import { dismissPopup } from '@/data/util/popups';
import { OPTION_MODIFY } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import { font, radius, TARGET } from '@/ui/look';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { COLUMN } from '@/ui/popup/parts';
import { Spinner } from '@/ui/Spinner';
import { Retry, Text, Touchable } from '@/ui/UiKit';

import type { Reservation } from '../detail/reservation.rules';
import { changeOf } from './change.rules';
import { changeMenu, changePersons, changeTime } from './changes';

interface Props {
  reservation: Reservation;
  /** Opens the older screen for time and nomination. */
  gotoModifyBookingScreen: () => void;
  onChangeCoupons: (list: CouponList) => void;
}

/** Asks what to change. Nothing is sent from here. */
export function ModalModifyBooking({
  reservation,
  gotoModifyBookingScreen,
  onChangeCoupons,
}: Props) {
  const colors = popupColors(useTheme());
  const {
    data: coupons,
    status,
    reload,
  } = useRead(String(reservation.first.reservation_id), () => readCoupons(changeOf(reservation)));
  const hasCoupons = !!coupons && coupons.singleCoupon.length + coupons.overallCoupon.length > 0;

  /** The card goes before the next screen comes. */
  const leaveTo = (change: () => void) => () => {
    dismissPopup();
    change();
  };
  return (
    <NoticeCard
      notice
      title={t('ChangeReservation.title')}
      onClose={dismissPopup}
      closeEvent={OPTION_MODIFY.Reservation_change_close}
    >
      <View style={styles.choices}>
        <Choice
          label={t('ChangeReservation.time')}
          icon={Images.ICON_TIME}
          eventName={OPTION_MODIFY.Reservation_change_date}
          onPress={leaveTo(() => changeTime(reservation, gotoModifyBookingScreen))}
        />
        <Text style={[styles.hint, { color: colors.message }]}>
          {t('ChangeReservation.timeHint')}
        </Text>
        {reservation.numberOfCustomers > 1 && (
          <Choice
            label={t('ChangeReservation.persons')}
            icon={Images.ICON_PERSONAL}
            eventName={OPTION_MODIFY.Reservation_change_people}
            onPress={leaveTo(() => changePersons(reservation))}
          />
        )}
        <Choice
          label={t('ChangeReservation.menu')}
          icon={Images.ICON_SETTING}
          eventName={OPTION_MODIFY.Reservation_change_menu}
          onPress={leaveTo(() => changeMenu(reservation))}
        />
        {hasCoupons && (
          <Choice
            label={t('ChangeReservation.coupons')}
            icon={Images.ICON_TICKET_COUPON}
            eventName={OPTION_MODIFY.Reservation_change_coupon}
            onPress={leaveTo(() => onChangeCoupons(coupons))}
          />
        )}
        {status === 'loading' && <Spinner color={Colors.persimmon} style={styles.loading} />}
        {status === 'error' && (
          <Retry text={t('ChangeReservation.couponsFailed')} onPress={reload} />
        )}
      </View>
      <Touchable
        onPress={dismissPopup}
        eventName={OPTION_MODIFY.Reservation_change_cancel}
        style={styles.leave}
      >
        <Text style={[styles.leaveLabel, { color: colors.text }]}>
          {t('ChangeReservation.leave')}
        </Text>
      </Touchable>
    </NoticeCard>
  );
}

interface ChoiceProps {
  label: string;
  icon: ImageSourcePropType;
  eventName: string;
  onPress: () => void;
}

function Choice({ label, icon, ...press }: ChoiceProps) {
  return (
    <Touchable {...press} once style={styles.choice}>
      <Image source={icon} resizeMode="contain" tintColor={Colors.white} style={styles.icon} />
      <Text style={styles.label}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  choices: { width: COLUMN, gap: 12, marginTop: 4 },
  choice: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 6,
    paddingHorizontal: 20,
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  icon: { width: 22, height: 22 },
  label: { flexShrink: 1, fontSize: font.body, fontWeight: 'bold', color: Colors.white },
  hint: { marginTop: -6, textAlign: 'center', fontSize: font.note },
  loading: { height: 48 },
  leave: { minHeight: TARGET, justifyContent: 'center', marginTop: 8, paddingHorizontal: 16 },
  leaveLabel: { fontSize: font.body, textDecorationLine: 'underline' },
});
