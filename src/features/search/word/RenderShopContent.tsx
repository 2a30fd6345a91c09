import { View } from 'react-native';

import { dispatch, getState } from '@/data/access';
import { onPressShopDetail } from '@/data/shops/openShop';
import { getURIImageShop } from '@/data/shops/shops';
import { updateHistorySearchStore } from '@/data/store/actions/search';
import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import type { Shop } from '@/types/shop';
import { quietText, radius } from '@/ui/look';
import { Icon, ImageView, Text, Touchable } from '@/ui/UiKit';

interface Props {
  shop: Shop;
  onPressed: () => void;
}

/** A suggested or recently opened shop; a press opens it and remembers it. */
export function RenderShopContent({ shop, onPressed }: Props) {
  const styles = useStyles(sheet);
  const { shop_id, url_type, url_for_booking_online_sp, image } = shop;

  const press = () => {
    dispatch(updateHistorySearchStore({ ...shop }));
    void onPressShopDetail({
      shop_no: shop_id,
      url_type,
      url_for_booking_online_sp,
      customer_id: getState().auth.userInfo?.customer_id,
    });
    onPressed();
  };

  return (
    <Touchable onPress={press} style={styles.row}>
      <ImageView
        source={{ uri: getURIImageShop(image?.shop_no, image?.image) }}
        style={styles.photo}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {shop.shop_name}
        </Text>
        <Text numberOfLines={1} style={styles.place}>
          {`${shop.pref_name ?? ''}${shop.address ?? ''}`}
        </Text>
      </View>
      <Icon name="angle-right" size={18} color={Colors.nobelGrey} />
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  photo: { width: 48, height: 48, borderRadius: radius.field },
  texts: { flex: 1, gap: 3 },
  name: { fontSize: textSize(15), fontWeight: 'bold' },
  place: { fontSize: textSize(13), color: quietText },
});
