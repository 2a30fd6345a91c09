import { Image, View, type ImageSourcePropType } from 'react-native';

import { getState } from '@/data/access';
import { openSearchMap } from '@/data/destinations';
import { isWithoutPosition, hasLocationPermissionNotRequest } from '@/data/shops/position';
import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { GlobalStyles, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page, quietText, radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

const { SearchShopTab } = AnalyticsName;

const openPrefectures = () =>
  NavigationHelper.open(['BottomTabs', 'SearchShopsTabScreen', 'ProvincesScreen']);

async function openMap() {
  // A phone that still looks for itself is not awaited: the map searches again when it has found itself.
  const isOn = !isWithoutPosition(getState()) || (await hasLocationPermissionNotRequest());
  if (isOn) openSearchMap();
  else NavigationHelper.navigate('LocationOffMapScreen');
}

/** The two ways to shops by place: the list of prefectures and the map. */
export function SearchByLocation() {
  const styles = useStyles(sheet);
  return (
    <View>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('ShopSearch.by_place')}
      </Text>
      <View style={styles.tiles}>
        <Tile
          icon={Images.IC_MAP_JP}
          title={t('ShopSearch.prefectures')}
          eventName={SearchShopTab.search_shop_pref}
          onPress={openPrefectures}
        />
        <Tile
          icon={Images.IC_MAP_MARKER}
          title={t('ShopSearch.map')}
          eventName={SearchShopTab.search_shop_map}
          onPress={openMap}
        />
      </View>
    </View>
  );
}

interface TileProps {
  icon: ImageSourcePropType;
  title: string;
  eventName: string;
  onPress: () => unknown;
}

function Tile({ icon, title, eventName, onPress }: TileProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable once onPress={onPress} eventName={eventName} style={styles.tile}>
      <Image source={icon} resizeMode="contain" style={styles.icon} />
      <View>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.subtitle}>{t('ShopSearch.find_from')}</Text>
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  heading: { marginBottom: 10, fontSize: textSize(17), fontWeight: 'bold' },
  tiles: { flexDirection: 'row', gap: 12 },
  tile: {
    flex: 1,
    minHeight: 84,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    borderRadius: radius.card,
    borderWidth: createDynamicValue(0, 1),
    borderColor: Colors.shuttleGray,
    backgroundColor: page,
    ...GlobalStyles.shadow,
  },
  icon: { width: 40, height: 40 },
  title: { fontSize: textSize(17), fontWeight: 'bold' },
  subtitle: { fontSize: textSize(13), color: quietText },
});
