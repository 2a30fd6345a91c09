import { FlashList } from '@shopify/flash-list';
import { View } from 'react-native';

import { openRanking } from '@/data/destinations';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { HeaderFavorite } from '@/ui/HeaderFavorite';
import { ground } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { EmptyState, LoadState, NavBar } from '@/ui/UiKit';

import { RankingBanner } from '../ranking/RankingBanner';
import { FavoriteItem } from './FavoriteItem';
import { keyOf, useFavourites } from './useFavourites';

/** From here a customer books whom they like best. */
export function TherapistFavoriteScreen() {
  const styles = useStyles(sheet);
  const { therapists, status, reload, isRefreshing } = useFavourites();
  const hasRanking = useAppSelector((state) =>
    isTrue(selectHighload(state).flag_display_therapist_ranking),
  );
  return (
    <View style={styles.screen}>
      <NavBar title={t('FavouriteTherapists.title')} />
      <HeaderFavorite title={t('FavouriteTherapists.heading')} image={Images.ICON_HEART_NEW} />
      <FlashList
        data={therapists}
        keyExtractor={keyOf}
        renderItem={({ item }) => (
          <FavoriteItem dataItem={item} reserveFrom={AnalyticsName.ReserveFrom.favorite_tp} />
        )}
        ItemSeparatorComponent={Gap}
        ListEmptyComponent={
          <LoadState
            status={status}
            onRetry={reload}
            empty={<EmptyState title={t('FavouriteTherapists.empty')} />}
          />
        }
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={reload} />}
        contentContainerStyle={styles.content}
      />
      {hasRanking && <RankingBanner onPress={() => openRanking()} />}
    </View>
  );
}

const Gap = () => <View style={{ height: 16 }} />;

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingVertical: 16 },
});
