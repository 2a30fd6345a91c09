import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { getSortDayJP } from '@/data/util/businessTime';
import { WeekGrid } from '@/features/calendar/week/WeekGrid';
import { ModalSelectTherapists } from '@/features/therapist/picker/ModalSelectTherapists';
import { OPTION_UPDATE_CALENDAR } from '@/resources/analyticsName';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { ChipRow } from '@/ui/ChipRow';
import { card, font, page, quietText } from '@/ui/look';
import { Retry, NavBar, Text } from '@/ui/UiKit';

import type { Change } from '../change/change.rules';
import {
  useCalendarChange,
  type CalendarChange,
  type CalendarChangeParams,
} from './useCalendarChange';

const EVENTS = OPTION_UPDATE_CALENDAR;
/** There the week would have room for a row or two: it gets a page of its own below the rest. */
const IS_SHORT = Dimens.screenHeight < 700;
const nothing = { reservations: [] as Change['reservations'] } as Change;

/** Changes a reservation from the free half hours of a week. */
export function UpdateBookingFromCalendar({ route }: ScreenProps<CalendarChangeParams>) {
  const styles = useStyles(sheet);
  const { dataModify = nothing, title, ...params } = route.params ?? {};
  const change = useCalendarChange(dataModify, params);
  const { courses, minutes, nominations, changeLength } = change;
  const head = (
    <>
      <Reserved change={change} />
      {!!courses && (
        <ChipRow
          title={t('CalendarChange.lengths')}
          chips={courses.map(({ treatment_minutes: length }) => ({
            key: String(length),
            label: `${length}${t('ChoosePerson.minutes')}`,
            isChosen: Number(length) === minutes,
            eventName: EVENTS.Res_change_minutes + length,
            onPress: () => void changeLength(Number(length)),
          }))}
        />
      )}
      {!nominations.isHidden && (
        <ChipRow
          title={t('WeekCalendar.nomination')}
          chips={[
            {
              key: 'off',
              label: t('CalendarChange.nobody'),
              isChosen: !nominations.isOn,
              eventName: EVENTS.Res_change_nominate_no,
              onPress: nominations.turnOff,
            },
            {
              key: 'on',
              label: t('modifyBooking.nominated'),
              isChosen: nominations.isOn,
              onPress: nominations.turnOn,
            },
          ]}
        />
      )}
      {nominations.hasFailed && <Retry onPress={nominations.reload} style={styles.retry} />}
    </>
  );
  const week = <WeekGrid shown={change.week} grid={change.grid} onPress={change.openTimes} />;
  return (
    <View style={styles.screen}>
      <NavBar title={title} eventName={EVENTS.Res_change_return} />
      {IS_SHORT ? (
        <ScrollView>
          {head}
          <View style={styles.page}>{week}</View>
        </ScrollView>
      ) : (
        <>
          {head}
          {week}
        </>
      )}
      <ModalSelectTherapists {...change.picker} isChange />
    </View>
  );
}

/** The reservation as it stands. */
function Reserved({ change: { shop, shown, first } }: { change: CalendarChange }) {
  const styles = useStyles(sheet);
  const { target_date: date = '', reservation_start_time: time = '' } = shown;
  const code = String(first?.reservation_code ?? '');
  return (
    <View style={styles.reserved}>
      <Text style={styles.caption}>{t('CalendarChange.reserved')}</Text>
      <Text style={styles.shop}>
        {t('CalendarChange.shop', { name: shop.shop_name ?? '', code })}
      </Text>
      <Text style={styles.fact}>
        {`${date.replaceAll('-', '/')}(${getSortDayJP(date)})  ${time}~`}
      </Text>
      <Text style={styles.fact}>
        {[
          `${shown.treatment_minutes ?? ''}${t('ChoosePerson.minutes')}`,
          t('modifyBooking.persons', { value: shown.number_of_customers ?? '' }),
          shown.therapist_name,
        ].join('  ')}
      </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  reserved: { ...card, marginTop: 10, paddingHorizontal: 14, paddingVertical: 8, gap: 2 },
  caption: { fontSize: font.note, color: quietText },
  shop: { fontSize: font.body, fontWeight: 'bold' },
  fact: { fontSize: font.small },
  page: { height: Dimens.screenHeight - Dimens.navBarHeight },
  retry: { marginHorizontal: 16 },
});
