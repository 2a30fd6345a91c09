import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useSendingLock } from '@/data/requests/useSendingLock';
import { useTheme } from '@/data/store/hooks';
import { dismissPopup, showSuccess } from '@/data/util/popups';
import { changeFavourites } from '@/features/therapist/favourite';
import { Portrait } from '@/features/therapist/Portrait';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton, CardMessage } from '@/ui/popup/parts';
import { Text } from '@/ui/UiKit';

import { favouriteChange } from '../order.rules';
import { PagesWithArrows } from '../PagesWithArrows';
import { offeredTherapists } from './offer.rules';

const WIDTH = widthPercentageToDP(80);

/** After a good visit: the therapists who could become favourites, one on each page. */
export function PopupTPFavorite({ order }: { order: Order }) {
  const colors = popupColors(useTheme());
  const { isSending, send } = useSendingLock();
  const [index, setIndex] = useState(0);
  const therapists = offeredTherapists(order);

  const add = async () => {
    const isHere = NavigationHelper.stay();
    const change = favouriteChange(order, therapists[index]);
    if (!(await changeFavourites([change])) || !isHere()) return;
    const [title, text] = [t('FavouriteOffer.done'), t('FavouriteOffer.added')];
    showSuccess(title, text);
  };

  return (
    <NoticeCard notice width={WIDTH} title={t('FavouriteOffer.title')} onClose={dismissPopup}>
      <CardMessage colors={colors} style={styles.question}>
        {t('FavouriteOffer.question')}
      </CardMessage>
      <PagesWithArrows
        items={therapists}
        width={WIDTH}
        onTurn={setIndex}
        renderPage={(one) => (
          <>
            <Portrait image={one.therapist_image} gender={one.gender} size={60} />
            <Text numberOfLines={1} style={[styles.name, { color: colors.text }]}>
              {one.therapist_name}
            </Text>
          </>
        )}
      />
      <CardButton
        label={t('FavouriteOffer.add')}
        loading={isSending}
        onPress={() => void send(add)}
      />
    </NoticeCard>
  );
}

const styles = StyleSheet.create({
  question: { marginBottom: 12 },
  name: { maxWidth: '100%', fontSize: textSize(16), fontWeight: 'bold' },
});
