import dayjs from 'dayjs';
import { Image, StyleSheet, View } from 'react-native';

import { onPressShopDetail } from '@/data/shops/openShop';
import { getURIImageShop } from '@/data/shops/shops';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectIsNewer } from '@/data/store/selectors';
import { getCurrentTimeJP, getSortDayJP } from '@/data/util/businessTime';
import { distanceText } from '@/features/search/shop/shop.rules';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { horizontalScale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, card, fingerHigh, placeMark, quietText, radius } from '@/ui/look';
import { Icon, ImageView, Text, Touchable } from '@/ui/UiKit';

import {
  getTimeStart,
  hasDistance,
  minutesOf,
  nominationText,
  type Proposal,
  type Search,
} from './recommend.rules';
import { useProposalBooking } from './useProposalBooking';

interface Props {
  data: Proposal;
  index: number;
  search: Search;
  isNearest: boolean;
  isEarliest: boolean;
  /** The search has changed since; another proposal is on its way. */
  disabled: boolean;
}

/** A free time nearby that can be booked with one tap. */
export function ItemShop({ data: shop, index, search, isNearest, isEarliest, disabled }: Props) {
  const styles = useStyles(sheet);
  const isNewHome = useAppSelector(selectIsNewer);
  // Without a position every shop is 0 km away.
  const isPlaced = useAppSelector(({ stack }) =>
    Boolean(stack.paramsLoadHome.latitude || stack.paramsLoadHome.longitude),
  );
  const isMeasured = isPlaced && hasDistance(shop);
  const book = useProposalBooking(shop, search, index);
  const { shop_no, url_type, url_for_booking_online_sp } = shop;
  const date = search.target_date;
  // The night after midnight still belongs to the day before.
  const isNow = date === getCurrentTimeJP().date;
  const label = t(isNewHome || !isNow ? 'TopScreen.reserve' : 'Proposals.bookNow');
  const isFromVisits = shop.type !== undefined && shop.type !== null;

  return (
    <View style={styles.card}>
      <View style={styles.label}>
        {!!shop.image?.image && (
          <ImageView
            source={{ uri: getURIImageShop(shop.image.shop_no, shop.image.image) }}
            style={StyleSheet.absoluteFill}
          />
        )}
        <View style={styles.caption}>
          <Image
            source={isFromVisits ? Images.ICON_SUGGEST_SHOP : Images.ICON_PERSONAL_RUN}
            resizeMode="contain"
            style={styles.captionIcon}
          />
          <Text style={styles.captionText}>
            {t(
              isFromVisits ? 'Proposals.fromVisits' : isNow ? 'Proposals.now' : 'Proposals.nearby',
            )}
          </Text>
        </View>
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          {isNow && <Text style={styles.today}>{t('Proposals.today')}</Text>}
          <Text numberOfLines={1} style={styles.date}>
            {`${dayjs(date).format('MM/DD')} (${getSortDayJP(date)})`}
          </Text>
          <Text style={styles.start}>{`${getTimeStart(shop)}～`}</Text>
        </View>
        <Touchable
          accessibilityRole="link"
          onPress={() => onPressShopDetail({ shop_no, url_type, url_for_booking_online_sp })}
          style={[styles.line, styles.shop]}
        >
          <Image source={Images.ICON_STORE} resizeMode="contain" style={styles.icon} />
          <Text numberOfLines={1} style={styles.name}>
            {shop.shop_name}
          </Text>
        </Touchable>
        <View style={styles.line}>
          <Image source={Images.IC_SETTING} resizeMode="contain" style={styles.icon} />
          <Text style={styles.detail}>
            {`${minutesOf(shop)}分`}
            {search.number_of_customers > 1 && ` ${search.number_of_customers}名`}
          </Text>
          <Image source={Images.ICON_FINGER} resizeMode="contain" style={styles.icon} />
          <Text numberOfLines={1} style={[styles.detail, styles.nomination]}>
            {nominationText(shop)}
          </Text>
        </View>
        <View style={styles.foot}>
          {isMeasured && <Icon name="location-arrow" size={13} color={styles.arrow.color} />}
          <Text numberOfLines={1} style={styles.distance}>
            {isMeasured && distanceText(shop.distance)}
          </Text>
          <Touchable
            disable={disabled}
            accessibilityLabel={`${label} ${getTimeStart(shop)} ${shop.shop_name}`}
            onPress={book}
            eventName={AnalyticsName.ShopByLocation.suggest_reserve + (shop.tracking_value || 0)}
            eventParam={{ shop_no }}
            style={styles.button}
          >
            <Text style={styles.buttonText}>{label}</Text>
          </Touchable>
        </View>
      </View>
      <View style={styles.badges}>
        {isNearest && isPlaced && (
          <Text style={[styles.badge, styles.nearest]}>{t('Proposals.nearest')}</Text>
        )}
        {isEarliest && (
          <Text style={[styles.badge, styles.earliest]}>{t('Proposals.earliest')}</Text>
        )}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, flexDirection: 'row' },
  label: {
    width: 96,
    overflow: 'hidden',
    justifyContent: 'flex-end',
    borderTopLeftRadius: 13,
    borderBottomLeftRadius: 13,
    backgroundColor: createDynamicValue(Colors.seaShell, Colors.tuna),
  },
  caption: {
    alignItems: 'center',
    gap: 2,
    paddingVertical: 6,
    backgroundColor: createDynamicValue('rgba(255,243,235,0.94)', 'rgba(46,49,64,0.92)'),
  },
  captionIcon: { width: 20, height: 20, tintColor: Colors.persimmon },
  captionText: {
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(16),
    fontWeight: 'bold',
  },
  texts: { flex: 1, gap: 8, paddingLeft: 12, paddingRight: 12, paddingTop: 14, paddingBottom: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shop: { ...fingerHigh(20), justifyContent: 'flex-start' },
  today: {
    flexShrink: 0,
    paddingHorizontal: 5,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: Colors.persimmon,
    fontSize: textSize(12),
    fontWeight: 'bold',
    color: accentText,
  },
  date: { flexShrink: 1, fontSize: textSize(15) },
  start: { flexShrink: 0, fontSize: textSize(17), fontWeight: 'bold' },
  icon: { width: 16, height: 16, tintColor: Colors.persimmon },
  name: {
    flexShrink: 1,
    fontSize: textSize(15),
    fontWeight: 'bold',
    textDecorationLine: 'underline',
  },
  arrow: { color: placeMark },
  detail: { fontSize: textSize(13), color: quietText },
  nomination: { flexShrink: 1 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  distance: { flex: 1, fontSize: textSize(13), color: quietText },
  button: {
    // On narrow phones the distance beside it needs the room.
    minWidth: Math.min(112, horizontalScale(112)),
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  buttonText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  badges: { position: 'absolute', top: -14, right: 10, flexDirection: 'row', gap: 4 },
  badge: {
    width: 24,
    height: 24,
    overflow: 'hidden',
    borderRadius: 12,
    textAlign: 'center',
    fontSize: 13,
    lineHeight: 24,
    fontWeight: 'bold',
    color: Colors.white,
  },
  nearest: { backgroundColor: Colors.imperialRed },
  earliest: { backgroundColor: Colors.navyBlue },
});
