import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectFilterSearch } from '@/data/store/selectors';
import { keyExtractor } from '@/data/util/lists';
import { getCountSelectedArr } from '@/data/util/searchFilter';
import { AnalyticsName } from '@/resources/analyticsName';
import { Dimens, textSize } from '@/resources/metrics';
import { SCREEN_GO_TO_SEARCH } from '@/resources/searchDefaults';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopListItem } from '@/types/shop';
import { hairline, page, quietText } from '@/ui/look';
import { LoadingComponent, LoadState, Retry, type SheetHandle, Text } from '@/ui/UiKit';

import { ShopEmptyComponent } from '../results/ShopEmptyComponent';
import { ShopInfoComponent } from '../shop/ShopInfoComponent';
import { SearchTimeSectionComponent } from '../time/SearchTimeSectionComponent';
import { SearchDetailComponent } from '../word/SearchDetailComponent';
import { FilterChips } from './FilterChips';
import { resetSearch, useShopSearch } from './useShopSearch';
import { WordBar } from './WordBar';

const { SearchList } = AnalyticsName.ShopDetailAction.SearchScreen;

const renderShop = ({ item }: { item: ShopListItem }) => (
  <ShopInfoComponent item={item} typeScreen={1} eventShop={SearchList} />
);

/** The search tab of the first generation: all conditions at the top, the shops they give below. */
export function SearchTabScreen() {
  const styles = useStyles(sheet);
  const wordSheet = useRef<SheetHandle>(null);
  const list = useRef<FlashListRef<ShopListItem>>(null);
  const { shops, condition, isLoading, hasFailed, hasPosition, search } = useShopSearch();

  // Another search begins at its top. The effect also runs when the customer comes back from a shop.
  const begun = useRef(condition);
  useEffect(() => {
    if (begun.current === condition) return;
    begun.current = condition;
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [condition]);

  const hint = t(hasPosition ? 'SearchLocation.location_error' : 'SearchLocation.no_location');
  const reset = { btnText: t('SearchScreen.reset'), onRefresh: resetSearch };

  return (
    <View style={styles.screen}>
      <View style={styles.top}>
        <View style={styles.time}>
          <SearchTimeSectionComponent screen={SCREEN_GO_TO_SEARCH.TAB_SEARCH} />
        </View>
        <WordBar onPress={() => wordSheet.current?.open()} />
        <FilterChips />
      </View>
      <View style={styles.results}>
        {shops ? (
          <FlashList
            ref={list}
            testID="shops"
            data={shops}
            keyExtractor={keyExtractor}
            renderItem={renderShop}
            ListHeaderComponent={
              <View style={styles.header}>
                {hasFailed && <Retry onPress={search} />}
                <Text accessibilityRole="header" style={styles.count}>
                  {t('SearchLocation.totalShop', { value: shops.length })}
                </Text>
                <RenderFilterTextComponent />
              </View>
            }
            ListEmptyComponent={<ShopEmptyComponent title={hint} {...reset} />}
          />
        ) : hasFailed ? (
          <LoadState status="error" onRetry={search} />
        ) : (
          !isLoading && <ShopEmptyComponent message={hint} {...reset} />
        )}
        {isLoading && <LoadingComponent />}
      </View>
      <SearchDetailComponent modalPickerRef={wordSheet} />
    </View>
  );
}

/** Says that the shops below are not all there are. */
function RenderFilterTextComponent() {
  const styles = useStyles(sheet);
  const { dataNarrowingReduce, dataProvinceJp, selectedDistanceReduce } =
    useAppSelector(selectFilterSearch);
  const isFiltered =
    selectedDistanceReduce > 0 ||
    getCountSelectedArr(dataNarrowingReduce) > 0 ||
    getCountSelectedArr(dataProvinceJp) > 0;
  if (!isFiltered) return null;
  return <Text style={styles.filtered}>{t('SearchScreen.displaying_compatible_stores')}</Text>;
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  top: {
    gap: 8,
    paddingTop: Dimens.navBarPaddingTop + 8,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  time: { alignItems: 'center', paddingHorizontal: 16 },
  results: { flex: 1 },
  header: { gap: 4, paddingHorizontal: 16, paddingTop: 14, paddingBottom: 4 },
  count: { fontSize: textSize(15), fontWeight: 'bold' },
  filtered: { fontSize: textSize(13), fontWeight: 'bold', color: quietText },
});
