import { useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';

import { canTake, isSameChoice } from '@/data/booking/nomination';
import { useStyles } from '@/data/store/hooks';
import { showTherapistCard } from '@/features/therapist/card/ModalInfoTherapist';
import { ENTRY_WIDTH, NominationEntry } from '@/features/therapist/NominationEntry';
import { Colors } from '@/resources/colors';
import { Dimens, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { BookedShop } from '@/types/shop';
import type { SearchTime } from '@/types/state';
import type { NominationChoice, NominationList } from '@/types/therapist';
import { field, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { FieldRow } from './FieldRow';
import { choiceLabel, shortName } from './nomination.rules';

interface Props {
  /** Counted from 0. */
  person: number;
  /** One for everybody who comes. */
  choices: readonly NominationChoice[];
  offer: NominationList;
  shop: Partial<BookedShop>;
  /** What a therapist's own calendar goes on with. */
  search: SearchTime;
  disabled: boolean;
  onChoose: (choice: NominationChoice) => void;
  /** For a day that was tapped on a therapist's card. */
  onChooseDay: (date: string, therapist: NominationChoice) => void;
  isChange: boolean;
  eventName: string;
  eventParam: Record<string, unknown>;
}

const SETTLED = 500;

/** One person's nomination, with the therapists of the day below it while it is open. */
export function NominationRow({
  person,
  choices,
  offer,
  shop,
  search,
  disabled,
  onChoose,
  onChooseDay,
  isChange,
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
    const centre = 16 + (place + 0.5) * ENTRY_WIDTH - Dimens.screenWidth / 2;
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
            <NominationEntry
              key={`${entry.therapist_type}${entry.therapist_id ?? ''}`}
              entry={entry}
              name={shortName(entry.therapist_name)}
              isChosen={isSameChoice(entry, chosen)}
              isFree={canTake(entry, person, choices, offer)}
              onPress={() => {
                onChoose(entry);
                setOpen(false);
              }}
              onCard={() =>
                showTherapistCard({
                  therapistId: entry.therapist_id,
                  shopNo: shop.shop_no,
                  shopId: shop.id,
                  search,
                  openDay: (date) => {
                    onChooseDay(date, entry);
                    setOpen(false);
                  },
                  isChange,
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

const sheet = createDynamicStyle({
  field: {
    flex: 1,
    ...field,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
  },
  value: { flexShrink: 1, fontSize: textSize(15) },
  strip: { paddingHorizontal: 16, paddingBottom: 8 },
});
