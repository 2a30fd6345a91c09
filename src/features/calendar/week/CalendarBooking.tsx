import { memo } from 'react';
import { View } from 'react-native';

import { feeOf, isSameChoice } from '@/data/booking/nomination';
import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { PROMOTED_MINUTES } from '@/resources/constants/booking';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { NominationChoice } from '@/types/therapist';
import { CalendarPromoBanner } from '@/ui/CalendarPromoBanner';
import { ChipRow } from '@/ui/ChipRow';
import { page } from '@/ui/look';
import { LoadState, NavBar } from '@/ui/UiKit';
import { useParamsKey } from '@/ui/useParamsKey';

import { ConditionBar } from './ConditionBar';
import { withShop, type WeekCalendarParams } from './params';
import { useWeekBooking, type WeekBooking } from './useWeekBooking';
import { WeekGrid } from './WeekGrid';

/** Free half hours, week by week, from which a booking starts. */
export function CalendarBooking({ route: { params } }: ScreenProps<WeekCalendarParams>) {
  return <Calendar key={useParamsKey(params)} params={withShop(params ?? {})} />;
}

function Calendar({ params }: { params: Partial<WeekCalendarParams> }) {
  const styles = useStyles(sheet);
  const { flagShowListShop = false, tpDefault, dataDetail } = params;
  const booking = useWeekBooking(params);
  const { search, grid, place, nominations } = booking;
  const bannerUrl = search.treatment_minutes <= PROMOTED_MINUTES ? grid.bannerUrl : undefined;

  return (
    <View style={styles.screen}>
      <NavBar
        title={flagShowListShop ? tpDefault?.therapist_name : place.shop?.record?.shop_name}
        customBackAction={booking.leave}
      />
      <ConditionBar
        search={search}
        change={booking.change}
        isForOne={booking.isForOne}
        brand={dataDetail?.brand}
        shopId={place.shop?.id}
        showChoosePerson={params.showChoosePerson}
      />
      {!!bannerUrl && <CalendarPromoBanner bannerUrl={bannerUrl} onPress={booking.promote} />}
      {flagShowListShop ? (
        <Shops booking={booking} />
      ) : (
        // Where the server hides the therapists there is nothing to choose.
        !nominations.isHidden && (
          <Nominations
            list={nominations.list}
            chosen={nominations.nomination}
            persons={booking.persons}
            onChoose={booking.choose}
          />
        )
      )}
      {booking.hasFailed ? (
        <LoadState status="error" onRetry={booking.reload} />
      ) : (
        <WeekGrid shown={booking.shown} grid={grid} onPress={booking.openTimes} />
      )}
    </View>
  );
}

const labelOf = (entry: NominationChoice) => {
  const fee = feeOf(entry);
  return `${entry.therapist_name ?? ''}${fee ? `(${fee}円)` : ''}`;
};

interface NominationsProps {
  list: readonly NominationChoice[] | undefined;
  chosen: NominationChoice | undefined;
  persons: number;
  onChoose: (entry: NominationChoice) => void;
}

const Nominations = memo(function Nominations({
  list,
  chosen,
  persons,
  onChoose,
}: NominationsProps) {
  if (!list) return null;
  return (
    <ChipRow
      title={t('WeekCalendar.nomination')}
      chips={list.map((entry) => ({
        key: `${entry.therapist_type}${entry.therapist_id ?? ''}`,
        label: labelOf(entry),
        isChosen: !!chosen && isSameChoice(entry, chosen),
        disabled: persons > 1 && entry.therapist_type !== 'NONE',
        eventName: AnalyticsName.ShopDetailCalendar.calendarNomination,
        onPress: () => onChoose(entry),
      }))}
    />
  );
});

function Shops({ booking: { place } }: { booking: WeekBooking }) {
  if (!place.shops?.length) return null;
  return (
    <ChipRow
      title={t('WeekCalendar.shops')}
      chips={place.shops.map((shop) => ({
        key: String(shop.shop_no),
        label: shop.shop_name ?? '',
        isChosen: shop === place.chosen,
        onPress: () => place.choose(shop.shop_id),
      }))}
    />
  );
}

const sheet = createDynamicStyle({ screen: { flex: 1, backgroundColor: page } });
