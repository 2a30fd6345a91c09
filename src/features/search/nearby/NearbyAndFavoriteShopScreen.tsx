import { useMemo, useRef, useState } from 'react';
import { Image, View } from 'react-native';

import { dispatch } from '@/data/access';
import { useCurrentLocation } from '@/data/shops/useCurrentLocation';
import { getShopFavoritesAction } from '@/data/store/actions/stack';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { openSettings } from '@/platform/links';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { heightPercentageToDP, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { HeaderFavorite } from '@/ui/HeaderFavorite';
import { quietText } from '@/ui/look';
import { PersonalList } from '@/ui/PersonalList';
import { RefreshControl } from '@/ui/RefreshControl';
import { LoadingComponent, NavBar, Text, Touchable, type SheetHandle, Retry } from '@/ui/UiKit';

import { LocationNotice } from '../position/LocationNotice';
import { useLatePosition } from '../position/useLatePosition';
import { ShopCardComponent, type ShopCardData } from '../shop/ShopCardComponent';
import { toggleShopFavorite } from '../shop/toggleShopFavorite';
import { NearbyRetry } from '../tab/NearbyRetry';
import { useNearbyShops } from '../tab/useNearbyShops';
import { logKeywordPress, showKeywordResults } from '../word/keywordResults';
import { SearchBox } from '../word/SearchBox';
import { SearchDetailComponent } from '../word/SearchDetailComponent';
import { ModalGuideRegisterFavoriteStore } from './ModalGuideRegisterFavoriteStore';
import { useFavoriteShops } from './useFavoriteShops';

const { ReserveFrom, SearchShopTab } = AnalyticsName;

interface Row {
  part: 'favoritesHeader' | 'favorite' | 'nearbyHeader' | 'nearby';
  shop?: ShopCardData;
}

const toggleFavorite = (shop: ShopCardData) => toggleShopFavorite(shop, { reloadsAfterAdd: false });
const toggleNearby = (shop: ShopCardData) => toggleShopFavorite(shop);

/** Favourites and the shops around, in one list so that it stays quick when both are long. */
export function NearbyAndFavoriteShopScreen() {
  const styles = useStyles(sheet);
  const { favorites, isLoading, isRefreshing, refresh } = useFavoriteShops();
  const nearby = useNearbyShops();
  useLatePosition();

  const rows = useMemo<Row[]>(
    () => [
      { part: 'favoritesHeader' },
      ...favorites.map((shop): Row => ({ part: 'favorite', shop })),
      { part: 'nearbyHeader' },
      ...nearby.map((shop): Row => ({ part: 'nearby', shop })),
    ],
    [favorites, nearby],
  );

  return (
    <View style={styles.screen}>
      <NavBar title={t('ShopSearch.nearby_and_favorite')} />
      <PersonalList
        data={rows}
        keyExtractor={keyOf}
        getItemType={({ part, shop }) => (shop ? 'shop' : part)}
        renderItem={renderRow}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        contentContainerStyle={styles.content}
      />
      {isLoading && <LoadingComponent paddingHeader />}
    </View>
  );
}

const keyOf = ({ part, shop }: Row) => (shop ? `${part} ${shop.id}` : part);

function renderRow({ item }: { item: Row }) {
  if (item.part === 'favoritesHeader') return <FavoritesHeader />;
  if (!item.shop) return <NearbyHeader />;
  return <ShopRow shop={item.shop} isFavorite={item.part === 'favorite'} />;
}

function ShopRow({ shop, isFavorite }: { shop: ShopCardData; isFavorite: boolean }) {
  return (
    <View style={cardRow}>
      <ShopCardComponent
        data={shop}
        reserveFrom={isFavorite ? ReserveFrom.shop_favorite : ReserveFrom.nearby_store}
        onPressFavorite={isFavorite ? toggleFavorite : toggleNearby}
      />
    </View>
  );
}

const cardRow = { paddingHorizontal: 16, paddingBottom: 14 };

function FavoritesHeader() {
  const styles = useStyles(sheet);
  const isEmpty = useAppSelector(({ stack }) => !stack.shopFavorites.length);
  const hasFailed = useAppSelector(({ stack }) => !!stack.hasShopFavoritesFailed);
  const [isGuideShown, setGuideShown] = useState(false);
  return (
    <>
      <HeaderFavorite title={t('ShopSearch.from_favorites')} image={Images.ICON_HEART_NEW} />
      <Touchable onPress={() => setGuideShown(true)} style={styles.guide}>
        <Image source={Images.ICON_QUESTION} resizeMode="contain" style={styles.guideIcon} />
        <Text style={styles.guideText}>{t('ShopSearch.how_to_register')}</Text>
      </Touchable>
      {hasFailed && (
        <Retry onPress={() => dispatch(getShopFavoritesAction())} style={styles.failed} />
      )}
      {isEmpty && !hasFailed && (
        <View style={styles.empty}>
          <Text style={styles.emptyText}>{t('ShopSearch.no_favorites')}</Text>
        </View>
      )}
      <ModalGuideRegisterFavoriteStore
        modalVisible={isGuideShown}
        setModalVisible={setGuideShown}
      />
    </>
  );
}

function NearbyHeader() {
  const styles = useStyles(sheet);
  const wordSheet = useRef<SheetHandle>(null);
  const { hasLooked, shouldShowLocationPermissionPopup } = useCurrentLocation();
  const openWordSheet = () => {
    logKeywordPress(SearchShopTab.shop_keyword);
    wordSheet.current?.open();
  };
  return (
    <>
      <HeaderFavorite title={t('ShopSearch.from_place')} image={Images.ICON_SEARCH_OUTLINE} />
      <View style={styles.nearby}>
        <SearchBox onPress={openWordSheet} />
        <Text accessibilityRole="header" style={styles.heading}>
          {t('ShopSearch.by_position')}
        </Text>
        {shouldShowLocationPermissionPopup && (
          <LocationNotice onPress={() => openSettings().catch(() => undefined)} />
        )}
        <NearbyRetry isLooking={!hasLooked} />
      </View>
      <SearchDetailComponent
        modalPickerRef={wordSheet}
        callBack={showKeywordResults}
        freeword=""
        allowSpace
      />
    </>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: createDynamicValue(Colors.lotion, Colors.blackRussian) },
  content: { paddingBottom: 24 },
  guide: {
    minHeight: 44,
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 16,
  },
  guideIcon: { width: 18, height: 18 },
  guideText: {
    fontSize: textSize(13),
    textDecorationLine: 'underline',
    color: quietText,
  },
  failed: { alignItems: 'center' },
  empty: { height: heightPercentageToDP(10), alignItems: 'center', justifyContent: 'center' },
  emptyText: { fontSize: textSize(15), color: quietText },
  nearby: { gap: 20, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 12 },
  heading: { fontSize: textSize(17), fontWeight: 'bold' },
});
