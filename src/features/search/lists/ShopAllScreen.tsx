import { FlashList } from '@shopify/flash-list';
import { useCallback, useEffect } from 'react';
import { Animated, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { keyExtractor } from '@/data/util/lists';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { GlobalStyles, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { ShopListItem } from '@/types/shop';
import { page, radius, TARGET } from '@/ui/look';
import { nativeDriver } from '@/ui/motion';
import { Icon, LoadingComponent, LoadState, Text, Touchable } from '@/ui/UiKit';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';

import { ShopEmptyComponent } from '../results/ShopEmptyComponent';
import { ShopInfoComponent } from '../shop/ShopInfoComponent';
import { NavBarSearch } from '../time/NavBarSearch';
import { useShopList, type ShopListKind } from './useShopList';

interface Params extends ShopListKind {
  /** Reported when a shop is opened from the list, and from its map. */
  eventShopList: string;
  eventShopMap: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ShopAllScreen: Params;
  }
}

const noShops: ShopListItem[] = [];

/** All shops of one kind: those nearby, those visited before, those of one type. */
export function ShopAllScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const { eventShopList, eventShopMap, ...kind } = route.params ?? {};
  const { shops = noShops, status, isRefreshing, reload } = useShopList(kind);
  const place = useAppSelector(({ stack }) => stack.paramsLoadHome.location_name);

  const renderShop = useCallback(
    ({ item }: { item: ShopListItem }) => (
      <ShopInfoComponent item={item} eventShop={eventShopList} />
    ),
    [eventShopList],
  );
  const openMap = () =>
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'MapScreen'], {
      dataShop: shops,
      eventShopMap,
    });

  return (
    <View style={styles.screen}>
      <NavBarSearch />
      <View style={styles.content}>
        <LoadState status={status} onRetry={reload}>
          <FlashList
            data={shops}
            keyExtractor={keyExtractor}
            renderItem={renderShop}
            contentContainerStyle={styles.list}
            ListEmptyComponent={
              <ShopEmptyComponent
                message={t('SearchLocation.none_around', { value: place })}
                onRefresh={reload}
              />
            }
          />
        </LoadState>
        <MapButton onPress={openMap} />
        {isRefreshing && <LoadingComponent />}
      </View>
    </View>
  );
}

const APPEARS = 3000;

function MapButton({ onPress }: { onPress: () => void }) {
  const styles = useStyles(sheet);
  const opacity = useAnimatedNumber(0);
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      duration: APPEARS,
      useNativeDriver: nativeDriver,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity]);
  return (
    <Animated.View style={[styles.map, { opacity }]}>
      <Touchable once onPress={onPress} style={styles.mapButton}>
        <Icon name="pin" size={18} color={styles.mapText.color} />
        <Text style={styles.mapText}>{t('ShopSearch.map')}</Text>
      </Touchable>
    </Animated.View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flex: 1 },
  // The last shop can be scrolled clear of the button.
  list: { paddingBottom: 84 },
  map: {
    position: 'absolute',
    bottom: 20,
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  mapButton: {
    minWidth: widthPercentageToDP(20),
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 14,
    borderRadius: radius.pill,
    backgroundColor: '#4AC2ED',
    ...GlobalStyles.shadowAround,
  },
  mapText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.textBlack },
});
