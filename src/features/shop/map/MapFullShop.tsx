import { Image, View } from 'react-native';

import { useStyles, useTheme } from '@/data/store/hooks';
import { pointOf } from '@/features/search/map/map.rules';
import { AROUND } from '@/features/search/map/PlaceMap';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { MapArea, MapMarker } from '@/platform/map';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { Dimens, scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { ShopCommon } from '@/types/shop';
import { font, page, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

interface MapFullShopParams {
  dataDetailImage: Pick<ShopCommon, 'latitude' | 'longitude' | 'address'>;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    MapFullShop: MapFullShopParams;
  }
}

/** A place with its address on a map over the whole screen. No screen leads here yet. */
export function MapFullShop({ route }: ScreenProps<MapFullShopParams>) {
  const styles = useStyles(sheet);
  const theme = useTheme() === 'dark' ? 'dark' : 'light';
  const { address = '', ...place } = route.params?.dataDetailImage ?? {};
  const { latitude, longitude } = pointOf(place) ?? Constant.LOCATION_DEFAULT;
  const point = { latitude, longitude };
  return (
    <View style={styles.screen}>
      <NavbarMapFull />
      <MapArea region={{ ...point, ...AROUND }} theme={theme} style={styles.map}>
        <MapMarker point={point} name={address}>
          <View style={styles.marker}>
            <View style={styles.label}>
              <Text>{address}</Text>
            </View>
            <Image
              source={Images.MAP_PIN}
              resizeMode="contain"
              tintColor={Colors.imperialRed}
              style={styles.pin}
            />
          </View>
        </MapMarker>
      </MapArea>
    </View>
  );
}

function NavbarMapFull() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <View style={styles.left}>
        <Icon name="angle-left" size={21} color={RED} />
        <Touchable onPress={() => NavigationHelper.goBack()} style={styles.back}>
          <Text style={styles.backText}>{t('ChoosePerson.return')}</Text>
        </Touchable>
      </View>
      <Text accessibilityRole="header">Map</Text>
    </View>
  );
}

const RED = 'rgb(218, 23, 23)';

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  map: { flex: 1, marginBottom: scale(20) },
  marker: { alignItems: 'center' },
  label: {
    minWidth: scale(30),
    height: scale(30),
    justifyContent: 'center',
    paddingHorizontal: 8,
    backgroundColor: createDynamicValue('#E4E4E3', '#333333'),
  },
  pin: { width: 35, height: 35 },
  bar: {
    height: Dimens.navBarHeight,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue(Colors.lightGray, Colors.blackRussian),
  },
  left: { width: '45%', flexDirection: 'row', alignItems: 'center', paddingLeft: 8 },
  back: { minWidth: TARGET, minHeight: TARGET, justifyContent: 'center' },
  backText: { fontSize: font.body, color: RED },
});
