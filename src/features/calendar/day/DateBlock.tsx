import dayjs from 'dayjs';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { getCurrentTimeJP, getSortDayJP } from '@/data/util/businessTime';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { PROMOTED_MINUTES } from '@/resources/constants/booking';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { CalendarPromoBanner } from '@/ui/CalendarPromoBanner';
import { accentText, field, page, TARGET } from '@/ui/look';
import { Icon, type SheetHandle, Text, Touchable } from '@/ui/UiKit';

import { dateLabel } from './booking.rules';
import { DatePicker } from './DatePicker';
import { FieldRow } from './FieldRow';
import type { DayCalendar } from './useDayCalendar';

const EVENTS = AnalyticsName.CalendarScreenV2;
const WEEK = [0, 1, 2, 3, 4, 5, 6];
const QUARTERS = ['00', '15', '30', '45'];

/** The date and what heads the columns of the times; stays in sight above them. */
export function DateBlock({ calendar }: { calendar: DayCalendar }) {
  const styles = useStyles(sheet);
  const picker = useRef<SheetHandle>(null);
  const holidays = useAppSelector((state) => selectHighload(state).holidays);
  const { date, day, isModifying, isOffer, minutes, changeDate } = calendar;
  const today = getCurrentTimeJP().date;

  const colorOf = (one: string) => {
    if (holidays?.includes(one)) return styles.holiday;
    const weekday = dayjs(one).day();
    if (weekday === 0) return styles.sunday;
    return weekday === 6 ? styles.saturday : undefined;
  };
  const showsBanner =
    !!day?.banner_url && !!minutes.option && Number(minutes.option.value) <= PROMOTED_MINUTES;
  const takeBanner = () => {
    const isOffered = minutes.options?.some(({ value }) => Number(value) === PROMOTED_MINUTES);
    if (isOffered) minutes.want(PROMOTED_MINUTES);
  };

  return (
    <View style={styles.block}>
      <FieldRow label={t('DayCalendar.date')}>
        <Touchable
          disable={isOffer}
          onPress={() => picker.current?.open()}
          eventName={
            isModifying ? EVENTS.reserve_change_date_others : EVENTS.reserve_specified_date_others
          }
          style={styles.field}
        >
          <Icon name="calendar" size={18} color={Colors.persimmon} />
          <Text style={styles.date}>{dateLabel(date)}</Text>
          <Icon name="angle-down" size={16} color={Colors.darkGray} />
        </Touchable>
      </FieldRow>
      <View style={styles.week}>
        {WEEK.map((ahead) => {
          const one = dayjs(today).add(ahead, 'day').format('YYYY-MM-DD');
          const isChosen = one === date;
          return (
            <Touchable
              key={one}
              accessibilityLabel={dateLabel(one)}
              accessibilityState={{ selected: isChosen }}
              disable={isOffer && !isChosen}
              onPress={() => changeDate(one)}
              eventName={isModifying ? EVENTS.reserve_change_date : EVENTS.reserve_specified_date}
              style={styles.day}
            >
              <Text style={[styles.weekday, colorOf(one)]}>{getSortDayJP(one)}</Text>
              <View style={[styles.number, isChosen && styles.chosen]}>
                <Text style={[styles.numberText, isChosen && styles.chosenText]}>
                  {dayjs(one).date()}
                </Text>
              </View>
            </Touchable>
          );
        })}
      </View>
      {showsBanner && <CalendarPromoBanner bannerUrl={day.banner_url} onPress={takeBanner} />}
      <View style={styles.legend}>
        <Text style={styles.title}>{t('DayCalendar.times')}</Text>
        <Text style={styles.mark}>{t('DayCalendar.waitingMark')}</Text>
        <Text style={styles.note}>{t('DayCalendar.waiting')}</Text>
      </View>
      <View style={styles.head}>
        {QUARTERS.map((minute) => (
          <Text key={minute} style={styles.quarter}>
            {t('DayCalendar.quarter', { value: minute })}
          </Text>
        ))}
      </View>
      <DatePicker ref={picker} date={date} onPick={changeDate} />
    </View>
  );
}

const border = createDynamicValue(Colors.greyBorder, Colors.midGray);
const faint = createDynamicValue(Colors.gray44, Colors.nobelGrey);

const sheet = createDynamicStyle({
  block: {
    backgroundColor: page,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: 1,
    borderColor: border,
    paddingTop: 4,
  },
  field: {
    flex: 1,
    ...field,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
  },
  date: { flex: 1, fontSize: textSize(15), fontWeight: 'bold' },
  week: { flexDirection: 'row', paddingHorizontal: 10, paddingVertical: 4 },
  day: { flex: 1, minHeight: 56, alignItems: 'center', justifyContent: 'center', gap: 2 },
  weekday: { fontSize: textSize(12) },
  holiday: { color: Colors.torchRed },
  saturday: { color: createDynamicValue(Colors.bahamaBlue, Colors.malibu) },
  sunday: { color: accentText },
  number: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 18,
    borderColor: 'transparent',
  },
  chosen: {
    borderColor: Colors.persimmon,
    backgroundColor: createDynamicValue(Colors.seaShell, '#4A2413'),
  },
  numberText: { fontSize: textSize(15) },
  chosenText: { fontWeight: 'bold', color: accentText },
  legend: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 4 },
  title: { flex: 1, fontSize: textSize(15), fontWeight: 'bold' },
  mark: {
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: border,
    fontSize: textSize(12),
    lineHeight: textSize(16),
    color: faint,
  },
  note: { marginLeft: 4, fontSize: textSize(12), color: faint },
  head: { flexDirection: 'row', paddingLeft: 52, paddingBottom: 4 },
  quarter: { flex: 1, textAlign: 'center', fontSize: textSize(12), color: faint },
});
