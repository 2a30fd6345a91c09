import { Image, Pressable, StyleSheet, View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { MapArea, MapMarker } from '@/platform/map';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import type { ShopCommon } from '@/types/shop';

import { pointOf } from './map.rules';

interface Props {
  shop: Pick<ShopCommon, 'shop_name' | 'latitude' | 'longitude'>;
  onPress: () => unknown;
}

/** How much of the surroundings is in sight. */
export const AROUND = { latitudeDelta: 0.015, longitudeDelta: 0.0121 };

/**
 * Where a shop is, over the whole of its place; only a pin when its position isn't known. A press leads
 * on, the map itself stands still.
 */
export function PlaceMap({ shop, onPress }: Props) {
  const theme = useTheme() === 'dark' ? 'dark' : 'light';
  const point = pointOf(shop);
  const pin = (
    <Image
      source={Images.MAP_PIN}
      resizeMode="contain"
      tintColor={Colors.imperialRed}
      style={styles.pin}
    />
  );
  return (
    <>
      {point ? (
        <MapArea region={{ ...point, ...AROUND }} theme={theme} style={StyleSheet.absoluteFill}>
          <MapMarker point={point} name={shop.shop_name ?? ''}>
            {pin}
          </MapMarker>
        </MapArea>
      ) : (
        <View style={styles.empty}>{pin}</View>
      )}
      {/* Takes all touches: the page scrolls, the map doesn't. */}
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={t('completeBooking.open_map_store')}
        onPress={onPress}
        style={StyleSheet.absoluteFill}
      />
    </>
  );
}

const styles = StyleSheet.create({
  pin: { width: 35, height: 35 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
