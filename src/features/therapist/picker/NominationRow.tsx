import { Image, View } from 'react-native';

import { useAppSelector, useStyles, useTheme } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { hasCard } from '@/data/util/nomination';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { NominationChoice } from '@/types/therapist';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import { nextStatus } from '../favourite';
import { Portrait } from '../Portrait';

const events = AnalyticsName.qzn3243;

interface Props {
  entry: NominationChoice;
  isSelected: boolean;
  /** Among several that are selected, counted from 1. */
  place?: number;
  /** Somebody else has the therapist, or the last man or woman. */
  isTaken?: boolean;
  hidesPrices: boolean;
  onPress: (entry: NominationChoice) => void;
  onPressPhoto: (entry: NominationChoice) => void;
  onPressHeart: (entry: NominationChoice) => unknown;
}

const rowEvents = {
  NONE: events.r_nomination_no,
  MALE: events.r_nomination_man,
  FEMALE: events.r_nomination_woman,
  PERSONAL: events.r_nomination_personal,
};

/** One choice among therapists: nobody, any man or woman, or one by name. */
export function NominationRow({
  entry,
  isSelected,
  place,
  isTaken = false,
  hidesPrices,
  onPress,
  onPressPhoto,
  onPressHeart,
}: Props) {
  const styles = useStyles(sheet);
  const isPerson = entry.therapist_type === 'PERSONAL';

  return (
    <View>
      <View style={[styles.row, isSelected && styles.selected]}>
        <Touchable
          accessibilityState={{ selected: isSelected }}
          disable={isTaken}
          onPress={() => onPress(entry)}
          eventName={rowEvents[entry.therapist_type]}
          eventParam={isPerson ? { therapist_id: entry.therapist_id } : undefined}
          style={[styles.choice, isPerson && styles.besidePhoto]}
        >
          {isPerson ? (
            <Person entry={entry} hidesPrices={hidesPrices} />
          ) : (
            <Text style={styles.label}>{labelOf(entry, hidesPrices)}</Text>
          )}
        </Touchable>
        {isPerson && <Photo entry={entry} onPress={() => onPressPhoto(entry)} />}
        {isPerson && (
          <Heart
            entry={entry}
            isSelected={isSelected}
            isTaken={isTaken}
            onPress={() => onPressHeart(entry)}
          />
        )}
      </View>
      {isPerson && <LastVisitMark entry={entry} />}
      {!!place && (
        <View style={styles.badge}>
          <Text style={styles.badgeText}>{place}</Text>
        </View>
      )}
    </View>
  );
}

const yen = (value: string | number) => t('ReservationsPayment.currencyUnit', { value });

function labelOf(entry: NominationChoice, hidesPrices: boolean): string {
  if (entry.therapist_type === 'NONE') return entry.therapist_name ?? '';
  const label = t(
    entry.therapist_type === 'MALE'
      ? 'ChoosePerson.male_nomination_fee'
      : 'ChoosePerson.female_nomination_fee',
  );
  return `${label} ${yen(hidesPrices ? t('txtHidePrice') : (entry.nomination_fee ?? ''))}`;
}

function Person({ entry, hidesPrices }: Pick<Props, 'entry' | 'hidesPrices'>) {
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
function Photo({ entry, onPress }: PartProps) {
  const styles = useStyles(sheet);
  const { therapist_id, therapist_image, therapist_gender, therapist_name: name } = entry;
  const hasOwnCard = hasCard(entry);
  const picture = (
    <Portrait image={therapist_image} gender={therapist_gender} size={PHOTO} hasCard={hasOwnCard} />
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

function Heart({
  entry,
  onPress,
  isSelected,
  isTaken,
}: PartProps & { isSelected: boolean; isTaken: boolean }) {
  const styles = useStyles(sheet);
  const isDark = useTheme() === 'dark';
  const isSignedIn = useAppSelector(({ auth }) => !!getCustomerID(auth));
  if (!isSignedIn) return null;

  const isFavourite = nextStatus(entry.is_favorite) === 0;
  const color = isSelected || isFavourite ? Colors.persimmon : Colors.davyGrey;
  return (
    <Touchable
      accessibilityLabel={t('Therapist.favourite')}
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
    </Touchable>
  );
}

function LastVisitMark({ entry }: { entry: NominationChoice }) {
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

const PHOTO = scale(48);
const SIDE = 12;

const sheet = createDynamicStyle({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.graniteGray),
    borderRadius: 12,
    backgroundColor: createDynamicValue(Colors.white, Colors.bgGreyWhiteDarkMode),
  },
  selected: {
    borderColor: createDynamicValue('#be3d22', Colors.persimmon),
    backgroundColor: createDynamicValue('#F7DFD7', Colors.persimmon),
  },
  choice: {
    flex: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: SIDE,
    paddingVertical: 8,
  },
  besidePhoto: { minHeight: PHOTO + 20, paddingLeft: SIDE + PHOTO + 12, paddingRight: 4 },
  label: { flex: 1, textAlign: 'center', fontSize: textSize(15), fontWeight: 'bold' },
  photo: { position: 'absolute', left: SIDE },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: textSize(16), fontWeight: 'bold' },
  count: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  smallHeart: { width: 12, height: 12 },
  countText: { flexShrink: 1, fontSize: textSize(11.5) },
  fee: {
    paddingHorizontal: 6,
    paddingVertical: 5,
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.nobelGrey, Colors.white),
    borderRadius: 6,
  },
  feeText: { fontSize: textSize(12) },
  heart: { width: 44, height: 52, alignItems: 'center', justifyContent: 'center' },
  heartIcon: { width: 24, height: 24 },
  lastVisit: { position: 'absolute', left: -2, top: -6, width: 42, height: 19 },
  badge: {
    position: 'absolute',
    top: -8,
    right: -6,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: Colors.white,
    borderRadius: 12,
    backgroundColor: Colors.persimmon,
  },
  badgeText: { fontSize: 13, fontWeight: 'bold', color: Colors.white },
});
