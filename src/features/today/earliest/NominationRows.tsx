import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, ScrollView, View } from 'react-native';

import { canTake, feeOf, isSameChoice, nobodyNamed, sexOf } from '@/data/booking/nomination';
import { useStyles, useTheme } from '@/data/store/hooks';
import { NominationEntry } from '@/features/therapist/NominationEntry';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { NominationChoice } from '@/types/therapist';
import { accentText, fingerHigh, radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { ConditionLabel } from './ConditionChips';
import type { BookingToday } from './useBookingToday';

type Props = Pick<BookingToday, 'conditions' | 'offer' | 'openCard'> & {
  handleTherapistSelect: (entry: NominationChoice, person: number) => void;
  /** A person's list has opened, perhaps below the edge. */
  onOpen: (person: View) => void;
  onRetry: () => unknown;
};

/** One customer chooses right here; two or three open a list each. */
export function NominationRows({ onOpen, onRetry, ...props }: Props) {
  const styles = useStyles(sheet);
  const { conditions, offer } = props;
  const persons = conditions.therapistSelected.slice(0, conditions.numberOfCustomers);
  return (
    <View>
      <ConditionLabel>{t('EarliestToday.nomination')}</ConditionLabel>
      {persons.length === 1 ? (
        <Strip {...props} person={0} />
      ) : (
        persons.map((_, person) => (
          <Person key={person} {...props} person={person} onOpen={onOpen} />
        ))
      )}
      {offer.state === 'failed' && (
        <View style={styles.failure}>
          <Text style={styles.note}>{t('EarliestToday.listFailed')}</Text>
          <Touchable onPress={onRetry} style={styles.again}>
            <Text style={styles.retry}>{t('Kit.retry')}</Text>
          </Touchable>
        </View>
      )}
    </View>
  );
}

type PersonProps = Omit<Props, 'onOpen' | 'onRetry'> & {
  /** Counted from 0. */
  person: number;
};

function Person({ handleTherapistSelect, onOpen, ...props }: PersonProps & Pick<Props, 'onOpen'>) {
  const styles = useStyles(sheet);
  const isDark = useTheme() === 'dark';
  const [isOpen, setOpen] = useState(false);
  const row = useRef<View>(null);
  const show = useEffectEvent(() => row.current && onOpen(row.current));
  useEffect(() => {
    if (isOpen) show();
  }, [isOpen]);
  const { person, conditions } = props;
  const choice = conditions.therapistSelected[person];
  const fee =
    choice.therapist_type === 'NONE' ? '' : ` (${t('DayCalendar.fee', { value: feeOf(choice) })})`;
  return (
    <>
      <View ref={row} style={styles.row}>
        <Text style={styles.person}>{t('EarliestToday.person', { value: person + 1 })}</Text>
        <Touchable
          accessibilityState={{ expanded: isOpen }}
          onPress={() => setOpen(!isOpen)}
          style={styles.field}
        >
          <Text numberOfLines={1} style={styles.value}>
            {`${choice.therapist_name}${fee}`}
          </Text>
          <Image
            source={Images.ICON_DOWN}
            resizeMode="contain"
            tintColor={isDark ? Colors.textWhite : Colors.textBlack}
            style={[styles.arrow, isOpen && styles.up]}
          />
        </Touchable>
      </View>
      {isOpen && (
        <Strip
          {...props}
          handleTherapistSelect={(entry) => {
            handleTherapistSelect(entry, person);
            setOpen(false);
          }}
        />
      )}
    </>
  );
}

function Strip({ conditions, offer, openCard, person, handleTherapistSelect }: PersonProps) {
  const styles = useStyles(sheet);
  const { numberOfCustomers, therapistSelected } = conditions;
  const chosen = therapistSelected[person] ?? nobodyNamed;
  // A single customer may also ask for a man or a woman when nobody is known to work.
  const counts =
    numberOfCustomers > 1
      ? {
          male_therapist_count: offer.male_therapist_count ?? 0,
          female_therapist_count: offer.female_therapist_count ?? 0,
        }
      : {};
  if (offer.list.length === 0) {
    return <Text style={styles.note}>{t('EarliestToday.nobodyWorks')}</Text>;
  }
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.entries}
    >
      {offer.list.map((entry) => (
        <NominationEntry
          key={`${person}-${entry.therapist_id || entry.therapist_type}`}
          entry={entry}
          name={entry.therapist_name}
          isChosen={isSameChoice(entry, chosen)}
          isFree={canTake(entry, person, therapistSelected, counts)}
          onPress={() =>
            handleTherapistSelect(
              // The next screens read the sex of "any man" and "any woman" from here.
              entry.therapist_id
                ? entry
                : { ...entry, therapist_gender: sexOf(entry) || undefined },
              person,
            )
          }
          onCard={() => openCard(entry, person)}
        />
      ))}
    </ScrollView>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8 },
  person: { width: 48, fontSize: 15 },
  field: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.midGray),
  },
  value: { flexShrink: 1, fontSize: textSize(15) },
  arrow: { width: 14, height: 14 },
  up: { transform: [{ rotate: '180deg' }] },
  // To the edges of the screen.
  strip: { marginHorizontal: -16 },
  entries: { paddingHorizontal: 10, paddingBottom: 4 },
  failure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 4 },
  note: {
    fontSize: textSize(13),
    lineHeight: textSize(20),
    color: createDynamicValue(Colors.gray44, Colors.nobelGrey),
  },
  again: fingerHigh(20),
  retry: {
    fontSize: textSize(13),
    lineHeight: textSize(20),
    fontWeight: 'bold',
    color: accentText,
  },
});
