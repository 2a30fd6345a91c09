import { FlatList, View } from 'react-native';

import { openFavouriteTherapists } from '@/data/destinations';
import { reloadTPFavorite } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector, useStyles } from '@/data/store/hooks';
import { isFavourite } from '@/data/util/favouriteTherapists';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { FavoriteTherapistSlot } from '@/types/therapist';
import { font, quietText } from '@/ui/look';
import { Retry, Text } from '@/ui/UiKit';

import { HeaderComponent } from '../sections/HeaderComponent';
import { CARD_WIDTH, FavouriteCard } from './FavouriteCard';

const GAP = 12;

/** Whoever was just taken out of the favourites has gone before the list is read again. */
const isStillLiked = ({ is_favorite: flag }: FavoriteTherapistSlot) =>
  flag === undefined || isFavourite(flag);

/** The customer's favourites with their next free times. */
export function BookingTherapist() {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const listed = useAppSelector(({ stack }) => stack.dataTPFavorite);
  const hasVisits = useAppSelector(({ stack }) => stack.dataTPHistory.length > 0);
  const hasFailed = useAppSelector(({ stack }) => !!stack.hasTPFailed);
  const isRead = useAppSelector(({ stack }) => !!stack.searchOfTPFavorite);
  const favourites = listed.filter(isStillLiked);
  const isEmpty = favourites.length === 0;
  if (isEmpty && !hasVisits && !hasFailed) return null;

  return (
    <View style={styles.section}>
      <HeaderComponent
        title={t('FavouriteTherapists.home')}
        image={Images.ICON_HEART}
        onPress={isEmpty ? undefined : openFavouriteTherapists}
      />
      {hasFailed && <Retry onPress={() => dispatch(reloadTPFavorite())} style={styles.retry} />}
      {isEmpty && isRead && !hasFailed && (
        <Text style={styles.empty}>{t('FavouriteTherapists.homeEmpty')}</Text>
      )}
      <FlatList
        horizontal
        data={favourites}
        keyExtractor={({ therapist_id, mst_shop_id }, index) =>
          `${therapist_id} ${mst_shop_id} ${index}`
        }
        showsHorizontalScrollIndicator={false}
        initialNumToRender={2}
        maxToRenderPerBatch={2}
        windowSize={3}
        getItemLayout={(_, index) => ({
          length: CARD_WIDTH + GAP,
          offset: 16 + (CARD_WIDTH + GAP) * index,
          index,
        })}
        renderItem={({ item }) => (
          <View style={styles.cell}>
            <FavouriteCard therapist={item} />
          </View>
        )}
        contentContainerStyle={styles.cards}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  section: { gap: 8 },
  retry: { alignItems: 'center' },
  empty: { paddingVertical: 12, textAlign: 'center', fontSize: font.small, color: quietText },
  cards: { paddingHorizontal: 16 },
  cell: { marginRight: GAP },
});
