import dayjs from 'dayjs';
import { ScrollView, View } from 'react-native';

import { slotMinutes } from '@/data/booking/slots';
import { useStyles } from '@/data/store/hooks';
import { getSortDayJP } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { useClock } from '@/data/util/useClock';
import { TimeButton } from '@/features/calendar/time/TimeButton';
import { withPassed } from '@/features/calendar/week/timePopup.rules';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { accentText, font, hairline, page, quietText, radius } from '@/ui/look';
import { MainButton, LoadingComponent, NavBar, Text } from '@/ui/UiKit';

import { rangeText } from '../condition/ranges.rules';
import type { WaitingCondition } from '../records';
import { useWaitingResult, type WaitingResultParams } from './useWaitingResult';

const OWN_NUMBERS = '050';

const range = (start?: string | null, end?: string | null) =>
  start && end ? rangeText({ start, end }) : undefined;

function rowsOf(condition: WaitingCondition): [label: string, value: string][] {
  const { targetDate: date, listTherapist } = condition;
  const isNominated = !!listTherapist[0] && listTherapist[0].therapist_type !== 'NONE';
  const times = [
    range(condition.selectedDate, condition.selectedTime),
    range(condition.selectedLeftTimeTwo, condition.selectedRightTimeTwo),
    range(condition.selectedLeftTimeThree, condition.selectedRightTimeThree),
  ].filter((text) => !!text);
  return [
    [t('WaitingCondition.shop'), condition.shopName ?? ''],
    [t('WaitingCondition.count'), `${condition.numberOfCustomers}${t('SpecialWarning.name')}`],
    [t('WaitingCondition.date'), `${dayjs(date).format('YYYY/MM/DD')}(${getSortDayJP(date)})`],
    [t('WaitingCondition.time'), times.join('\n')],
    [t('WaitingCondition.minutes'), `${condition.coursesMinutes.treatment_minutes} 分`],
    [
      t('WaitingCondition.nominated'),
      t(isNominated ? 'WaitingCondition.isNominated' : 'WaitingCondition.isNotNominated'),
    ],
  ];
}

/** After a cancel waiting: the free times that there are after all, or what is waited for. */
export function NotificationConfirmationScreen({ route }: ScreenProps<WaitingResultParams>) {
  const styles = useStyles(sheet);
  const params = route.params ?? {};
  const { isSpace = false, modify = false, listReservableTimesTmp = [] } = params;
  const result = useWaitingResult(params);
  const { condition, isSet, isLoading } = result;
  useClock();
  const slots = withPassed(listReservableTimesTmp, condition.targetDate);
  const searchedMinutes = condition.coursesMinutes.treatment_minutes;
  const twilio = String(params.shopInfoDetail?.twilio_number ?? '');

  const heading = isSpace
    ? t('WaitingCondition.canBook')
    : isSet
      ? t('SpecialWarning.txtCompleteSettingWaitBooking')
      : t('SpecialWarning.header_notification_settings');
  return (
    <View style={styles.screen}>
      <NavBar
        title={isSpace ? undefined : t('SpecialWarning.notification_settings')}
        hideBackButton={!isSpace}
        // Back from a request that is set would lead to where it is set again.
        customBackAction={isSet ? result.leave : undefined}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.heading}>
          {heading}
        </Text>
        {(isSpace || isSet) && (
          <View style={styles.box}>
            <Text style={styles.notDone}>{t('SpecialWarning.txtBookingNotDone')}</Text>
            <Text style={styles.text}>
              {t(isSpace ? 'WaitingCondition.canBookHint' : 'SpecialWarning.txtNoteBookingNotDone')}
            </Text>
          </View>
        )}
        {isTrue(twilio) && twilio.startsWith(OWN_NUMBERS) && slots.length === 0 && (
          <View style={styles.box}>
            <Text style={styles.text}>
              {t('WaitingCondition.contact', { shop: condition.shopName, phone: twilio })}
            </Text>
          </View>
        )}
        {isSpace ? (
          <>
            <Text style={styles.title}>{t('SpecialWarning.reservable_time_title')}</Text>
            <ScrollView
              horizontal
              showsHorizontalScrollIndicator={false}
              contentContainerStyle={styles.slots}
            >
              {slots.map((slot, index) => (
                <TimeButton
                  key={`${slot.time}${index}`}
                  slot={{ ...slot, treatment_minutes: slotMinutes(slot, searchedMinutes) }}
                  eventName={AnalyticsName.ShopDetailAction.TopScreen.SlotTime}
                  onPress={result.choose}
                />
              ))}
            </ScrollView>
          </>
        ) : (
          rowsOf(condition).map(([label, value]) => (
            <View key={label} style={styles.row}>
              <Text style={styles.label}>{label}</Text>
              <Text style={styles.value}>{value}</Text>
            </View>
          ))
        )}
      </ScrollView>
      {!isSpace && (
        <View style={styles.footer}>
          <MainButton label="OK" disable={!isSet && !modify} onPress={result.leave} />
        </View>
      )}
      {isLoading && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { paddingHorizontal: 16, paddingVertical: 20 },
  heading: {
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: Colors.persimmon,
    fontSize: font.title,
    fontWeight: 'bold',
  },
  box: {
    gap: 6,
    marginTop: 14,
    padding: 14,
    borderRadius: radius.card,
    backgroundColor: createDynamicValue('#FFF7F2', '#33201A'),
  },
  notDone: { fontSize: font.body, fontWeight: 'bold', color: accentText },
  text: { fontSize: font.small, lineHeight: textSize(21) },
  title: { marginTop: 20, fontSize: font.heading, fontWeight: 'bold' },
  slots: { gap: 10, paddingVertical: 12 },
  row: {
    flexDirection: 'row',
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  label: { width: 88, fontSize: font.small, lineHeight: 22, color: quietText },
  value: { flex: 1, fontSize: font.body, lineHeight: textSize(22), fontWeight: 'bold' },
  footer: { padding: 16 },
});
