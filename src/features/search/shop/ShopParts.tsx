import type { ReactNode } from 'react';
import { ScrollView, View, type StyleProp, type ViewStyle } from 'react-native';

import { isNowhere } from '@/data/shops/position';
import { checkShowShopType, getURIImageShop } from '@/data/shops/shops';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { comingTimes, searchTime } from '@/data/util/businessTime';
import { useClock } from '@/data/util/useClock';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { ShopCommon, ShopListItem } from '@/types/shop';
import { placeMark, quietText, radius } from '@/ui/look';
import { Icon, ImageView, Text, Touchable } from '@/ui/UiKit';

import { distanceText } from './shop.rules';
import { useShopPress } from './useShopPress';

/** Without a place to search around there is no distance either. */
export function DistanceMark({ distance }: { distance: Numeric | undefined }) {
  const styles = useStyles(sheet);
  if (useAppSelector(({ stack }) => isNowhere(stack.paramsLoadHome))) return null;
  return (
    <View style={styles.distance}>
      <Icon name="location-arrow" size={scale(12)} color={styles.arrow.color} />
      <Text style={styles.distanceText}>{distanceText(distance)}</Text>
    </View>
  );
}

interface BodyProps {
  shop: ShopListItem;
  eventName?: string;
  photoSize: number;
  /** To the sides of the row. */
  inset: number;
  /** Between the name and the free times. */
  children: ReactNode;
}

/** A shop's photo beside what is said of it; a press opens the shop. */
export function ShopBody({ shop, eventName, photoSize, inset, children }: BodyProps) {
  const styles = useStyles(sheet);
  const press = useShopPress(shop);
  return (
    <Touchable {...press} eventName={eventName} style={[styles.body, { paddingHorizontal: inset }]}>
      <ImageView
        source={{ uri: getURIImageShop(shop.image?.shop_no, shop.image?.image) }}
        style={{ width: photoSize, height: photoSize, borderRadius: radius.field }}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {shop.shop_name}
        </Text>
        {children}
        <FreeTimes times={shop.time} />
      </View>
    </Touchable>
  );
}

const places = [0, 1, 2];

/** The next three free times; without any, where to look for them. */
function FreeTimes({ times: all }: { times: readonly string[] | null | undefined }) {
  const styles = useStyles(sheet);
  // The home's own date can have gone by, where nobody has looked at the home since.
  const date = useAppSelector(() => searchTime().target_date);
  useClock();
  const times = comingTimes(all, date);
  if (!times.length) {
    return (
      <View style={[styles.chip, styles.single]}>
        <Text numberOfLines={1} style={styles.chipText}>
          {t('TopScreen.click_to_here_check_reservation')}
        </Text>
      </View>
    );
  }
  return (
    <View style={styles.times}>
      {places.map((place) => (
        <View key={place} style={[styles.chip, styles.time, !times[place] && styles.noTime]}>
          <Text style={styles.chipText}>{times[place]}</Text>
        </View>
      ))}
    </View>
  );
}

interface LabelsProps {
  shop: ShopCommon;
  style?: StyleProp<ViewStyle>;
}

/** Opening hours, parking and the way from the station, in a strip that scrolls sideways. */
export function FeatureLabels({ shop, style }: LabelsProps) {
  const styles = useStyles(sheet);
  const labels = checkShowShopType(shop);
  if (!labels.length) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={[styles.labels, style]}
    >
      {labels.map((label) => (
        <View key={label} style={styles.label}>
          <Icon name="check-circle" size={scale(13)} color={Colors.persimmon} />
          <Text style={styles.labelText}>{label}</Text>
        </View>
      ))}
    </ScrollView>
  );
}

const sheet = createDynamicStyle({
  body: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: textSize(17), fontWeight: 'bold' },
  distance: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  arrow: { color: placeMark },
  distanceText: { fontSize: textSize(13), color: quietText },
  times: { flexDirection: 'row', gap: 6 },
  chip: {
    height: scale(26),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  time: { flex: 1, maxWidth: 72 },
  noTime: { backgroundColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode) },
  single: { alignSelf: 'flex-start', paddingHorizontal: 10 },
  chipText: { fontSize: textSize(13), fontWeight: 'bold', color: Colors.white },
  labels: { gap: 12, paddingHorizontal: 16 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  labelText: { fontSize: textSize(12), color: quietText },
});
