import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { bookedShop } from '@/data/shops/bookedShop';
import { onPressShopDetail } from '@/data/shops/openShop';
import { getURIImageShop } from '@/data/shops/shops';
import { useCurrentLocation } from '@/data/shops/useCurrentLocation';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { UrlType } from '@/resources/constants/booking';
import { Images } from '@/resources/images';
import { GlobalStyles, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { ShopCommon, ShopImage } from '@/types/shop';
import { page, quietText, radius } from '@/ui/look';
import { IconButton, ImageView, Text, Touchable } from '@/ui/UiKit';

import { DistanceMark } from './ShopParts';

const { ReservationAction } = AnalyticsName;

type ReserveFrom = typeof AnalyticsName.ReserveFrom;

/** A shop whose number is in `shop_no` and whose id inside the backend is in `id`. */
export interface ShopCardData extends ShopCommon {
  id?: ShopId;
  image?: ShopImage;
}

interface Props<Shop extends ShopCardData = ShopCardData> {
  data: Shop;
  /** The place in the list, from 0; shown as a number before the name. */
  index?: number;
  onPressFavorite?: (shop: Shop) => unknown;
  /** The list that the booking comes from, for the analytics. */
  reserveFrom: ReserveFrom[keyof ReserveFrom];
}

function useBooking(shop: ShopCardData, reserve_from: string) {
  const eventParam = { shop_id: shop.id, reserve_from };
  const dataShop = bookedShop({
    id: shop.id,
    no: shop.shop_no,
    record: {
      ...shop,
      business_start_time: shop.shop_business_start_time,
      business_end_time: shop.shop_business_end_time,
    },
  });

  const open = (screen: 'BookingToday' | 'CalendarScreenV2', eventTrackingType: string) =>
    sameId(shop.url_type, UrlType.OFFLINE)
      ? NavigationHelper.navigate('WebViewScreen', { uri: shop.url_for_booking_online_sp })
      : NavigationHelper.navigate(screen, {
          dataShop,
          eventTrackingType,
          eventTrackingParam: eventParam,
        });

  return {
    eventParam,
    bookToday: () => open('BookingToday', ReservationAction.reserve_today_complete),
    bookOnCalendar: () => open('CalendarScreenV2', ReservationAction.reserve_specified_complete),
  };
}

function ShopCard({ data: shop, index, onPressFavorite, reserveFrom }: Props) {
  const styles = useStyles(sheet);
  const isSignedIn = useAppSelector(({ auth }) => !!getCustomerID(auth));
  const { shouldShowLocationPermissionPopup: isNowhere } = useCurrentLocation();
  const { eventParam, bookToday, bookOnCalendar } = useBooking(shop, reserveFrom);
  const { shop_no, url_type, url_for_booking_online_sp } = shop;
  const isFavorite = isTrue(shop.shop_favorite);
  const hasImage = !!shop.image?.image;

  return (
    <View style={styles.card}>
      <Touchable
        onPress={() => onPressShopDetail({ shop_no, url_type, url_for_booking_online_sp })}
        eventName={ReservationAction.shop_name}
        eventParam={{ shop_id: shop.id }}
        style={styles.body}
      >
        <View style={styles.top}>
          {isTrue(shop.is_past_shop) && (
            <Text style={styles.past}>{t('ShopSearch.last_used')}</Text>
          )}
          {!isNowhere && isTrue(shop.distance) && <DistanceMark distance={shop.distance} />}
        </View>
        <View style={styles.title}>
          {typeof index === 'number' && (
            <View style={styles.rank}>
              <Text style={styles.rankText}>{index + 1}</Text>
            </View>
          )}
          <Text numberOfLines={1} style={styles.name}>
            {shop.shop_name}
          </Text>
        </View>
        {(hasImage || !!shop.address) && (
          <View style={styles.place}>
            {hasImage && (
              <ImageView
                source={{ uri: getURIImageShop(shop.image?.shop_no, shop.image?.image) }}
                style={styles.photo}
              />
            )}
            <Text numberOfLines={2} style={styles.address}>
              {shop.address}
            </Text>
          </View>
        )}
      </Touchable>
      <View style={styles.buttons}>
        <Touchable
          once
          accessibilityLabel={`${t('ShopDetail.reservation_today')} ${shop.shop_name}`}
          onPress={bookToday}
          eventName={ReservationAction.reserve_today}
          eventParam={eventParam}
          style={styles.button}
        >
          <Text style={styles.buttonText}>{t('ShopDetail.reservation_today')}</Text>
        </Touchable>
        <Touchable
          once
          accessibilityLabel={`${t('ShopDetail.reservation_by_date_time')} ${shop.shop_name}`}
          onPress={bookOnCalendar}
          eventName={ReservationAction.reserve_specified}
          eventParam={eventParam}
          style={styles.button}
        >
          <Text style={styles.buttonText}>{t('ShopDetail.reservation_by_date_time')}</Text>
        </Touchable>
      </View>
      {isSignedIn && (
        <IconButton
          once
          accessibilityLabel={`${t('ShopDetail.farvorite')} ${shop.shop_name}`}
          accessibilityState={{ selected: isFavorite }}
          onPress={() => onPressFavorite?.(shop)}
          eventName={
            isFavorite ? ReservationAction.shop_favorite_off : ReservationAction.shop_favorite_on
          }
          style={styles.heart}
        >
          <Image
            source={isFavorite ? Images.ICON_HEART_NEW : Images.ICON_HEART_BLANK_NEW}
            resizeMode="contain"
            style={styles.heartIcon}
          />
        </IconButton>
      )}
    </View>
  );
}

/** A shop with its two ways to book. */
export const ShopCardComponent = memo(ShopCard) as <Shop extends ShopCardData>(
  props: Props<Shop>,
) => React.ReactNode;

const sheet = createDynamicStyle({
  card: {
    borderRadius: radius.card,
    borderWidth: createDynamicValue(0, StyleSheet.hairlineWidth),
    borderColor: Colors.white,
    backgroundColor: page,
    ...GlobalStyles.shadow,
  },
  body: { gap: scale(6), paddingHorizontal: 14, paddingTop: 12, paddingBottom: scale(12) },
  top: { minHeight: 22, flexDirection: 'row', alignItems: 'center', gap: 10, paddingRight: 44 },
  past: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 11,
    backgroundColor: '#FFCEBD',
    fontSize: textSize(12),
    color: Colors.textBlack,
  },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rank: {
    minWidth: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: '#CB281B',
  },
  rankText: { fontSize: textSize(13), fontWeight: 'bold', color: Colors.white },
  name: {
    flexShrink: 1,
    fontSize: textSize(17),
    lineHeight: textSize(24),
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: createDynamicValue('#346CCB', '#7FA8F0'),
  },
  place: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  photo: { width: 60, height: 45, borderRadius: radius.field },
  address: { flex: 1, fontSize: textSize(13), lineHeight: textSize(19), color: quietText },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 14, paddingBottom: 14 },
  button: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  buttonText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  heart: {
    position: 'absolute',
    top: 1,
    right: 3,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  heartIcon: { width: 24, height: 24 },
});
