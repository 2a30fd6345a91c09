import { Image, View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { openOutside, webViewMap } from '@/data/util/webPages';
import { PlaceMap } from '@/features/search/map/PlaceMap';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { VELMORA } from '@/resources/constants/app';
import { Images } from '@/resources/images';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ReservationShop } from '@/types/reservation';
import { accentText, radius } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

const events = AnalyticsName.CompleteReservationScreen;

function onPressMapView({ shop_name = '' }: ReservationShop): void {
  void openOutside(webViewMap(VELMORA, shop_name));
  logEvent(events.googleMap, { customer_id: getCustomerID(getState().auth) });
}

/** Where the shop is, and its number to call. */
export function ShopPlace({ shop }: { shop: ReservationShop }) {
  const styles = useStyles(sheet);
  const { address = '', tel } = shop;
  return (
    <View>
      <Text style={styles.label}>{t('completeBooking.address')}</Text>
      <View style={styles.row}>
        <Image source={Images.MAP_PIN} resizeMode="contain" style={styles.icon} />
        <Text style={styles.address}>{address}</Text>
      </View>
      <View style={styles.map}>
        <PlaceMap shop={shop} onPress={() => onPressMapView(shop)} />
      </View>
      <Text style={styles.label}>{t('completeBooking.phone')}</Text>
      {!!tel && (
        <Touchable
          accessibilityRole="link"
          onPress={() => openOutside(`tel:${tel}`)}
          eventName={events.phone}
          style={[styles.row, styles.phone]}
        >
          <Icon name="phone" size={18} color={Colors.imperialRed} />
          <Text style={styles.tel}>{tel}</Text>
        </Touchable>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  label: { marginTop: 20, marginBottom: 6, fontSize: textSize(15), fontWeight: 'bold' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 16, height: 16 },
  address: { flex: 1, fontSize: textSize(13), lineHeight: textSize(19) },
  map: {
    height: widthPercentageToDP(50),
    marginTop: 10,
    overflow: 'hidden',
    borderRadius: radius.field,
    backgroundColor: Colors.whiteSmoke,
  },
  phone: { minHeight: 44, alignSelf: 'flex-start' },
  tel: { fontSize: textSize(17), fontWeight: 'bold', color: accentText },
});
