import dayjs from 'dayjs';
import { useRef } from 'react';
import { ScrollView, View, type GestureResponderEvent } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { showTherapistCard } from '@/features/therapist/card/ModalInfoTherapist';
import { NominationRow } from '@/features/therapist/picker/NominationRow';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { page, radius } from '@/ui/look';
import { MainButton, Icon, type IconName, EmptyState, NavBar, Text, Touchable } from '@/ui/UiKit';

import { choiceText, isChosen } from './group.rules';
import { useGroupNomination, type GroupNomination, type GroupParams } from './useGroupNomination';
import { useNominationCheck } from './useNominationCheck';

/** Two or three persons choose their therapists, one after the other. */
export function MultipleTherapistScreen({ route }: ScreenProps) {
  const styles = useStyles(sheet);
  const params = (route.params ?? {}) as Partial<GroupParams>;
  const group = useGroupNomination(params);
  const { isSending, check } = useNominationCheck(group, params);
  const { facts, list, choices, person } = group;
  const swipe = useSwipe((step) =>
    group.setPerson(Math.min(Math.max(person + step, 0), choices.length - 1)),
  );

  return (
    <View style={styles.screen}>
      <NavBar title={t('ChoosePerson.therapist_nomination')} />
      <View style={styles.top}>
        <Facts facts={facts} />
        <View style={styles.summary}>
          {choices.map((choice, index) => (
            <Text key={index} numberOfLines={1} style={styles.line}>
              {t('GroupNomination.choice', { value: index + 1 }) + choiceText(choice)}
            </Text>
          ))}
        </View>
      </View>
      <View accessibilityRole="tablist" style={styles.tabs}>
        {choices.map((_, index) => (
          <Touchable
            key={index}
            accessibilityRole="tab"
            accessibilityState={{ selected: index === person }}
            onPress={() => group.setPerson(index)}
            style={[styles.tab, index === person && styles.current]}
          >
            <Text style={[styles.tabText, index === person && styles.currentText]}>
              {t('GroupNomination.person', { value: index + 1 })}
            </Text>
          </Touchable>
        ))}
      </View>
      <ScrollView
        key={person}
        {...swipe}
        style={styles.list}
        contentContainerStyle={styles.entries}
      >
        {list.length === 0 && <EmptyState title={t('GroupNomination.empty')} />}
        {list.map((entry) => (
          <NominationRow
            key={`${entry.therapist_type}${entry.therapist_id ?? ''}`}
            entry={entry}
            isSelected={isChosen(entry, choices[person])}
            isTaken={!group.isFree(entry)}
            hidesPrices={false}
            onPress={group.choose}
            onPressHeart={group.toggleFavourite}
            onPressPhoto={({ therapist_id }) =>
              showTherapistCard({
                therapistId: therapist_id,
                shopNo: facts.shopNo,
                shopId: facts.shopId,
                // The day is chosen already.
                openDay: null,
                isChange: group.isChange,
              })
            }
          />
        ))}
      </ScrollView>
      <View style={styles.footer}>
        <MainButton
          label={t(group.isFromHome ? 'GroupNomination.next' : 'GroupNomination.confirm')}
          disable={!group.isComplete}
          loading={isSending}
          onPress={check}
          eventName={AnalyticsName.qzn3243.r_nomination_search}
        />
      </View>
    </View>
  );
}

function Facts({ facts: { date, time, minutes, persons } }: Pick<GroupNomination, 'facts'>) {
  const styles = useStyles(sheet);
  const parts: [IconName, string | false | undefined | 0 | ''][] = [
    ['calendar', date && time && `${dayjs(date).format('YYYY/M/DD')} ${time}`],
    ['clock', minutes && t('GroupNomination.minutes', { value: minutes })],
    ['person', persons && t('GroupNomination.count', { value: persons })],
  ];
  return (
    <View style={styles.facts}>
      {parts.map(
        ([icon, text]) =>
          !!text && (
            <View key={icon} style={styles.fact}>
              <Icon name={icon} size={16} color={Colors.persimmon} />
              <Text style={styles.factText}>{text}</Text>
            </View>
          ),
      )}
    </View>
  );
}

const SWIPE = 60;

/** Tells of a swipe across a list that itself scrolls up and down. */
function useSwipe(onSwipe: (step: 1 | -1) => void) {
  const start = useRef<{ x: number; y: number }>(undefined);
  return {
    onTouchStart: ({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) => {
      start.current = { x, y };
    },
    onTouchEnd: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      if (!start.current) return;
      const [across, down] = [pageX - start.current.x, pageY - start.current.y];
      if (Math.abs(across) > SWIPE && Math.abs(across) > 2 * Math.abs(down)) {
        onSwipe(across < 0 ? 1 : -1);
      }
    },
  };
}

const border = createDynamicValue(Colors.greyBorder, Colors.midGray);

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  top: { padding: 16, gap: 12 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', gap: 14 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  factText: { fontSize: textSize(15), fontWeight: 'bold' },
  summary: {
    gap: 4,
    padding: 12,
    borderRadius: radius.field,
    backgroundColor: createDynamicValue(Colors.bgGreyWhite, Colors.bgGreyWhiteDarkMode),
  },
  line: { fontSize: textSize(15), lineHeight: textSize(20) },
  tabs: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingBottom: 12 },
  tab: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: border,
  },
  current: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  tabText: { fontSize: textSize(15) },
  currentText: { fontWeight: 'bold', color: Colors.white },
  list: { flex: 1 },
  entries: { gap: 10, paddingTop: 4, paddingHorizontal: 16, paddingBottom: 24 },
  footer: { paddingVertical: 12, paddingHorizontal: 16, borderTopWidth: 1, borderTopColor: border },
});
