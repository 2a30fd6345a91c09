import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { NominationChoice } from '@/types/therapist';
import { radius, surface } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { Heart, LastVisitMark, Person, Photo, PHOTO, SIDE, yen } from './PersonParts';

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

function labelOf(entry: NominationChoice, hidesPrices: boolean): string {
  if (entry.therapist_type === 'NONE') return entry.therapist_name ?? '';
  const label = t(
    entry.therapist_type === 'MALE'
      ? 'ChoosePerson.male_nomination_fee'
      : 'ChoosePerson.female_nomination_fee',
  );
  return `${label} ${yen(hidesPrices ? t('txtHidePrice') : (entry.nomination_fee ?? ''))}`;
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.graniteGray),
    borderRadius: radius.card,
    backgroundColor: surface,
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
  badgeText: { fontSize: textSize(13), fontWeight: 'bold', color: Colors.white },
});
