import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { ScrollView, View, type LayoutChangeEvent, type LayoutRectangle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { dayText, getCurrentTimeJP, nearDay } from '@/data/util/businessTime';
import { ModalSelectTherapists } from '@/features/therapist/picker/ModalSelectTherapists';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { ChipRow } from '@/ui/ChipRow';
import { card, font, ground, quietText, surface } from '@/ui/look';
import { MonthGrid } from '@/ui/MonthGrid';
import {
  MainButton,
  SecondaryButton,
  Icon,
  type IconName,
  NavBar,
  Text,
  Touchable,
} from '@/ui/UiKit';
import { MultiPickerComponent } from '@/ui/wheel/MultiPickerComponent';
import type { WheelHandle } from '@/ui/wheel/WheelColumn';

import { rangeText } from './ranges.rules';
import { useOpening } from './useOpening';
import {
  useWaitingCondition,
  type WaitingSetting,
  type WaitingSettingParams,
} from './useWaitingCondition';

const EVENTS = AnalyticsName.ShopDetailScreen;
const PERSONS = [1, 2, 3] as const;
const MARKS = ['①', '②', '③'] as const;

/** "今日(2027/1/6(水))", "明日(...)", "2027/1/9(土)" */
function dateText(date: string, time = ''): string {
  const near = date >= getCurrentTimeJP().date && nearDay(date, time);
  return near ? `${near}(${dayText(date)})` : dayText(date);
}

/** What a customer wants to be told of when somebody cancels. */
export function NotificationSettingScreen({ route }: ScreenProps<WaitingSettingParams>) {
  const styles = useStyles(sheet);
  const waiting = useWaitingCondition(route.params ?? {});
  const { persons, isNominated, isChange } = waiting;
  const { page, show } = useOpening();
  const latest = useRef(waiting);
  useEffect(() => {
    latest.current = waiting;
  });

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('SpecialWarning.header_notification_settings')}
        eventName={isChange ? EVENTS.onBackSetAlert : EVENTS.onBack}
      />
      <ScrollView {...page} contentContainerStyle={styles.content}>
        <ChipRow
          title={t('WaitingCondition.persons')}
          chips={PERSONS.map((count) => ({
            key: String(count),
            label: String(count),
            isChosen: persons === count,
            eventName: { 2: EVENTS.numberTwo, 3: EVENTS.numberThree }[count as 2 | 3],
            onPress: () => waiting.setPersons(count),
          }))}
        />
        <ChipRow
          title={t('WaitingCondition.nomination')}
          chips={[true, false].map((isWished) => ({
            key: String(isWished),
            label: t(isWished ? 'WaitingCondition.yes' : 'WaitingCondition.no'),
            isChosen: isNominated === isWished,
            eventName: isWished ? EVENTS.nomination : undefined,
            onPress: () => waiting.setNominated(isWished),
          }))}
        />
        <Section
          onOpen={show}
          icon="clock"
          label={t('WaitingCondition.minutes')}
          value={`${waiting.minutes}分`}
        >
          <ChipRow
            chips={waiting.courses.map(({ treatment_minutes: minutes }) => ({
              key: String(minutes),
              label: `${minutes}分`,
              isChosen: Number(minutes) === waiting.minutes,
              eventName: EVENTS.chooseTime,
              onPress: () => waiting.setMinutes(Number(minutes)),
            }))}
          />
        </Section>
        <Section
          onOpen={show}
          icon="calendar"
          label={t('WaitingCondition.date')}
          value={dateText(waiting.date, waiting.ranges[0]?.start)}
        >
          <MonthGrid
            chosen={waiting.date}
            first={getCurrentTimeJP().date}
            last={waiting.lastDate}
            today={getCurrentTimeJP().date}
            onChoose={waiting.chooseDate}
          />
        </Section>
        {MARKS.map((mark, index) => (
          <Section
            key={`${mark}${waiting.date}`}
            onOpen={show}
            icon="clock"
            label={t('SpecialWarning.textTime') + mark}
            value={rangeText(waiting.ranges[index])}
          >
            <RangeWheel waiting={waiting} index={index} />
          </Section>
        ))}
        <View style={styles.notes}>
          <Text style={styles.notesTitle}>{t('SpecialWarning.titleNote')}</Text>
          <Text style={styles.note}>{t('SpecialWarning.txtNote')}</Text>
        </View>
      </ScrollView>
      <View style={styles.footer}>
        {isChange && (
          <SecondaryButton
            label={t('SpecialWarning.delete')}
            eventName={EVENTS.cancelSetAlert}
            onPress={waiting.remove}
            style={styles.button}
          />
        )}
        <MainButton
          label={t(isChange ? 'SpecialWarning.modify' : 'SpecialWarning.notification_settings')}
          eventName={isChange ? EVENTS.changeSetAlert : EVENTS.confirmSetAlert}
          disable={!waiting.canSubmit || waiting.isSending}
          // What a turning wheel comes to rest on counts, too.
          onPress={() => MultiPickerComponent.whenStill(() => latest.current.submit())}
          style={styles.button}
        />
      </View>
      <ModalSelectTherapists {...waiting.picker} />
    </View>
  );
}

interface SectionProps {
  icon: IconName;
  label: string;
  value: string;
  /** Gets its place once it has grown. */
  onOpen: (place: LayoutRectangle) => void;
  children: ReactNode;
}

/** A value that opens what it is changed with. */
function Section({ icon, label, value, onOpen, children }: SectionProps) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(false);
  const wasOpen = useRef(false);
  const follow = ({ nativeEvent }: LayoutChangeEvent) => {
    if (isOpen && !wasOpen.current) onOpen(nativeEvent.layout);
    wasOpen.current = isOpen;
  };
  return (
    <View onLayout={follow} style={styles.section}>
      <Touchable
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setOpen(!isOpen)}
        style={styles.row}
      >
        <Icon name={icon} size={20} color={Colors.persimmon} />
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.value}>{value}</Text>
        <Icon name={isOpen ? 'angle-up' : 'angle-down'} size={18} color={styles.value.color} />
      </Touchable>
      {isOpen && <View style={styles.open}>{children}</View>}
    </View>
  );
}

const entries = (times: readonly string[]) => times.map((time) => ({ value: time, label: time }));

function RangeWheel({ waiting, index }: { waiting: WaitingSetting; index: number }) {
  const range = waiting.ranges[index];
  // The times that pass while it is open stay: the wheel would turn under the finger.
  const [starts] = useState(waiting.startsNow);
  // A range that has no start yet begins where its wheel stands.
  const start = range?.start ?? starts[0];
  const ends = waiting.endsFrom(start);
  const right = useRef<WheelHandle>(null);

  // Another start leaves other ends: the chosen one stays in the middle.
  const keepEnd = useEffectEvent(() =>
    right.current?.scrollToIndex({ index: ends.indexOf(range?.end ?? ''), animated: false }),
  );
  useEffect(() => keepEnd(), [range?.start]);

  return (
    <MultiPickerComponent
      compare
      height={scale(300)}
      dataLeft={entries(starts)}
      dataRight={entries(ends)}
      initialScrollIndexLeft={starts.indexOf(range?.start ?? '')}
      initialScrollIndexRight={ends.indexOf(range?.end ?? '')}
      refFlatListRight={right}
      activeLeftItem={({ item }) => item && waiting.setStart(index, item.value)}
      activeRightItem={({ item }) => item && waiting.setEnd(index, item.value, start ?? item.value)}
    />
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { gap: 10, paddingTop: 4, paddingBottom: 24 },
  section: { ...card, overflow: 'hidden' },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 14 },
  label: { flex: 1, fontSize: font.body },
  value: { fontSize: font.body, fontWeight: 'bold', color: quietText },
  open: { paddingHorizontal: 8, paddingBottom: 12 },
  notes: { ...card, gap: 6, padding: 14 },
  notesTitle: { textAlign: 'center', fontSize: font.body, fontWeight: 'bold' },
  note: { fontSize: font.small, lineHeight: textSize(20) },
  footer: { flexDirection: 'row', gap: 12, padding: 12, backgroundColor: surface },
  button: { flex: 1 },
});
