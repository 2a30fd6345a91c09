import { useEffect, useRef, useState } from 'react';
import { Image, ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { canTake, hasCard, isSameChoice, sexOf } from '@/data/util/nomination';
import { showTherapistCard } from '@/features/therapist/card/ModalInfoTherapist';
import { Portrait } from '@/features/therapist/Portrait';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { NominationChoice, NominationList } from '@/types/therapist';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import type { CalendarShop } from './booking.rules';
import { FieldRow } from './FieldRow';
import { choiceLabel, shortName } from './nomination.rules';

interface Props {
  /** Counted from 0. */
  person: number;
  /** Of everybody who comes. */
  choices: readonly NominationChoice[];
  offer: NominationList;
  shop: CalendarShop;
  disabled: boolean;
  onChoose: (choice: NominationChoice) => void;
  eventName: string;
  eventParam: Record<string, unknown>;
}

const ENTRY = 78;
const SETTLED = 500;

/** One person's nomination, with the therapists of the day below it while it is open. */
export function NominationRow({
  person,
  choices,
  offer,
  shop,
  disabled,
  onChoose,
  ...event
}: Props) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(false);
  const strip = useRef<ScrollView>(null);
  const list = offer.nomination_list ?? [];
  const chosen = choices[person];
  const place = list.findIndex((entry) => isSameChoice(entry, chosen));

  useEffect(() => {
    if (!isOpen || place < 0) return;
    const centre = 16 + (place + 0.5) * ENTRY - Dimens.screenWidth / 2;
    const timer = setTimeout(
      () => strip.current?.scrollTo({ x: Math.max(0, centre), animated: true }),
      SETTLED,
    );
    return () => clearTimeout(timer);
  }, [isOpen, place]);

  return (
    <>
      <FieldRow
        label={
          choices.length === 1
            ? t('DayCalendar.nomination')
            : t('DayCalendar.nominationOf', { value: person + 1 })
        }
      >
        <Touchable
          accessibilityState={{ expanded: isOpen }}
          disable={disabled}
          onPress={() => setOpen(!isOpen)}
          style={styles.field}
        >
          <Text numberOfLines={1} style={styles.value}>
            {choiceLabel(chosen)}
          </Text>
          <Icon name={isOpen ? 'angle-up' : 'angle-down'} size={16} color={Colors.darkGray} />
        </Touchable>
      </FieldRow>
      {isOpen && (
        <ScrollView
          ref={strip}
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.strip}
        >
          {list.map((entry) => (
            <Entry
              key={`${entry.therapist_type}${entry.therapist_id ?? ''}`}
              entry={entry}
              isChosen={isSameChoice(entry, chosen)}
              isFree={canTake(entry, person, choices, offer)}
              onPress={() => {
                onChoose(entry);
                setOpen(false);
              }}
              onCard={() =>
                showTherapistCard({
                  therapistId: entry.therapist_id,
                  shopNo: shop.shop_id,
                  shopId: shop.id,
                  listTherapist: list,
                })
              }
              {...event}
            />
          ))}
        </ScrollView>
      )}
    </>
  );
}

interface EntryProps extends Pick<Props, 'eventName' | 'eventParam'> {
  entry: NominationChoice;
  isChosen: boolean;
  isFree: boolean;
  onPress: () => void;
  onCard: () => void;
}

function Entry({ entry, isChosen, isFree, onPress, onCard, ...event }: EntryProps) {
  const styles = useStyles(sheet);
  const isNobody = entry.therapist_type === 'NONE';
  const grey = !isFree && styles.taken;
  return (
    <View style={styles.entry}>
      <Touchable
        {...event}
        accessibilityLabel={entry.therapist_name}
        accessibilityState={{ selected: isChosen }}
        disable={!isFree}
        onPress={onPress}
        style={styles.face}
      >
        <View style={[styles.ring, isChosen && styles.chosen]}>
          <Portrait image={entry.therapist_image} gender={entry.gender ?? sexOf(entry)} size={52} />
        </View>
        {isChosen && (
          <View style={styles.tick}>
            <Icon name="check" size={12} weight={3} color={Colors.white} />
          </View>
        )}
        <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosenName, grey]}>
          {isNobody ? t('DayCalendar.nobody') : shortName(entry.therapist_name)}
        </Text>
        <Text style={[styles.fee, grey]}>
          {t('DayCalendar.fee', { value: isNobody ? 0 : (entry.nomination_fee ?? 0) })}
        </Text>
      </Touchable>
      {hasCard(entry) && (
        <Touchable
          accessibilityLabel={t('Therapist.openCard', { name: entry.therapist_name ?? '' })}
          disable={!isFree}
          hitSlop={8}
          onPress={onCard}
          style={styles.card}
        >
          <Image source={Images.IC_SHOW_CARD} resizeMode="contain" style={styles.cardIcon} />
        </Touchable>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  field: {
    flex: 1,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.midGray),
  },
  value: { flexShrink: 1, fontSize: 15 },
  strip: { paddingHorizontal: 16, paddingBottom: 8 },
  entry: { width: ENTRY, alignItems: 'center' },
  face: { width: ENTRY, alignItems: 'center', paddingVertical: 6 },
  ring: { padding: 2, borderWidth: 2, borderRadius: 30, borderColor: 'transparent' },
  chosen: { borderColor: Colors.persimmon },
  tick: {
    position: 'absolute',
    top: 4,
    left: 8,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: Colors.persimmon,
  },
  name: { maxWidth: ENTRY - 6, marginTop: 4, fontSize: 12 },
  chosenName: { fontWeight: 'bold', color: Colors.persimmon },
  fee: { fontSize: 11, color: createDynamicValue(Colors.gray44, Colors.nobelGrey) },
  taken: { color: Colors.gray66 },
  card: { position: 'absolute', top: 42, right: 6 },
  cardIcon: { width: 22, height: 22 },
});
