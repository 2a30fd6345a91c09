import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Shop } from '@/types/shop';
import { field, quietText } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

interface Props {
  shop: Shop;
  onPressFavourite: () => unknown;
  onPressMap: () => void;
}

export function ShopHeading({ shop, onPressFavourite, onPressMap }: Props) {
  const styles = useStyles(sheet);
  const isFavourite = isTrue(shop.is_favorite);
  return (
    <View style={styles.heading}>
      <View style={styles.texts}>
        <Text accessibilityRole="header" level={1} style={styles.name}>
          {shop.shop_name}
        </Text>
        {!!shop.station && (
          <View style={styles.place}>
            <Image source={Images.MAP_PIN} resizeMode="contain" style={styles.pin} />
            <Text style={styles.station}>{shop.station}</Text>
          </View>
        )}
      </View>
      <Touchable
        accessibilityLabel={t('ShopDetail.farvorite')}
        accessibilityState={{ selected: isFavourite }}
        onPress={onPressFavourite}
        eventName={AnalyticsName.ShopDetailV2.shop_detail_map}
        style={[styles.square, isFavourite && styles.chosen]}
      >
        <Image
          source={isFavourite ? Images.ICON_HEART_NEW : Images.ICON_HEART_BLANK_NEW}
          resizeMode="contain"
          tintColor={isFavourite ? Colors.persimmon : styles.label.color}
          style={styles.icon}
        />
        <Text style={[styles.label, isFavourite && styles.chosenLabel]}>
          {t('ShopPage.favourite')}
        </Text>
      </Touchable>
      <Touchable
        accessibilityRole="link"
        onPress={onPressMap}
        eventName={AnalyticsName.ShopDetailV2.shop_detail_map}
        style={styles.square}
      >
        <Image
          source={Images.MAP_PIN}
          resizeMode="contain"
          tintColor={styles.label.color}
          style={styles.icon}
        />
        <Text style={styles.label}>{t('ShopPage.map')}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  heading: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 8,
    paddingHorizontal: 16,
    paddingTop: scale(16),
    paddingBottom: scale(8),
  },
  texts: { flex: 1, gap: 6, marginRight: 4 },
  name: { fontSize: textSize(20), lineHeight: textSize(28), fontWeight: 'bold' },
  place: { flexDirection: 'row', gap: 4 },
  pin: { width: 16, height: 16, marginTop: 2 },
  station: {
    flex: 1,
    fontSize: textSize(13),
    lineHeight: textSize(20),
    color: quietText,
  },
  square: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    ...field,
  },
  chosen: { borderColor: Colors.persimmon },
  icon: { width: 22, height: 22 },
  label: { fontSize: textSize(12), fontWeight: 'bold', color: quietText },
  chosenLabel: { color: Colors.persimmon },
});
