import { ScrollView, View } from 'react-native';

import { useShopFacts } from '@/data/shops/useShopFacts';
import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { Spinner } from '@/ui/Spinner';
import { EmptyState, LoadState, Retry, NavBar, Text } from '@/ui/UiKit';
import { useParamsKey } from '@/ui/useParamsKey';

import { ConditionsForm } from './ConditionsForm';
import { DateBlock } from './DateBlock';
import { offerWaitingAt } from './offerWaitingAt';
import { SlotGrid } from './SlotGrid';
import { hasFreeTime } from './slots.rules';
import { useChosenTime } from './useChosenTime';
import { useDayCalendar, type CalendarParams, type DayCalendar } from './useDayCalendar';

const EVENTS = AnalyticsName.CalendarScreenV2;

export function CalendarScreenV2({ route: { params } }: ScreenProps) {
  return <CalendarOfShop key={useParamsKey(params)} params={params ?? {}} />;
}

const nameOnly = ['shop_name'] as const;

/** Everything is asked for with the shop's id, which not every screen knows. */
function CalendarOfShop({ params }: { params: Partial<CalendarParams> }) {
  const { shop, status, reload } = useShopFacts(params.dataShop, params.dataUpdate ? [] : nameOnly);
  if (shop.id || status === 'ready') {
    return <Calendar params={{ ...params, dataShop: shop }} />;
  }
  return (
    <>
      <NavBar title={shop.shop_name} />
      <LoadState status={status} onRetry={reload} />
    </>
  );
}

/** The day calendar of a shop: conditions above, the day's start times below. */
function Calendar({ params }: { params: Partial<CalendarParams> }) {
  const styles = useStyles(sheet);
  const calendar = useDayCalendar(params);
  const { isModifying, shop } = calendar;

  return (
    <View style={styles.screen}>
      <NavBar
        title={shop.shop_name || params.dataUpdate?.shop_name}
        eventName={isModifying ? EVENTS.reserve_change_back : EVENTS.reserve_specified_back}
        eventParam={{ shop_id: shop.id }}
      />
      <ScrollView stickyHeaderIndices={[1]} contentContainerStyle={styles.page}>
        <ConditionsForm calendar={calendar} />
        <DateBlock calendar={calendar} />
        <Times calendar={calendar} params={params} />
      </ScrollView>
    </View>
  );
}

interface TimesProps {
  calendar: DayCalendar;
  params: Partial<CalendarParams>;
}

/** The start times, or why there are none. Those of other conditions can't be pressed. */
function Times({ calendar, params }: TimesProps) {
  const styles = useStyles(sheet);
  const choose = useChosenTime(calendar, params);
  const { rows, state, isNamed, cellAt } = calendar;

  const press = (hour: number, quarter: number) => {
    const cell = cellAt(hour, quarter);
    if (!cell?.point || cell.kind === 'blank') return;
    if (cell.kind === 'waiting') offerWaitingAt(calendar, cell.point);
    else choose(cell.point);
  };

  if (state === 'failed') return <LoadState status="error" onRetry={calendar.reload} />;
  if (state === 'choose') {
    const hint = t('DayCalendar.chooseMinutesHint');
    // An offer is for its own length.
    if (calendar.minutes.options?.length === 0) return <EmptyState title={hint} />;
    return <EmptyState title={t('DayCalendar.chooseMinutes')} description={hint} />;
  }
  if (state === 'loading' && rows.length === 0) {
    return <LoadState status="loading" onRetry={calendar.reload} />;
  }

  const isOld = state === 'loading';
  return (
    <View>
      {calendar.isOutdated && <Retry onPress={calendar.reload} style={styles.outdated} />}
      {!isOld && !hasFreeTime(rows) && (
        <View style={styles.notice}>
          <Text style={styles.title}>{t('DayCalendar.full')}</Text>
          {/* Of an offer neither day nor therapist can be changed. */}
          {!calendar.isOffer && <Text style={styles.hint}>{t('DayCalendar.fullHint')}</Text>}
        </View>
      )}
      <View aria-busy={isOld} aria-hidden={isOld} style={isOld && styles.old}>
        <SlotGrid rows={rows} isNamed={isNamed} onPress={press} />
      </View>
      {isOld && (
        <Spinner
          accessibilityLabel={t('DayCalendar.loading')}
          size="large"
          color={Colors.persimmon}
          style={styles.spinner}
        />
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  page: { paddingBottom: 32 },
  old: { opacity: 0.3, pointerEvents: 'none' },
  spinner: { position: 'absolute', top: 72, left: 0, right: 0 },
  outdated: { paddingTop: 8, paddingHorizontal: 16 },
  notice: {
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 14,
    backgroundColor: createDynamicValue(Colors.seaShell, '#33201A'),
  },
  title: { fontSize: textSize(15), fontWeight: 'bold' },
  hint: { fontSize: textSize(13), color: createDynamicValue(Colors.gray44, Colors.nobelGrey) },
});
