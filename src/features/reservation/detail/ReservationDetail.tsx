import { View } from 'react-native';

import { shopPageOfReservation } from '@/data/shops/shopPage';
import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { VELMORA } from '@/resources/constants/app';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ReservationShop } from '@/types/reservation';
import { card, quietText } from '@/ui/look';
import { Icon, Text } from '@/ui/UiKit';

import { Fact, ReservationFacts } from './Fact';
import { ItemDetailComponent } from './ItemDetailComponent';
import { getTherapistName, isOfferBound, type Reservation, startText } from './reservation.rules';

const events = AnalyticsName.CompleteReservationScreen;

function onPressShop({ shop_id }: ReservationShop): void {
  NavigationHelper.navigate(shopPageOfReservation(), { shop_no_detail: shop_id });
}

function onPressMapView({ shop_name = '' }: ReservationShop): void {
  const destination = encodeURIComponent(`${VELMORA} ${shop_name}`);
  NavigationHelper.navigate('WebViewScreen', {
    uri: `${Environment.MAP_SERVICE_HOST}/maps/dir/?api=1&destination=${destination}`,
    custom_white_list: 'https://*',
    from: 'openMap',
  });
}

interface Props {
  reservation: Reservation;
  /** The treatment has begun. */
  disable: boolean;
  onModify: (reservation: Reservation) => void;
  onCancel: (reservation: Reservation) => void;
}

/** The reservation at a glance, and the ways on from it. */
export function ReservationDetail({ reservation, disable, onModify, onCancel }: Props) {
  const styles = useStyles(sheet);
  const { shop, first } = reservation;
  const coupons = first.reward_items ?? [];

  return (
    <View style={styles.card}>
      <Icon name="check-circle" size={52} color={Colors.persimmon} style={styles.mark} />
      <Text accessibilityRole="header" style={styles.title}>
        {t('completeBooking.confirmBooking')}
      </Text>
      <View style={styles.rule} />
      <Text style={styles.shop}>
        {`${t('completeBooking.shop_name')} : ${shop.shop_name ?? ''}  (${t('completeBooking.codeBooking')} : ${first.reservation_code ?? ''})`}
      </Text>
      <View style={styles.facts}>
        <ReservationFacts
          persons={reservation.numberOfCustomers}
          start={startText(reservation)}
          length={`${reservation.minutes} ${t('ChoosePerson.minutes')}`}
          therapist={getTherapistName(reservation)}
        />
        {coupons.length > 0 && (
          <Fact
            image={Images.ICON_TICKET_COUPON}
            text={coupons.map(({ name }) => name).join('\n')}
          />
        )}
      </View>

      <View style={styles.buttons}>
        <ItemDetailComponent
          image={Images.SHOP_CIRCLE}
          label={t('completeBooking.view_store_detail')}
          eventName={events.shopDetails}
          onPress={() => onPressShop(shop)}
        />
        <ItemDetailComponent
          image={Images.LOCATION_CIRCLE}
          label={t('completeBooking.open_map_store')}
          eventName={events.map}
          onPress={() => onPressMapView(shop)}
        />
      </View>
      <View style={styles.buttons}>
        <ItemDetailComponent
          image={Images.ROLLBACK_CIRCLE}
          label={t('completeBooking.update_reservations')}
          eventName={events.change}
          disable={disable || isOfferBound(reservation)}
          onPress={() => onModify(reservation)}
        />
        <ItemDetailComponent
          image={Images.CANCEL_CIRCLE}
          label={t('completeBooking.cancel_reservations')}
          eventName={events.cancel}
          disable={disable}
          onPress={() => onCancel(reservation)}
        />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, marginTop: 16, padding: 16 },
  mark: { alignSelf: 'center' },
  title: { marginTop: 8, textAlign: 'center', fontSize: textSize(20), fontWeight: 'bold' },
  rule: {
    alignSelf: 'center',
    width: 56,
    height: 3,
    marginTop: 10,
    marginBottom: 14,
    borderRadius: 2,
    backgroundColor: Colors.persimmon,
  },
  shop: { textAlign: 'center', fontSize: textSize(13), lineHeight: textSize(20), color: quietText },
  facts: { marginTop: 14, marginBottom: 6, gap: 10 },
  buttons: { marginTop: 10, flexDirection: 'row', gap: 10 },
});
