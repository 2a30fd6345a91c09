import { Image, View } from 'react-native';

import { hasCard } from '@/data/booking/nomination';
import { useAppSelector, useStyles, useTheme } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { isFavourite as isLiked } from '@/data/util/favouriteTherapists';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { NominationChoice } from '@/types/therapist';
import { radius } from '@/ui/look';
import { IconButton, Text, Touchable } from '@/ui/UiKit';

import { Portrait } from '../Portrait';

export const yen = (value: string | number) => t('ReservationsPayment.currencyUnit', { value });

export function Person({ entry, hidesPrices }: { entry: NominationChoice; hidesPrices: boolean }) {
  const styles = useStyles(sheet);
  const isDark = useTheme() === 'dark';
  const showsCounts = useAppSelector((state) => {
    const flag = selectHighload(state).flag_show_number_tp_favorite;
    return flag === undefined || isTrue(flag);
  });
  return (
    <>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {entry.therapist_name}
        </Text>
        {showsCounts && (
          <View style={styles.count}>
            <Image
              source={Images.ICON_HEART_OUTLINE}
              resizeMode="contain"
              tintColor={isDark ? Colors.white : Colors.persimmon}
              style={styles.smallHeart}
            />
            <Text numberOfLines={1} style={styles.countText}>
              {t('Therapist.favouriteCount', { value: entry.number_of_favorite ?? 0 })}
            </Text>
          </View>
        )}
      </View>
      <View style={styles.fee}>
        <Text numberOfLines={1} style={styles.feeText}>
          {hidesPrices
            ? t('txtHidePrice') + yen('')
            : t('Therapist.fee', { value: entry.nomination_fee })}
        </Text>
      </View>
    </>
  );
}

interface PartProps {
  entry: NominationChoice;
  onPress: () => unknown;
}

/** Lies over the row, so that a tap on it never chooses. */
export function Photo({ entry, onPress }: PartProps) {
  const styles = useStyles(sheet);
  const { therapist_id, therapist_image, therapist_gender, therapist_name: name } = entry;
  const hasOwnCard = hasCard(entry);
  const picture = (
    <Portrait
      image={therapist_image}
      gender={therapist_gender}
      size={PHOTO}
      hasCard={hasOwnCard}
      unknown="empty"
    />
  );
  if (!hasOwnCard) return <View style={styles.photo}>{picture}</View>;
  return (
    <Touchable
      accessibilityLabel={t('Therapist.openCard', { name })}
      onPress={onPress}
      eventName={AnalyticsName.Favorite.nomTPCard}
      eventParam={{ therapist_id }}
      style={styles.photo}
    >
      {picture}
    </Touchable>
  );
}

export function Heart({
  entry,
  onPress,
  isSelected,
  isTaken,
}: PartProps & { isSelected: boolean; isTaken: boolean }) {
  const styles = useStyles(sheet);
  const isDark = useTheme() === 'dark';
  const isSignedIn = useAppSelector(({ auth }) => !!getCustomerID(auth));
  if (!isSignedIn) return null;

  const isFavourite = isLiked(entry.is_favorite);
  const color = isSelected || isFavourite ? Colors.persimmon : Colors.davyGrey;
  return (
    <IconButton
      accessibilityLabel={`${t('Therapist.favourite')} ${entry.therapist_name ?? ''}`}
      accessibilityState={{ selected: isFavourite }}
      disable={isTaken}
      onPress={onPress}
      style={styles.heart}
    >
      <Image
        source={isFavourite ? Images.ICON_HEART : Images.ICON_HEART_OUTLINE}
        resizeMode="contain"
        tintColor={isDark ? Colors.white : color}
        style={styles.heartIcon}
      />
    </IconButton>
  );
}

export function LastVisitMark({ entry }: { entry: NominationChoice }) {
  const styles = useStyles(sheet);
  const isLast = useAppSelector(({ stack }) =>
    (stack.dataTPHistory ?? []).some(
      ({ therapist_id, last_order }) =>
        !!therapist_id && sameId(therapist_id, entry.therapist_id) && sameId(last_order, 1),
    ),
  );
  if (!isLast) return null;
  return (
    <Image
      source={Images.IC_TP_HISTORY}
      resizeMode="contain"
      accessibilityLabel={t('Therapist.lastVisit')}
      style={styles.lastVisit}
    />
  );
}

export const PHOTO = scale(48);
export const SIDE = 12;

const sheet = createDynamicStyle({
  photo: { position: 'absolute', left: SIDE },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: textSize(17), fontWeight: 'bold' },
  count: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  smallHeart: { width: 12, height: 12 },
  countText: { flexShrink: 1, fontSize: textSize(12) },
  fee: {
    paddingHorizontal: 6,
    paddingVertical: 5,
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.nobelGrey, Colors.white),
    borderRadius: radius.field,
  },
  feeText: { fontSize: textSize(12) },
  heart: { width: 44, height: 52, alignItems: 'center', justifyContent: 'center' },
  heartIcon: { width: 24, height: 24 },
  lastVisit: { position: 'absolute', left: -2, top: -6, width: 42, height: 19 },
});
