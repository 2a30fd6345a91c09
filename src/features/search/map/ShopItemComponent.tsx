import { memo } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { GlobalStyles, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import type { ShopListItem } from '@/types/shop';
import { page, quietText, radius } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { priceLine } from '../shop/shop.rules';
import { DistanceMark, FeatureLabels, ShopBody } from '../shop/ShopParts';

interface Props {
  item: ShopListItem;
  eventShop: string;
}

/** The map's card in the first generation of the screens. */
export const ShopItemComponent = memo(function ShopItemComponent({ item, eventShop }: Props) {
  const styles = useStyles(sheet);
  const price = priceLine(item);
  return (
    <View style={styles.card}>
      <ShopBody shop={item} eventName={eventShop} photoSize={PHOTO} inset={INSET}>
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
      </ShopBody>
      <FeatureLabels shop={item} style={styles.labels} />
    </View>
  );
});

const PHOTO = widthPercentageToDP(20);
const INSET = widthPercentageToDP(5);

const sheet = createDynamicStyle({
  card: {
    gap: 10,
    paddingVertical: 15,
    borderRadius: radius.card,
    backgroundColor: page,
    ...GlobalStyles.shadow,
  },
  price: { fontSize: textSize(13) },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 2 },
  place: {
    flex: 1,
    fontSize: textSize(13),
    color: quietText,
  },
  labels: { paddingLeft: INSET + PHOTO + 12 },
});
