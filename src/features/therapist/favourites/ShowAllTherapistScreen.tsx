import { FlashList } from '@shopify/flash-list';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, page } from '@/ui/look';
import { EmptyState, LoadState, NavBar, Text } from '@/ui/UiKit';

import { ItemTherapist } from './ItemTherapist';
import { keyOf, useFavourites } from './useFavourites';

/** All favourites, for the row of the home that shows them with their times. */
export function ShowAllTherapistScreen() {
  const styles = useStyles(sheet);
  const { therapists, status, reload } = useFavourites();
  return (
    <View style={styles.screen}>
      <NavBar />
      <Text accessibilityRole="header" style={styles.band}>
        {t('FavouriteTherapists.all')}
      </Text>
      <FlashList
        data={therapists}
        keyExtractor={keyOf}
        renderItem={({ item }) => <ItemTherapist therapist={item} />}
        ListEmptyComponent={
          <LoadState
            status={status}
            onRetry={reload}
            empty={<EmptyState title={t('FavouriteTherapists.empty')} />}
          />
        }
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  band: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    fontSize: font.body,
    fontWeight: 'bold',
    color: Colors.white,
    backgroundColor: '#6B6B6B',
  },
});
