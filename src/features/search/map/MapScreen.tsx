import { useEffect, useRef, useState } from 'react';
import { Animated, Image, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAppSelector, useStyles, useTheme } from '@/data/store/hooks';
import { selectFilterSearch } from '@/data/store/selectors';
import { MapArea, MapMarker } from '@/platform/map';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { GlobalStyles, scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { ShopListItem } from '@/types/shop';
import { page } from '@/ui/look';
import { nativeDriver } from '@/ui/motion';
import { Icon, LoadingComponent, Text, Touchable } from '@/ui/UiKit';

import { ShopCardComponent } from '../shop/ShopCardComponent';
import { CardCarousel, type CarouselHandle } from './CardCarousel';
import { countFilters } from './map.rules';
import { ModalFilter } from './ModalFilter';
import { ShopItemComponent } from './ShopItemComponent';
import { START, useOwnPosition, useShopMap, type MapShop } from './useShopMap';

const SLIDE = 500;
const HIDE_DELAY = 800;

interface Params {
  /** Shows the result of the shop search, with its filter. */
  showFilter: boolean;
  /** The list to show otherwise. */
  dataShop: ShopListItem[];
  eventShopMap: string;
}

const noShops: ShopListItem[] = [];

/** The cards make room while the customer looks at the map. */
function useHiding(isFilled: boolean) {
  const [offset] = useState(() => new Animated.Value(0));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const slide = (toValue: number) =>
    Animated.timing(offset, { toValue, duration: SLIDE, useNativeDriver: nativeDriver }).start();

  return {
    translateY: offset.interpolate({ inputRange: [0, 1], outputRange: [0, scale(195)] }),
    hideAllFocus: () => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => isFilled && slide(1), HIDE_DELAY);
    },
    showCards: () => {
      clearTimeout(timer.current);
      if (isFilled) slide(0);
    },
  };
}

/** Shops as numbered markers, with their cards along the bottom edge. */
export function MapScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const theme = useTheme();
  // No tab bar stands below.
  const { bottom } = useSafeAreaInsets();
  const { showFilter = false, dataShop = noShops } = route.params ?? {};
  const eventShopMap =
    route.params?.eventShopMap ?? AnalyticsName.ShopDetailAction.SearchScreen.SearchMap;
  const isNewer = useAppSelector(({ stack }) => stack.featureFlags?.status === 1);
  const { map, shops, isLoading, isEmpty, ...on } = useShopMap(showFilter, dataShop);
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
        onPressFavorite={on.toggleFavorite}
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
        <Touchable
          accessibilityLabel={t('MyPage.back')}
          hitSlop={6}
          onPress={on.onPressBack}
          style={styles.round}
        >
          <Icon name="angle-left" size={20} color={Colors.crimson} />
        </Touchable>
        {ownPosition && (
          <Touchable
            accessibilityLabel={t('ShopSearch.back_to_position')}
            hitSlop={6}
            onPress={() => on.showOnly(ownPosition)}
            style={styles.round}
          >
            <Icon name="location-arrow" size={18} color={Colors.arrowlocation} />
          </Touchable>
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
        <View style={[styles.notice, { bottom: bottom + 30 }]}>
          <Text style={styles.noticeTitle}>{t('SearchScreen.an_error_has_occurred')}</Text>
          <Text style={styles.noticeText}>{t('SearchScreen.there_are_no_store')}</Text>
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

function MarkerItem({ index }: { index: number }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.marker}>
      <View style={styles.label}>
        <Text style={styles.labelText}>{index + 1}</Text>
      </View>
      <View style={styles.tip} />
    </View>
  );
}

function FilterButton({ onPress }: { onPress: () => void }) {
  const styles = useStyles(sheet);
  const count = countFilters(useAppSelector(selectFilterSearch));
  return (
    <Touchable
      onPress={onPress}
      eventName={AnalyticsName.MapScreen.MapChange}
      style={styles.filter}
    >
      <Icon name="sliders" size={18} color={Colors.persimmon} />
      <Text style={styles.filterText}>
        {` ${t('SearchScreen.filter')}${count > 0 ? `(${count})` : ''}`}
      </Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: page },
  map: { flex: 1 },
  position: { width: 20, height: 20 },
  marker: { width: 45, height: 47, alignItems: 'center', justifyContent: 'flex-end' },
  label: {
    minWidth: 28,
    alignItems: 'center',
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 20,
    backgroundColor: '#CB281B',
  },
  labelText: { fontSize: 14, fontWeight: 'bold', color: Colors.white },
  tip: {
    width: 0,
    height: 0,
    marginTop: -2,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderTopWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: '#CB281B',
  },
  bar: {
    position: 'absolute',
    top: 10,
    left: 16,
    right: 16,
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
    backgroundColor: page,
    ...GlobalStyles.shadowAround,
  },
  cards: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
  filter: {
    minHeight: 40,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 10,
    paddingHorizontal: 16,
    borderRadius: 20,
    backgroundColor: page,
    ...GlobalStyles.shadowAround,
  },
  filterText: { fontSize: scale(14), fontWeight: 'bold' },
  notice: {
    position: 'absolute',
    width: '90%',
    alignSelf: 'center',
    gap: 8,
    padding: 20,
    borderRadius: 12,
    backgroundColor: page,
    ...GlobalStyles.shadowAround,
  },
  noticeTitle: { textAlign: 'center', fontWeight: 'bold' },
  noticeText: { textAlign: 'center', fontSize: scale(14), lineHeight: scale(22) },
});
