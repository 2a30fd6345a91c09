import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showAlert } from '@/data/util/popups';
import { changeFavourites } from '@/features/therapist/favourite';
import { Portrait } from '@/features/therapist/Portrait';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import { Icon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';
import { popupColors } from '@/ui/popup/colors';
import { Card, CardButton, CardIcons, CardMessage, CardTitle, CloseMark } from '@/ui/popup/parts';
import { Text } from '@/ui/Text';

import { favouriteChange } from '../order.rules';
import { offeredTherapists } from './offer.rules';

const WIDTH = widthPercentageToDP(80);
const ARROW = 44;
const PAGE = WIDTH - 2 * ARROW;

/** After a good visit: the therapists who could become favourites, one on each page. */
export function PopupTPFavorite({ order }: { order: Order }) {
  const colors = popupColors(useTheme());
  const pages = useRef<ScrollView>(null);
  const [index, setIndex] = useState(0);
  const therapists = offeredTherapists(order);

  const turnTo = (page: number) => {
    setIndex(page);
    pages.current?.scrollTo({ x: page * PAGE, animated: true });
  };
  const add = async () => {
    const change = favouriteChange(order, therapists[index]);
    if (!(await withOverlay(() => changeFavourites([change])))) return;
    const [title, text] = [t('FavouriteOffer.done'), t('FavouriteOffer.added')];
    showAlert(title, text, undefined, true, 'OK', false, false, true);
  };
  const arrow = (name: 'angle-left' | 'angle-right', page: number, label: string) => (
    <View style={styles.arrow}>
      {page >= 0 && page < therapists.length && (
        <IconButton accessibilityLabel={label} onPress={() => turnTo(page)}>
          <Icon name={name} size={24} color={colors.faint} />
        </IconButton>
      )}
    </View>
  );

  return (
    <Card colors={colors} width={WIDTH}>
      <CloseMark colors={colors} onPress={dismissPopup} />
      <CardIcons colors={colors} notice />
      <CardTitle colors={colors}>{t('FavouriteOffer.title')}</CardTitle>
      <CardMessage colors={colors} style={styles.question}>
        {t('FavouriteOffer.question')}
      </CardMessage>
      <View style={styles.row}>
        {arrow('angle-left', index - 1, t('FavouriteOffer.previous'))}
        <ScrollView
          ref={pages}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={50}
          onScroll={({ nativeEvent }) => setIndex(Math.round(nativeEvent.contentOffset.x / PAGE))}
          style={styles.pages}
        >
          {therapists.map((one, page) => (
            <View
              key={String(one.mst_therapist_id)}
              aria-hidden={page !== index}
              style={styles.page}
            >
              <Portrait image={one.therapist_image} gender={one.gender} size={60} />
              <Text numberOfLines={1} style={[styles.name, { color: colors.text }]}>
                {one.therapist_name}
              </Text>
            </View>
          ))}
        </ScrollView>
        {arrow('angle-right', index + 1, t('FavouriteOffer.next'))}
      </View>
      <CardButton label={t('FavouriteOffer.add')} onPress={add} />
    </Card>
  );
}

const styles = StyleSheet.create({
  question: { marginBottom: 12 },
  row: { flexDirection: 'row', alignItems: 'center' },
  arrow: { width: ARROW, alignItems: 'center' },
  pages: { width: PAGE, height: 110, flexGrow: 0 },
  page: { width: PAGE, alignItems: 'center', justifyContent: 'center', gap: 8 },
  name: { maxWidth: '100%', fontSize: textSize(16), fontWeight: 'bold' },
});
