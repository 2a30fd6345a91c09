import { FlashList } from '@shopify/flash-list';
import { useCallback, type ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { keyExtractor } from '@/data/util/lists';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopListItem } from '@/types/shop';
import type { ParamSearchDetail } from '@/types/state';
import { Spinner } from '@/ui/Spinner';
import { LoadState, Retry, Text } from '@/ui/UiKit';

import { ShopCardComponent } from '../shop/ShopCardComponent';
import { toggleShopFavorite } from '../shop/toggleShopFavorite';
import { ShopEmptyComponent } from './ShopEmptyComponent';
import { useShopResults } from './useShopResults';

const { ReserveFrom } = AnalyticsName;

interface Props {
  paramSearchDetail: ParamSearchDetail;
  /** Scrolls with the list. */
  header?: ReactNode;
}

export function ListResultShop({ paramSearchDetail, header }: Props) {
  const styles = useStyles(sheet);
  const { shops, status, count, hasMore, hasPageFailed, isByPrefecture, ...on } =
    useShopResults(paramSearchDetail);
  const reserveFrom = isByPrefecture ? ReserveFrom.pref : ReserveFrom.keyword;

  const renderShop = useCallback(
    ({ item }: { item: ShopListItem }) => (
      <ShopCardComponent
        data={item}
        reserveFrom={reserveFrom}
        onPressFavorite={toggleShopFavorite}
      />
    ),
    [reserveFrom],
  );

  return (
    <FlashList
      testID="results"
      data={shops}
      keyExtractor={keyExtractor}
      renderItem={renderShop}
      ItemSeparatorComponent={Gap}
      onEndReached={hasPageFailed ? undefined : on.loadMore}
      onEndReachedThreshold={0.5}
      contentContainerStyle={styles.content}
      ListHeaderComponent={
        <>
          {header}
          {status !== 'failed' && (
            <Text style={styles.count}>{t('ShopSearch.count', { value: count })}</Text>
          )}
        </>
      }
      ListEmptyComponent={
        status === 'failed' ? (
          <LoadState status="error" onRetry={on.loadFirst} />
        ) : status === 'ready' ? (
          <ShopEmptyComponent message={t('SearchLocation.location_error')} />
        ) : null
      }
      ListFooterComponent={
        <View style={styles.footer}>
          {hasPageFailed ? (
            <Retry onPress={on.loadMore} />
          ) : (
            hasMore && isByPrefecture && <Spinner size="large" color={Colors.gray20} />
          )}
        </View>
      }
    />
  );
}

const Gap = () => <View style={{ height: 12 }} />;

const sheet = createDynamicStyle({
  content: { paddingHorizontal: 16, paddingTop: 20 },
  count: { marginBottom: 12, fontSize: textSize(15), fontWeight: 'bold' },
  footer: { alignItems: 'center', paddingVertical: 24 },
});
