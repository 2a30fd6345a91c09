import { Image } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isFavourite } from '@/data/util/favouriteTherapists';
import { withOverlay } from '@/data/util/overlay';
import { changeFavourites } from '@/features/therapist/favourite';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order, TherapistNomination } from '@/types/reservation';
import { accentText, field, font, quietText, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { favouriteChange } from './order.rules';

interface Props {
  order: Order;
  therapist: TherapistNomination;
  /** Where an alert would take the place of the popup that this stands in. */
  showError?: (message: string) => void;
}

/** Makes a therapist of the visit a favourite, or no longer. */
export function FavouritePill({ order, therapist, showError }: Props) {
  const styles = useStyles(sheet);
  const isLiked = isFavourite(therapist.is_favorite);
  const toggle = () =>
    withOverlay(() => changeFavourites([favouriteChange(order, therapist)], showError));
  return (
    <Touchable
      accessibilityLabel={`${t('Therapist.favourite')} ${therapist.therapist_name ?? ''}`}
      accessibilityState={{ selected: isLiked }}
      onPress={toggle}
      style={styles.pill}
    >
      <Image
        source={isLiked ? Images.ICON_HEART : Images.ICON_HEART_OUTLINE}
        resizeMode="contain"
        tintColor={isLiked ? Colors.persimmon : styles.icon.color}
        style={styles.heart}
      />
      <Text style={[styles.text, isLiked && styles.liked]}>{t('Therapist.favourite')}</Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  pill: {
    ...field,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderRadius: radius.pill,
  },
  icon: { color: quietText },
  heart: { width: 18, height: 18 },
  text: { fontSize: font.small },
  liked: { color: accentText },
});
