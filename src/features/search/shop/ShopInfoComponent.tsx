import { memo } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { getURIImageShop } from '@/data/util/shops';
import { Colors } from '@/resources/colors';
import { scale, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import type { ShopListItem } from '@/types/shop';
import { ImageView } from '@/ui/ImageView';
import { quietText } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import { priceLine } from './shop.rules';
import { DistanceMark, FeatureLabels, FreeTimes } from './ShopParts';
import { useShopPress } from './useShopPress';

interface Props {
  item: ShopListItem;
  /** 1 names the prefecture, anything else the area. */
  typeScreen?: number;
  /** Reported when the row is pressed. */
  eventShop?: string;
}

/** A shop as a row of a list. */
export const ShopInfoComponent = memo(function ShopInfoComponent({
  item,
  typeScreen,
  eventShop,
}: Props) {
  const styles = useStyles(sheet);
  const press = useShopPress(item);
  return (
    <View style={styles.entry}>
      <Touchable {...press} eventName={eventShop} style={styles.row}>
        <ImageView
          source={{ uri: getURIImageShop(item.image?.shop_no, item.image?.image) }}
          style={styles.photo}
        />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {item.shop_name}
          </Text>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.price}>
              {priceLine(item)}
            </Text>
            <DistanceMark distance={item.distance} />
          </View>
          <Text numberOfLines={1} style={styles.place}>
            {typeScreen === 1 ? item.pref_name : item.area_name}
          </Text>
          <FreeTimes times={item.time} />
        </View>
      </Touchable>
      <FeatureLabels shop={item} />
    </View>
  );
});

const photo = widthPercentageToDP(15);

const sheet = createDynamicStyle({
  entry: {
    gap: 10,
    paddingVertical: 14,
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  photo: { width: photo, height: photo, borderRadius: 8 },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: scale(16), fontWeight: 'bold' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  price: { flex: 1, fontSize: scale(13) },
  place: {
    marginBottom: 4,
    fontSize: scale(13),
    color: quietText,
  },
});
