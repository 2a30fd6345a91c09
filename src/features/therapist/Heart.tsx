import { Image, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { isFavourite } from '@/data/util/favouriteTherapists';
import { withOverlay } from '@/data/util/overlay';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { ShownTherapist } from '@/types/therapist';
import { TARGET } from '@/ui/look';
import { IconButton } from '@/ui/UiKit';

import { toggleFavourite } from './favourite';

interface Props {
  therapist: ShownTherapist;
  shopId: ShopId | undefined;
  size?: number;
  /** Reported when the therapist is added, and when they are taken out. */
  events?: { on: string; off: string };
  style?: StyleProp<ViewStyle>;
}

/** Only members have favourites. */
export function Heart({ therapist, shopId, size = 22, events, style }: Props) {
  const isSignedIn = useAppSelector(({ auth }) => !!getCustomerID(auth));
  if (!isSignedIn) return null;
  const isLiked = isFavourite(therapist.is_favorite);
  return (
    <IconButton
      accessibilityLabel={`${t('Therapist.favourite')} ${therapist.therapist_name ?? ''}`}
      accessibilityState={{ selected: isLiked }}
      onPress={() => withOverlay(() => toggleFavourite(therapist, shopId))}
      eventName={isLiked ? events?.off : events?.on}
      style={[styles.heart, style]}
    >
      <Image
        source={isLiked ? Images.ICON_HEART_RANKING : Images.ICON_HEART_LINE_RANKING}
        resizeMode="contain"
        tintColor={Colors.persimmon}
        style={{ width: size, height: size }}
      />
    </IconButton>
  );
}

const styles = StyleSheet.create({
  heart: { width: TARGET, height: TARGET, alignItems: 'center', justifyContent: 'center' },
});
