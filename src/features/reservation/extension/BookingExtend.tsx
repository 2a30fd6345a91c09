import { useIsFocused } from '@react-navigation/native';
import { Image, StyleSheet, View } from 'react-native';

import { afterCoupons } from '@/data/booking/bookingPrice';
import { useTheme } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { formatNumberToMoney } from '@/data/util/format';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { ExtensionOffer, ReservationProduct } from '@/types/reservation';
import { font, radius, TARGET } from '@/ui/look';
import { CardAnswers } from '@/ui/popup/CardAnswers';
import { popupColors, type PopupColors } from '@/ui/popup/colors';
import { shownPopup } from '@/ui/popup/host';
import { Card, CardTitle, CloseMark, COLUMN } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';
import { MainButton, ImageView, Text, Touchable } from '@/ui/UiKit';

import {
  addedMinutes,
  changedText,
  currentText,
  isMattress,
  isOffered,
  variantsOf,
  type Variant,
} from './extension.rules';
import { useExtension, type ExtensionProps } from './useExtension';

const EVENTS = AnalyticsName.BookingExtend;
const WIDTH = widthPercentageToDP(86);

const variants: Record<Variant, { label: string; event: string }> = {
  '1': { label: t('ExtendTreatment.earlier'), event: EVENTS.prev_time },
  '2': { label: t('ExtendTreatment.later'), event: EVENTS.later_time },
  '3': { label: t('ExtendTreatment.mattress'), event: EVENTS.mattress_add },
};

const namesOf = (products: readonly ReservationProduct[] = []) =>
  products.map(({ product_name }) => product_name).join('');

/** Events of a longer treatment end in its minutes. */
const eventOf = (offer: ExtensionOffer, longer: string, mattress = longer) =>
  isMattress(offer) ? mattress : `${longer}${addedMinutes(offer)}`;

/** Right after a booking: more time, or the premium mattress. Shown while the page is in front. */
export function BookingExtend(props: ExtensionProps) {
  const colors = popupColors(useTheme());
  const extension = useExtension(props);
  const isInFront = useIsFocused();
  // The question about the check-in comes first.
  const isAsked = !!shownPopup.useValue();
  const { offer, variant } = extension;
  if (!offer || !isInFront || isAsked) return null;
  const { reservation } = props;
  return (
    <ScreenPopup onBack={variant ? () => extension.choose(undefined) : extension.leave}>
      <Card colors={colors} width={WIDTH}>
        {variant ? (
          <Confirmation {...{ colors, offer, reservation, variant, extension }} />
        ) : (
          <Offer {...{ colors, offer, reservation, extension }} />
        )}
      </Card>
    </ScreenPopup>
  );
}

interface PageProps {
  colors: PopupColors;
  offer: ExtensionOffer;
  reservation: ExtensionProps['reservation'];
  extension: ReturnType<typeof useExtension>;
}

function Offer({ colors, offer, reservation, extension }: PageProps) {
  const price = Number(offer.total_price_after) - Number(offer.total_price_before);
  return (
    <>
      <View style={[styles.close, { backgroundColor: colors.card }]}>
        <CloseMark
          colors={colors}
          onPress={extension.leave}
          eventName={eventOf(offer, EVENTS.close_top, EVENTS.mattress_close_top)}
        />
      </View>
      {offer.images ? (
        <ImageView source={{ uri: offer.images }} style={styles.picture} />
      ) : (
        <View style={styles.noPicture} />
      )}
      {!isMattress(offer) && (
        <>
          <Text style={[styles.current, { color: colors.text }]}>
            {t('ExtendTreatment.current', { value: currentText(reservation, offer, 'M/D') })}
          </Text>
          <Text style={[styles.band, { color: colors.text, backgroundColor: colors.box }]}>
            {t('ExtendTreatment.band', {
              minutes: addedMinutes(offer),
              price: formatNumberToMoney(price),
            })}
          </Text>
        </>
      )}
      <View style={styles.buttons}>
        {variantsOf(offer).map((one) => (
          <MainButton
            key={one}
            label={variants[one].label}
            disable={!isOffered(offer, one)}
            onPress={() => extension.choose(one)}
            eventName={eventOf(offer, variants[one].event)}
          />
        ))}
      </View>
      <Touchable
        onPress={extension.leave}
        eventName={eventOf(offer, EVENTS.close, EVENTS.mattress_close)}
        style={styles.leave}
      >
        <Text style={[styles.leaveLabel, { color: colors.text }]}>
          {isMattress(offer) ? t('ExtendTreatment.notAdded') : t('ExtendTreatment.notLonger')}
        </Text>
      </Touchable>
    </>
  );
}

function Confirmation({
  colors,
  offer,
  reservation,
  variant,
  extension,
}: PageProps & { variant: Variant }) {
  const priceOf = (total: Numeric | undefined) => {
    const left = afterCoupons(total, { singleCoupon: reservation.first.reward_items });
    return t('ExtendTreatment.price', { value: formatNumberToMoney(left) });
  };
  const answer = (event: string, mattress: string, act: () => void) => () => {
    logEvent(eventOf(offer, event, mattress));
    act();
  };
  const block = (title: string, lines: string[]) => (
    <View>
      <Text style={[styles.blockTitle, { color: colors.text }]}>{title}</Text>
      {lines.map((line) => (
        <Text key={line} style={[styles.line, { color: colors.message }]}>
          {line}
        </Text>
      ))}
    </View>
  );
  return (
    <View style={styles.confirmation}>
      <Image
        source={Images.ICON_NOTICE}
        resizeMode="contain"
        tintColor={colors.icon}
        style={styles.icon}
      />
      <CardTitle colors={colors}>{t('ExtendTreatment.title')}</CardTitle>
      <Text style={[styles.question, { color: colors.text }]}>{t('ExtendTreatment.question')}</Text>
      <View style={[styles.box, { backgroundColor: colors.box }]}>
        {block(t('ExtendTreatment.before'), [
          currentText(reservation, offer, 'YYYY/M/D'),
          namesOf(offer.reservation_products_before),
          priceOf(offer.total_price_before),
        ])}
        {block(t('ExtendTreatment.after'), [
          changedText(reservation, offer, variant),
          namesOf(offer.reservation_products_after),
          ...(isMattress(offer) ? [t('ExtendTreatment.premiumMattress')] : []),
          priceOf(offer.total_price_after),
        ])}
      </View>
      <CardAnswers
        no={t('completeBooking.noCancel')}
        yes={t('completeBooking.yesCancel')}
        onNo={answer(EVENTS.cancel, EVENTS.mattress_cancel, () => extension.choose(undefined))}
        onYes={answer(EVENTS.complete, EVENTS.mattress_complete, extension.accept)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  close: { position: 'absolute', top: 6, right: 6, zIndex: 1, borderRadius: radius.pill },
  noPicture: { height: 40 },
  picture: { width: WIDTH, height: WIDTH },
  current: { marginTop: 14, textAlign: 'center', fontSize: font.body, fontWeight: 'bold' },
  band: {
    alignSelf: 'stretch',
    marginTop: 10,
    paddingVertical: 8,
    textAlign: 'center',
    fontSize: font.heading,
    fontWeight: 'bold',
  },
  buttons: { width: COLUMN, marginTop: 16, gap: 10 },
  leave: { minHeight: TARGET, justifyContent: 'center', paddingHorizontal: 16 },
  leaveLabel: { fontSize: font.body, textDecorationLine: 'underline' },
  confirmation: { alignItems: 'center', paddingTop: 24 },
  icon: { width: 38, height: 38, marginBottom: 10 },
  question: { fontSize: font.body },
  box: {
    width: COLUMN,
    gap: 12,
    marginVertical: 16,
    padding: 14,
    borderRadius: radius.field,
  },
  blockTitle: { fontSize: font.body, fontWeight: 'bold', textDecorationLine: 'underline' },
  line: { marginTop: 4, fontSize: font.small, lineHeight: 20 },
});
