import { Image, View } from 'react-native';

import { updateWaitingCancel } from '@/data/api/reservations';
import { useStyles } from '@/data/store/hooks';
import { continueBooking } from '@/data/util/bookingRoad';
import { dismissPopup, showError } from '@/data/util/popups';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { CancelWaitingOffer } from '@/types/booking';
import { MainButton, SecondaryButton } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';
import { font, ground, quietText, radius, surface } from '@/ui/look';
import { Text } from '@/ui/Text';

import { isOver, offeredBooking } from './offer.rules';

interface Props {
  itemCancel: CancelWaitingOffer;
  /** The customer wants it. */
  onBook: () => void;
  /** Goes on with what else is to be shown. */
  callback: () => void;
}

/** A failure is silent: the offer may come again, and the booking tells whether it still holds. */
const settle = (offer: CancelWaitingOffer) =>
  void updateWaitingCancel(offer.id).catch(() => undefined);

/** Somebody has cancelled: asks whether the customer who waits for that time wants to book it. */
export function PopupWaitingCancel({ itemCancel: offer, onBook, callback }: Props) {
  const styles = useStyles(sheet);
  const next = () => {
    dismissPopup();
    callback();
  };
  const refuse = () => {
    settle(offer);
    next();
  };
  const book = () => {
    settle(offer);
    if (isOver(offer)) {
      next();
      showError(t('AppName'), t('WaitingCondition.over'));
      return;
    }
    onBook();
    dismissPopup();
    continueBooking(offeredBooking(offer));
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
