import { useState } from 'react';
import { View } from 'react-native';

import { getState } from '@/data/access';
import { onPressShopDetail } from '@/data/shops/openShop';
import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { CouponShop, CouponShopGroup } from '@/types/shop';
import { card, font, hairline, linkText, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

/** The shops of a prefecture, folded at first. */
export function ItemShop({ item: { pref_name, shops } }: { item: CouponShopGroup }) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.card}>
      <Touchable
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setOpen(!isOpen)}
        style={styles.head}
      >
        <Text style={styles.name}>{pref_name}</Text>
        <View style={styles.sign}>
          <Icon name={isOpen ? 'minus' : 'plus'} size={18} color={Colors.white} />
        </View>
      </Touchable>
      {isOpen && (
        <View style={styles.shops}>
          {shops?.map((shop) => (
            <Shop key={String(shop.shop_no)} shop={shop} />
          ))}
        </View>
      )}
    </View>
  );
}

function Shop({ shop }: { shop: CouponShop }) {
  const styles = useStyles(sheet);
  const { shop_name = '', shop_no, url_type, url_for_booking_online_sp, is_available } = shop;
  const label = t(isTrue(is_available) ? 'Coupon.usable' : 'Coupon.notUsable');
  return (
    <Touchable
      accessibilityRole="link"
      onPress={() =>
        onPressShopDetail({
          shop_no,
          url_type,
          url_for_booking_online_sp,
          customer_id: getCustomerID(getState().auth) || undefined,
        })
      }
      style={styles.shop}
    >
      <Text style={styles.shopName}>{shop_name}</Text>
      {is_available != null && <Text style={styles.label}>{`(${label})`}</Text>}
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, paddingHorizontal: 16 },
  head: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontSize: font.heading, fontWeight: 'bold' },
  sign: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: Colors.persimmon,
  },
  shops: { paddingVertical: 8, borderTopWidth: 1, borderTopColor: hairline },
  shop: { minHeight: TARGET, flexDirection: 'row', alignItems: 'center', gap: 6 },
  shopName: {
    flexShrink: 1,
    fontSize: font.body,
    textDecorationLine: 'underline',
    color: linkText,
  },
  label: { fontSize: font.small },
});
