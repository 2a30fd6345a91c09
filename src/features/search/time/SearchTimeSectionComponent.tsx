import dayjs from 'dayjs';
import { useRef } from 'react';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { generateDayString } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { useClock } from '@/data/util/useClock';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Dimens, scale, textSize } from '@/resources/metrics';
import { SCREEN_GO_TO_SEARCH } from '@/resources/searchDefaults';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, page, radius } from '@/ui/look';
import { Icon, type IconName, type SheetHandle, Text, Touchable } from '@/ui/UiKit';

import { SearchByTimeComponent } from './SearchByTimeComponent';

type Place = (typeof SCREEN_GO_TO_SEARCH)[keyof typeof SCREEN_GO_TO_SEARCH];

const events: Partial<Record<Place, string>> = {
  [SCREEN_GO_TO_SEARCH.CUSTOM_TAB_BAR]: AnalyticsName.onFocusOptionSearch.SearchTime,
  [SCREEN_GO_TO_SEARCH.TAB_SEARCH]: AnalyticsName.onFocusOptionSearch.SearchOption,
};

/** The conditions of the search in short; a press opens the sheet that changes them. */
export function SearchTimeSectionComponent({ screen }: { screen: Place }) {
  const styles = useStyles(sheet);
  const modal = useRef<SheetHandle>(null);
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  const isCard = screen === SCREEN_GO_TO_SEARCH.CUSTOM_TAB_BAR;
  return (
    <>
      <Touchable
        onPress={() => modal.current?.open()}
        eventName={events[screen]}
        eventParam={{ customer_id }}
        style={isCard ? styles.card : styles.pill}
      >
        {isCard ? <Card /> : <Pill />}
      </Touchable>
      <SearchByTimeComponent modalRef={modal} />
    </>
  );
}

function Pill() {
  const styles = useStyles(sheet);
  // Today is yesterday after six o'clock.
  useClock();
  const search = useAppSelector(({ stack }) => stack.paramsLoadHome);
  const day = generateDayString(search.target_date, search.reservation_start_time);
  const minutes = `${search.treatment_minutes}${t('ChoosePerson.minutes')}`;
  return (
    <>
      <Icon name="person" size={scale(16)} color={Colors.persimmon} />
      <Text numberOfLines={1} style={styles.pillText}>
        {`${search.number_of_customers} • ${day} • ${minutes}`}
      </Text>
    </>
  );
}

function Card() {
  const styles = useStyles(sheet);
  const search = useAppSelector(({ stack }) => stack.paramsLoadHome);
  const date = dayjs(search.target_date).format('YYYY/M/DD');
  return (
    <>
      <View style={styles.head}>
        <Icon name="search" size={13} color={Colors.white} weight={2.5} />
        <Text numberOfLines={1} style={styles.headText}>
          {t('customSearchTop.searchCriteria')}
        </Text>
        <View style={styles.change}>
          <Icon name="plus" size={10} color={Colors.persimmon} weight={3.5} />
          <Text style={styles.changeText}>{t('customSearchTop.changSearch')}</Text>
        </View>
      </View>
      <View style={styles.values}>
        <Value icon="calendar" text={`${date} ${search.reservation_start_time}`} />
        <Value icon="clock" text={`${search.treatment_minutes}${t('ChoosePerson.minutes')}`} />
        <Value icon="person" text={`${search.number_of_customers}名`} />
      </View>
    </>
  );
}

const HAS_ROOM = Dimens.screenWidth >= 360;

function Value({ icon, text }: { icon: IconName; text: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.value}>
      {HAS_ROOM && <Icon name={icon} size={13} color={Colors.persimmon} />}
      <Text numberOfLines={1} style={styles.valueText}>
        {text}
      </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  pill: {
    minHeight: scale(36),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.cloudGray, Colors.shuttleGray),
    borderRadius: scale(18),
    backgroundColor: page,
  },
  pillText: { flexShrink: 1, fontSize: textSize(13) },
  // Stands beside the place in the strip of the home.
  card: {
    flex: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.persimmon,
    borderRadius: radius.field,
    backgroundColor: page,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 26,
    paddingHorizontal: 8,
    backgroundColor: Colors.persimmon,
  },
  headText: { flex: 1, fontSize: textSize(12), fontWeight: 'bold', color: Colors.white },
  change: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 7,
    borderRadius: 9,
    backgroundColor: Colors.white,
  },
  changeText: {
    fontSize: textSize(12),
    lineHeight: textSize(18),
    fontWeight: 'bold',
    color: accentText,
  },
  values: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
  },
  value: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  valueText: { fontSize: textSize(12) },
});
