import { memo } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import type { ShopListItem } from '@/types/shop';
import { quietText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { priceLine } from './shop.rules';
import { DistanceMark, FeatureLabels, ShopBody } from './ShopParts';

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
  return (
    <View style={styles.entry}>
      <ShopBody shop={item} eventName={eventShop} photoSize={PHOTO} inset={16}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.price}>
            {priceLine(item)}
          </Text>
          <DistanceMark distance={item.distance} />
        </View>
        <Text numberOfLines={1} style={styles.place}>
          {typeScreen === 1 ? item.pref_name : item.area_name}
        </Text>
      </ShopBody>
      <FeatureLabels shop={item} />
    </View>
  );
});

const PHOTO = widthPercentageToDP(15);

const sheet = createDynamicStyle({
  entry: {
    gap: 10,
    paddingVertical: 14,
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  price: { flex: 1, fontSize: textSize(13) },
  place: {
    marginBottom: 4,
    fontSize: textSize(13),
    color: quietText,
  },
});
