import { useRef, useState } from 'react';
import { Animated, Image, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAppSelector, useStyles, useTheme } from '@/data/store/hooks';
import { selectFilterSearch, selectIsNewer } from '@/data/store/selectors';
import { MapArea, MapMarker } from '@/platform/map';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { GlobalStyles, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { ShopListItem } from '@/types/shop';
import { page, placeMark, radius, surface } from '@/ui/look';
import { Icon, IconButton, LoadingComponent, Text, Retry } from '@/ui/UiKit';

import { ShopCardComponent } from '../shop/ShopCardComponent';
import { toggleShopFavorite } from '../shop/toggleShopFavorite';
import { CardCarousel, type CarouselHandle } from './CardCarousel';
import { FilterButton } from './FilterButton';
import { countFilters } from './map.rules';
import { MarkerItem } from './MarkerItem';
import { ModalFilter } from './ModalFilter';
import { ShopItemComponent } from './ShopItemComponent';
import { useHiding } from './useHiding';
import { START, useOwnPosition, useShopMap, type MapShop } from './useShopMap';

interface Params {
  /** Shows the result of the shop search, with its filter. */
  showFilter: boolean;
  /** The list to show otherwise. */
  dataShop: ShopListItem[];
  eventShopMap: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    MapScreen: Params;
    SearchMapScreen: Params;
  }
}

const noShops: ShopListItem[] = [];

/** Shops as numbered markers, with their cards along the bottom edge. */
export function MapScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const theme = useTheme();
  // No tab bar stands below.
  const { bottom } = useSafeAreaInsets();
  const { showFilter = false, dataShop = noShops } = route.params ?? {};
  const eventShopMap =
    route.params?.eventShopMap ?? AnalyticsName.ShopDetailAction.SearchScreen.SearchMap;
  const isNewer = useAppSelector(selectIsNewer);
  const isFiltered = useAppSelector((state) => countFilters(selectFilterSearch(state)) > 0);
  const { map, shops, isLoading, isEmpty, hasFailed, ...on } = useShopMap(showFilter, dataShop);
  const ownPosition = useOwnPosition();
  const [isFilterShown, setFilterShown] = useState(false);
  const carousel = useRef<CarouselHandle>(null);
  const lastPressed = useRef(0);
  const { translateY, hideAllFocus, showCards } = useHiding(shops.length > 0);

  const pressMarker = (index: number) => {
    showCards();
    carousel.current?.show(index, lastPressed.current);
    lastPressed.current = index;
    on.goTo(shops[index].point);
  };

  const renderCard = ({ shop }: MapShop, index: number) =>
    isNewer ? (
      <ShopCardComponent
        data={shop}
        index={index}
        reserveFrom={AnalyticsName.ReserveFrom.google_map}
        onPressFavorite={toggleShopFavorite}
      />
    ) : (
      <ShopItemComponent item={shop} eventShop={eventShopMap} />
    );

  return (
    <View style={styles.screen}>
      <MapArea
        ref={map}
        region={START}
        theme={theme === 'dark' ? 'dark' : 'light'}
        onTouch={hideAllFocus}
        style={styles.map}
      >
        {shops.map(
          ({ shop, point }, index) =>
            point && (
              <MapMarker
                key={`marker${index}`}
                name={`${index + 1} ${shop.shop_name ?? ''}`}
                point={point}
                onPress={() => pressMarker(index)}
              >
                <MarkerItem index={index} />
              </MapMarker>
            ),
        )}
        {ownPosition && (
          <MapMarker
            name={t('SearchLocation.current_location')}
            point={ownPosition}
            anchor="center"
          >
            <Image source={Images.CURRENT_LOCATION} style={styles.position} />
          </MapMarker>
        )}
      </MapArea>

      <View style={styles.bar}>
        <IconButton accessibilityLabel={t('MyPage.back')} onPress={on.onPressBack}>
          <View style={styles.round}>
            <Icon name="angle-left" size={20} color={Colors.crimson} />
          </View>
        </IconButton>
        {ownPosition && (
          <IconButton
            accessibilityLabel={t('ShopSearch.back_to_position')}
            onPress={() => on.showOnly(ownPosition)}
          >
            <View style={styles.round}>
              <Icon name="location-arrow" size={18} color={styles.arrow.color} />
            </View>
          </IconButton>
        )}
      </View>

      {shops.length > 0 && (
        <Animated.View style={[styles.cards, { bottom: bottom + 15, transform: [{ translateY }] }]}>
          {showFilter && <FilterButton onPress={() => setFilterShown(true)} />}
          <CardCarousel
            ref={carousel}
            items={shops}
            renderCard={renderCard}
            onRest={(index) => on.goTo(shops[index]?.point)}
          />
        </Animated.View>
      )}
      {isEmpty && (
        <View style={[styles.cards, { bottom: bottom + 30 }]}>
          {showFilter && isFiltered && <FilterButton onPress={() => setFilterShown(true)} />}
          <View style={styles.notice}>
            {hasFailed ? (
              <Retry onPress={on.search} style={styles.failed} />
            ) : (
              <>
                <Text style={styles.noticeTitle}>{t('SearchScreen.an_error_has_occurred')}</Text>
                <Text style={styles.noticeText}>{t('SearchScreen.there_are_no_store')}</Text>
              </>
            )}
          </View>
        </View>
      )}
      {isLoading && <LoadingComponent />}
      {showFilter && (
        <ModalFilter
          modalFilter={isFilterShown}
          setModalFilter={setFilterShown}
          onApply={on.applyFilter}
        />
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: page },
  map: { flex: 1 },
  position: { width: 20, height: 20 },
  bar: {
    position: 'absolute',
    top: 6,
    left: 12,
    right: 12,
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  round: {
    width: scale(35),
    height: scale(35),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scale(18),
    backgroundColor: surface,
    ...GlobalStyles.shadowAround,
  },
  arrow: { color: placeMark },
  cards: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
  notice: {
    width: '90%',
    alignSelf: 'center',
    gap: 8,
    padding: 20,
    borderRadius: radius.card,
    backgroundColor: page,
    ...GlobalStyles.shadowAround,
  },
  failed: { alignItems: 'center' },
  noticeTitle: { textAlign: 'center', fontWeight: 'bold' },
  noticeText: { textAlign: 'center', fontSize: textSize(15), lineHeight: textSize(22) },
});
