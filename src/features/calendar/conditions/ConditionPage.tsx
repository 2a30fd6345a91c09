import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Choice, Heading, MinuteRow } from '@/features/search/time/choices';
import { TimeWheels } from '@/features/search/time/TimeWheels';
import { ModalSelectTherapists } from '@/features/therapist/picker/ModalSelectTherapists';
import { ChoosePerson } from '@/resources/constants/booking';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { NominationChoice } from '@/types/therapist';
import { hairline, page } from '@/ui/look';
import { MainButton, LoadingComponent, NavBar, NoticeBox } from '@/ui/UiKit';
import { MultiPickerComponent } from '@/ui/wheel/MultiPickerComponent';

import type { ConditionsState } from './useConditions';

const people = [
  ChoosePerson.ONE_PERSON,
  ChoosePerson.TWO_PERSON,
  ChoosePerson.THREE_PERSON,
] as const;

interface Props {
  conditions: ConditionsState;
  /** The numbers of persons that can be chosen; the others are only shown. */
  persons?: readonly number[];
  /** Whom the customer has wanted so far. */
  nominated: readonly NominationChoice[] | undefined;
  /** The search is for a reservation that is being changed. */
  isChange?: boolean;
  backEvent?: string;
}

/** Persons, nomination, length, date and time of a search at one shop. */
export function ConditionPage({ conditions, persons = people, ...props }: Props) {
  const styles = useStyles(sheet);
  const { chosen, choose } = conditions;
  return (
    <View style={styles.screen}>
      <NavBar eventName={props.backEvent} />
      <ScrollView contentContainerStyle={styles.content}>
        <NoticeBox style={styles.notice}>{t('ChoosePerson.choosePersonTitle')}</NoticeBox>
        <View style={[styles.block, styles.sides]}>
          <View style={styles.persons}>
            <Heading text={t('ChoosePerson.number_of_reservations')} />
            <View style={styles.row}>
              {people.map((count) => (
                <Choice
                  key={count}
                  label={String(count)}
                  isChosen={chosen.number_of_customers === count}
                  disabled={!persons.includes(count)}
                  onPress={() => choose({ number_of_customers: count })}
                  isRound
                />
              ))}
            </View>
          </View>
          <View style={styles.nomination}>
            <Heading text={t('ChoosePerson.therapist_nomination')} />
            <View style={styles.row}>
              {[true, false].map((isNominated) => (
                <Choice
                  key={String(isNominated)}
                  label={t(isNominated ? 'ChoosePerson.yes' : 'ChoosePerson.no')}
                  isChosen={chosen.isNominated === isNominated}
                  onPress={() => choose({ isNominated })}
                />
              ))}
            </View>
          </View>
        </View>
        <View style={styles.block}>
          <Heading text={t('ChoosePerson.treatment_time')} />
          <MinuteRow
            minutes={conditions.lengths.map(({ treatment_minutes }) => Number(treatment_minutes))}
            chosen={chosen.treatment_minutes}
            onChoose={(treatment_minutes) => choose({ treatment_minutes })}
          />
        </View>
        <Heading text={t('ChoosePerson.date_time')} />
        <TimeWheels wheels={conditions} height={scale(250)} />
      </ScrollView>
      <View style={styles.footer}>
        <MainButton
          label={t('ChoosePerson.search')}
          onPress={() => MultiPickerComponent.whenStill(() => void conditions.search())}
        />
      </View>
      <ModalSelectTherapists
        {...conditions.picker}
        therapistHistory={props.nominated}
        isChange={props.isChange}
      />
      {conditions.isLoading && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  // The wheels fade into this colour.
  screen: { flex: 1, backgroundColor: page },
  content: { paddingBottom: scale(24) },
  notice: { margin: 16 },
  block: {
    marginBottom: 14,
    paddingBottom: 14,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  // Beside each other where there is room for both.
  sides: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', rowGap: 14 },
  persons: { marginRight: -12 },
  nomination: { width: 184 },
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  footer: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
  },
});
