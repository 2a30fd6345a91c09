import { View } from 'react-native';

import { onPressShopDetail } from '@/data/shops/openShop';
import { getURIImageShop } from '@/data/shops/shops';
import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { heightPercentageToDP, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import type { Id } from '@/types/base';
import type { NearShopEntry } from '@/types/shop';
import { hairline, quietText, radius } from '@/ui/look';
import { ImageView, Text, Touchable } from '@/ui/UiKit';

interface Props {
  entry: NearShopEntry;
  customerId: Id;
}

/** Another shop for the next time. */
export function NearShop({ entry: { Shop: shop, ShopImage: photo, Area: area }, ...rest }: Props) {
  const styles = useStyles(sheet);
  const open = () =>
    onPressShopDetail({
      shop_no: shop.id,
      url_type: shop.url_type,
      url_for_booking_online_sp: shop.url_for_booking_online_sp,
      customer_id: rest.customerId,
    });
  return (
    <Touchable accessibilityLabel={shop.shop_name} onPress={open} style={styles.row}>
      {photo ? (
        <ImageView
          source={{ uri: getURIImageShop(photo.shop_no, photo.image) }}
          style={styles.photo}
        />
      ) : (
        <View style={styles.photo} />
      )}
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {shop.shop_name}
        </Text>
        <View style={styles.line}>
          <Text style={styles.detail}>{shop.brand}</Text>
          <Text style={styles.detail}>{shop.budget}</Text>
        </View>
        <Text style={styles.detail}>{area?.name}</Text>
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: hairline,
  },
  photo: {
    width: widthPercentageToDP(25),
    height: heightPercentageToDP(10),
    borderRadius: radius.field,
    overflow: 'hidden',
    backgroundColor: createDynamicValue(Colors.whisper, Colors.lightBlue),
  },
  texts: { flex: 1, justifyContent: 'center', gap: 3 },
  name: { fontSize: textSize(15), lineHeight: textSize(21), fontWeight: 'bold' },
  line: { flexDirection: 'row', gap: 10 },
  detail: { fontSize: textSize(13), color: quietText },
});
