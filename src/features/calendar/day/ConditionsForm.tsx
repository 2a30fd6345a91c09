import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import { TARGET } from '@/ui/look';

import { Chip, FieldRow } from './FieldRow';
import { NominationRow } from './NominationRow';
import type { DayCalendar } from './useDayCalendar';

const EVENTS = AnalyticsName.CalendarScreenV2;
const PERSONS = [1, 2, 3];
/** With its gap. Half of the fifth chip shows, so that one sees there are more. */
const CHIP = 64;

/** How long, how many, and who for each. */
export function ConditionsForm({ calendar }: { calendar: DayCalendar }) {
  const { isModifying, isOffer, date, minutes, nominations, persons, shop } = calendar;
  const search = {
    target_date: date,
    reservation_start_time: '',
    treatment_minutes: Number(minutes.option?.value),
    number_of_customers: persons,
  };
  const eventParam = { shop_id: shop.id };
  const choices = nominations.choices?.slice(0, persons) ?? [];
  const hasTherapists = !!nominations.offer.nomination_list?.length;

  return (
    <View style={styles.form}>
      <FieldRow label={t('DayCalendar.minutes')}>
        <MinutesStrip
          minutes={minutes}
          eventName={isModifying ? EVENTS.reserve_change_minutes : EVENTS.reserve_specified_minutes}
          eventParam={eventParam}
        />
      </FieldRow>
      <FieldRow label={t('DayCalendar.persons')}>
        <View style={styles.persons}>
          {PERSONS.map((count) => (
            <Chip
              key={count}
              label={t('DayCalendar.count', { value: count })}
              isChosen={count === persons}
              disabled={isModifying || isOffer}
              onPress={() => calendar.changePersons(count)}
              eventName={count === persons ? undefined : EVENTS.reserve_specified_number}
              eventParam={eventParam}
            />
          ))}
        </View>
      </FieldRow>
      {hasTherapists &&
        choices.map((_, person) => (
          <NominationRow
            key={person}
            person={person}
            choices={choices}
            offer={nominations.offer}
            shop={shop}
            search={search}
            disabled={isOffer}
            onChoose={(choice) => nominations.choose(person, choice)}
            onChooseDay={(date, therapist) => calendar.changeDate(date, { person, therapist })}
            isChange={isModifying}
            eventName={
              isModifying ? EVENTS.reserve_change_nomination : EVENTS.reserve_specified_nomination
            }
            eventParam={eventParam}
          />
        ))}
    </View>
  );
}

interface MinutesProps {
  minutes: DayCalendar['minutes'];
  eventName: string;
  eventParam: Record<string, unknown>;
}

function MinutesStrip({ minutes: { options = [], option, want }, ...event }: MinutesProps) {
  const strip = useRef<ScrollView>(null);
  const place = option ? options.indexOf(option) : -1;

  useEffect(() => {
    // One chip stays in sight on the left, to show that there are more.
    if (place >= 0)
      strip.current?.scrollTo({ x: Math.max(0, (place - 1) * CHIP), animated: false });
  }, [place]);

  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.chips}
    >
      {options.map((one) => (
        <Chip
          key={one.value}
          label={one.label}
          isChosen={one === option}
          onPress={() => want(Number(one.value))}
          eventName={one === option ? undefined : event.eventName}
          eventParam={event.eventParam}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  form: { paddingVertical: 8 },
  persons: { flexDirection: 'row', gap: 6 },
  strip: { flex: 1, minHeight: TARGET, marginRight: -16 },
  chips: { gap: 6, paddingRight: 16 },
});
