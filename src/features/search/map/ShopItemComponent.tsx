import { memo } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { getURIImageShop } from '@/data/util/shops';
import { GlobalStyles, scale, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import type { ShopListItem } from '@/types/shop';
import { ImageView } from '@/ui/ImageView';
import { page, quietText } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import { priceLine } from '../shop/shop.rules';
import { DistanceMark, FeatureLabels, FreeTimes } from '../shop/ShopParts';
import { useShopPress } from '../shop/useShopPress';

interface Props {
  item: ShopListItem;
  eventShop: string;
}

/** The map's card in the first generation of the screens. */
export const ShopItemComponent = memo(function ShopItemComponent({ item, eventShop }: Props) {
  const styles = useStyles(sheet);
  const press = useShopPress(item);
  const price = priceLine(item);
  return (
    <View style={styles.card}>
      <Touchable {...press} eventName={eventShop} style={styles.row}>
        <ImageView
          source={{ uri: getURIImageShop(item.image?.shop_no, item.image?.image) }}
          style={styles.photo}
        />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {`${item.shop_name ?? ''} `}
          </Text>
          {!!price && (
            <Text numberOfLines={1} style={styles.price}>
              {price}
            </Text>
          )}
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.place}>
              {item.area_name}
            </Text>
            <DistanceMark distance={item.distance} />
          </View>
          <FreeTimes times={item.time} />
        </View>
      </Touchable>
      <FeatureLabels shop={item} style={styles.labels} />
    </View>
  );
});

const photo = widthPercentageToDP(20);

const sheet = createDynamicStyle({
  card: {
    gap: 10,
    paddingVertical: 15,
    borderRadius: 12,
    backgroundColor: page,
    ...GlobalStyles.shadow,
  },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: widthPercentageToDP(5) },
  photo: { width: photo, height: photo, borderRadius: 8 },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: scale(16), fontWeight: 'bold' },
  price: { fontSize: scale(13) },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 2 },
  place: {
    flex: 1,
    fontSize: scale(13),
    color: quietText,
  },
  labels: { paddingLeft: photo + 12 + widthPercentageToDP(5) },
});
