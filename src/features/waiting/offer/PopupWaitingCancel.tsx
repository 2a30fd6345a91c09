import { Image, View } from 'react-native';

import { getReservationWaitingByShop } from '@/data/api/reservations';
import { continueBooking } from '@/data/booking/bookingParams';
import { showModifyBookingModal } from '@/data/booking/bookingPopups';
import { readOtherReservation } from '@/data/booking/otherReservation';
import { closeOffer, settleOffer } from '@/data/booking/waitingOffers';
import { tellFailure } from '@/data/requests/failure';
import { useStyles } from '@/data/store/hooks';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showError } from '@/data/util/popups';
import { fieldsOf } from '@/data/util/response';
import { unlessLeft } from '@/navigation/unlessLeft';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { CancelWaitingOffer } from '@/types/booking';
import { font, ground, quietText, radius, surface } from '@/ui/look';
import { MainButton, SecondaryButton, Icon, IconButton, Text } from '@/ui/UiKit';

import { isOver, offeredBooking } from './offer.rules';

interface Props {
  itemCancel: CancelWaitingOffer;
  /** Goes on with what else is to be shown. */
  callback: () => void;
}

/** An offer for one of several wished therapists may leave them out: the request has them. */
async function withTherapists(offer: CancelWaitingOffer): Promise<CancelWaitingOffer | undefined> {
  const { nomination_type, therapist_id, shop_detail, shop_id = '' } = offer;
  if (nomination_type !== 'PERSONAL' || therapist_id) return offer;
  const question = () => fieldsOf(getReservationWaitingByShop(shop_detail?.id ?? shop_id), 'data');
  const request = await unlessLeft(withOverlay(question));
  return request && { ...offer, therapist_id: request.therapist_id };
}

/** Somebody has cancelled: asks whether the customer who waits for that time wants to book it. */
export function PopupWaitingCancel({ itemCancel: offer, callback }: Props) {
  const styles = useStyles(sheet);
  const next = () => {
    dismissPopup();
    callback();
  };
  const refuse = () => {
    settleOffer(offer);
    next();
  };
  const book = async () => {
    if (isOver(offer)) {
      refuse();
      showError(t('AppName'), t('WaitingCondition.over'));
      return;
    }
    dismissPopup();
    try {
      const named = await withTherapists(offer);
      if (!named) return;
      const booking = offeredBooking(named);
      const {
        shop_no,
        target_date = '',
        reservation_start_time = '',
      } = booking.dataApiConfirmBooking;
      const other = await withOverlay(() =>
        readOtherReservation(reservation_start_time, target_date),
      );
      if (other === undefined) return;
      if (other) {
        // Until it is booked all the same, the offer may come again.
        closeOffer(offer);
        showModifyBookingModal(other.message, booking, shop_no);
      } else {
        settleOffer(offer);
        continueBooking(booking);
      }
    } catch (failure) {
      tellFailure(failure);
    }
  };

  return (
    <View style={styles.card}>
      <IconButton accessibilityLabel={t('Kit.close')} onPress={next} style={styles.close}>
        <Icon name="close" size={22} color={styles.closeMark.color} />
      </IconButton>
      <Image source={Images.ICON_NOTICE} resizeMode="contain" style={styles.icon} />
      <Text accessibilityRole="header" style={styles.title}>
        {t('WaitingCondition.ready')}
      </Text>
      <Text style={styles.question}>{t('WaitingCondition.question')}</Text>
      <Text style={styles.offer}>
        {[
          offer.shop_name,
          `${offer.target_date} ${offer.reservation_start_time}`,
          `${offer.treatment_minutes ?? 60}分 ${offer.number_of_customers ?? 1}名 ${offer.nomination_type_name ?? ''}`,
        ].join('\n')}
      </Text>
      <View style={styles.buttons}>
        <SecondaryButton label={t('Home.no')} onPress={refuse} style={styles.button} />
        <MainButton label={t('Home.okay')} onPress={book} style={styles.button} />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { width: '86%', padding: 20, borderRadius: radius.card, backgroundColor: surface },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    zIndex: 1,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  closeMark: { color: quietText },
  icon: { alignSelf: 'center', width: 44, height: 44 },
  title: { marginTop: 12, textAlign: 'center', fontSize: font.heading, fontWeight: 'bold' },
  question: { marginTop: 8, textAlign: 'center', fontSize: font.body },
  offer: {
    marginVertical: 16,
    padding: 12,
    borderRadius: radius.field,
    fontSize: font.body,
    lineHeight: textSize(24),
    backgroundColor: ground,
  },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
});
