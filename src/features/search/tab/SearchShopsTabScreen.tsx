import { useRef } from 'react';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { keyExtractor } from '@/data/util/lists';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopListItem } from '@/types/shop';
import { PersonalList } from '@/ui/PersonalList';
import { NavBar, Text, type SheetHandle } from '@/ui/UiKit';

import { LocationNotice } from '../position/LocationNotice';
import { openLocationSettings } from '../position/openLocationSettings';
import { ShopCardComponent } from '../shop/ShopCardComponent';
import { toggleShopFavorite } from '../shop/toggleShopFavorite';
import { logKeywordPress, showKeywordResults } from '../word/keywordResults';
import { SearchBox } from '../word/SearchBox';
import { SearchDetailComponent } from '../word/SearchDetailComponent';
import { NearbyRetry } from './NearbyRetry';
import { SearchByLocation } from './SearchByLocation';
import { useLocationError, useNearbyShops } from './useNearbyShops';
import { useSearchTab } from './useSearchTab';

const renderShop = ({ item }: { item: ShopListItem }) => (
  <ShopCardComponent
    data={item}
    reserveFrom={AnalyticsName.ReserveFrom.nearby_store}
    onPressFavorite={toggleNearby}
  />
);
const toggleNearby = (shop: ShopListItem) => toggleShopFavorite(shop);

const noShops: readonly ShopListItem[] = [];

export function SearchShopsTabScreen() {
  const styles = useStyles(sheet);
  const wordSheet = useRef<SheetHandle>(null);
  const { hasLooked } = useSearchTab();
  const shops = useNearbyShops();
  const hasError = useLocationError();
  const isConnect = useAppSelector(({ stack }) => stack.paramsLoadHome.isConnect);

  const openWordSheet = () => {
    logKeywordPress(AnalyticsName.SearchShopTab.search_shop_keyword);
    wordSheet.current?.open();
  };

  return (
    <View style={styles.screen}>
      <NavBar title={t('ShopSearch.title')} hideBackButton />
      <PersonalList
        data={hasError ? noShops : shops}
        keyExtractor={keyExtractor}
        renderItem={renderShop}
        ItemSeparatorComponent={Gap}
        contentContainerStyle={styles.content}
        ListHeaderComponent={
          <View style={styles.header}>
            <SearchBox onPress={openWordSheet} />
            <SearchByLocation />
            <Text accessibilityRole="header" style={styles.heading}>
              {t('ShopSearch.by_position')}
            </Text>
            {hasError && hasLooked && (
              <LocationNotice onPress={() => openLocationSettings(isConnect)} />
            )}
            <NearbyRetry isLooking={!hasLooked} />
          </View>
        }
      />
      <SearchDetailComponent
        modalPickerRef={wordSheet}
        callBack={showKeywordResults}
        freeword=""
        allowSpace
      />
    </View>
  );
}

const Gap = () => <View style={{ height: 14 }} />;

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: createDynamicValue(Colors.lotion, Colors.blackRussian) },
  content: { paddingHorizontal: 16, paddingVertical: 20 },
  header: { gap: 24, paddingBottom: 12 },
  heading: { fontSize: textSize(17), fontWeight: 'bold' },
});
