import { memo } from 'react';
import { Image, View, type StyleProp, type TextStyle } from 'react-native';

import { getURIImageShop } from '@/data/shops/shops';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload, selectIsAnswered } from '@/data/store/selectors';
import { comingTimes } from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { useClock } from '@/data/util/useClock';
import { openOutside } from '@/data/util/webPages';
import { distanceText, priceLine } from '@/features/search/shop/shop.rules';
import { useShopPress } from '@/features/search/shop/useShopPress';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopListItem } from '@/types/shop';
import { accentText, card, fingerHigh, placeMark, quietText, radius } from '@/ui/look';
import { Icon, ImageView, Text, Touchable } from '@/ui/UiKit';

import { cellsOf, eventsOf, newsOf } from './shopCard.rules';
import { useShopBooking } from './useShopBooking';

const { AVAILABLE, SUGGEST_SHOP } = Constant.ListType;
const { ONLINE } = Constant.UrlType;
export const CARD_WIDTH = 272;
/** The one that looks different. */
const FEATURED = '27113';

interface Props {
  item: ShopListItem;
  /** Reported for a tap on the card; the times have names that go with it. */
  eventShop?: string;
  /** A letter for the card's place in its list. */
  nameShop?: string;
  showImage: boolean;
  /** Keeps room for the shop's news, also where there is none. */
  flagSettingNews: boolean;
  /** The list in which it stands, a `ListType`. */
  type: number;
}

/** A shop with its next free times, each of which begins a booking. */
export const ShopItemComponent = memo(function ShopItemComponent({
  item: shop,
  eventShop,
  nameShop = '',
  showImage,
  flagSettingNews,
  type,
}: Props) {
  const styles = useStyles(sheet);
  const press = useShopPress(shop);
  const { showConfirmBooking, openCalendar } = useShopBooking(shop, eventShop, type);
  const hasCalendar = useAppSelector((state) => isTrue(selectHighload(state).flag_show_calendar));
  const withModal = useAppSelector(({ stack }) =>
    isTrue(stack.flagHighLoad?.type_customer_content_variations),
  );
  const date = useAppSelector(({ stack }) => stack.paramsLoadHome.target_date);
  useClock();
  const isAnswered = useAppSelector(selectIsAnswered);
  const times = withModal && type === AVAILABLE ? shop.time_available : shop.time;
  const cells = cellsOf(isAnswered ? comingTimes(times, date) : []);
  const isFeatured = sameId(shop.shop_no, FEATURED);
  const { cell: cellEvent, calendar: calendarEvent } = eventsOf(eventShop, type, withModal);
  const eventParam = { shop_no: shop.shop_id };
  const line = isFeatured && styles.featuredText;

  return (
    <Touchable
      {...press}
      isGround
      eventName={eventShop}
      style={[styles.card, isFeatured && styles.featured]}
    >
      {showImage && (
        <ImageView
          source={{ uri: getURIImageShop(shop.image?.shop_no, shop.image?.image) }}
          style={styles.photo}
        />
      )}
      <View style={styles.body}>
        <Touchable accessibilityRole="link" onPress={press.onPress} style={styles.link}>
          <Text numberOfLines={1} style={[styles.name, line]}>
            {shop.shop_name}
          </Text>
        </Touchable>
        <View style={styles.facts}>
          <Text numberOfLines={1} style={[styles.price, line]}>
            {priceLine(shop)}
          </Text>
          {!!Number(shop.distance) && (
            <View style={styles.distance}>
              <Icon name="location-arrow" size={12} color={styles.arrow.color} />
              <Text style={[styles.distanceText, line]}>{distanceText(shop.distance)}</Text>
            </View>
          )}
        </View>

        {cells.length === 0 ? (
          <View style={[styles.noTime, isFeatured && styles.featuredGround]}>
            <Text style={styles.noTimeText}>{t('TopScreen.click_to_here_check_reservation')}</Text>
          </View>
        ) : (
          <View style={styles.times}>
            {cells.map((time, index) => (
              <Touchable
                key={index}
                accessibilityLabel={`${t(time ? 'TopScreen.bookAt' : 'TopScreen.furtherTimes', { time })} ${shop.shop_name}`}
                onPress={() => showConfirmBooking(time)}
                eventName={cellEvent}
                eventParam={{ ...eventParam, time_shop: `${nameShop}${index + 1}` }}
                style={[
                  styles.time,
                  isFeatured && styles.featuredGround,
                  !time && styles.empty,
                  withModal && styles.open,
                ]}
              >
                <Text
                  adjustsFontSizeToFit
                  numberOfLines={1}
                  style={[styles.timeText, withModal && styles.openText]}
                >
                  {withModal ? `${time ?? ''}～` : time}
                </Text>
              </Touchable>
            ))}
          </View>
        )}

        {hasCalendar && type !== SUGGEST_SHOP && sameId(shop.url_type, ONLINE) && (
          <Touchable
            onPress={openCalendar}
            eventName={calendarEvent}
            eventParam={eventParam}
            style={[styles.calendar, isFeatured && styles.featuredGround]}
          >
            <Image source={Images.ICON_SEARCH} resizeMode="contain" style={styles.calendarIcon} />
            <Text style={styles.calendarText}>{t('TopScreen.searchCalendar')}</Text>
          </Touchable>
        )}
        {flagSettingNews && <NewsRow shop={shop} textStyle={line} />}
      </View>
    </Touchable>
  );
});

function NewsRow({ shop, textStyle }: { shop: ShopListItem; textStyle: StyleProp<TextStyle> }) {
  const styles = useStyles(sheet);
  const news = newsOf(shop);
  if (!news) return <View style={styles.news} />;
  return (
    <Touchable
      onPress={() => {
        if (news.link) void openOutside(news.link);
      }}
      eventName={AnalyticsName.qzn3243.top_news}
      eventParam={{ shop_no: shop.shop_id }}
      style={styles.news}
    >
      <Text style={styles.newsLabel}>{news.label}</Text>
      <Text numberOfLines={1} style={[styles.newsText, textStyle]}>
        {news.text}
      </Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, width: CARD_WIDTH, marginHorizontal: 0, overflow: 'hidden' },
  featured: { backgroundColor: '#E9FFEA' },
  featuredText: { color: Colors.gray20 },
  featuredGround: { backgroundColor: '#1D6F5C' },
  photo: { width: '100%', height: 124 },
  body: { gap: 8, padding: 12 },
  link: fingerHigh(22),
  name: {
    fontSize: textSize(17),
    lineHeight: textSize(22),
    fontWeight: 'bold',
    textDecorationLine: 'underline',
  },
  facts: { minHeight: 18, flexDirection: 'row', alignItems: 'center', gap: 6 },
  price: { flex: 1, fontSize: textSize(13) },
  distance: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  arrow: { color: placeMark },
  distanceText: { fontSize: textSize(13), color: quietText },
  noTime: {
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  noTimeText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  times: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  time: {
    width: (CARD_WIDTH - 2 - 24 - 16) / 3,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  empty: { opacity: 0.25 },
  open: {
    opacity: 1,
    borderWidth: 2,
    borderColor: Colors.persimmon,
    backgroundColor: Colors.white,
  },
  timeText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  openText: { fontWeight: 'normal', color: accentText },
  calendar: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: radius.pill,
    backgroundColor: Colors.gray44,
  },
  calendarIcon: { width: 16, height: 16, tintColor: Colors.white },
  calendarText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  news: {
    ...fingerHigh(28),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 6,
  },
  newsLabel: {
    overflow: 'hidden',
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: Colors.imperialRed,
    fontSize: textSize(12),
    fontWeight: 'bold',
    color: Colors.white,
  },
  newsText: { flex: 1, fontSize: textSize(12) },
});
