import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { MainButton, NavBar, Text } from '@/ui/UiKit';
import { useParamsKey } from '@/ui/useParamsKey';
import { useReveal } from '@/ui/useReveal';

import {
  ConditionDivider,
  ConditionSectionTitle,
  NumberOfCustomersChips,
  TreatmentMinutesChips,
} from './ConditionChips';
import type { BookingTodayParams } from './earliest.rules';
import { EarliestTimeHeader } from './EarliestTimeHeader';
import { NominationRows } from './NominationRows';
import { useBookingToday } from './useBookingToday';

const EVENTS = AnalyticsName.BookingTodayScreen;

/** Opened anew for another shop or therapist. */
export function BookingTodayScreen({ route: { params } }: ScreenProps<BookingTodayParams>) {
  return <BookingTodayForm key={useParamsKey(params)} params={params ?? {}} />;
}

/** Finds the earliest time today at one shop, and leads into the booking. */
function BookingTodayForm({ params }: { params: Partial<BookingTodayParams> }) {
  const styles = useStyles(sheet);
  const today = useBookingToday(params);
  const { conditions, result, shop } = today;
  const { scroll, content, reveal } = useReveal();

  const update = () => {
    // The answer stands at the top.
    scroll.current?.scrollTo({ y: 0, animated: false });
    return today.update();
  };

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('EarliestToday.title')}
        customBackAction={today.leave}
        eventName={EVENTS.reserve_today_back}
      />
      <ScrollView ref={scroll}>
        <View ref={content}>
          {!!shop.record.shop_name && (
            <Text numberOfLines={1} style={styles.shop}>
              {shop.record.shop_name}
            </Text>
          )}
          <EarliestTimeHeader
            result={result}
            firstReservation={today.firstReservation}
            navigateToConfirmBooking={today.goOn}
            onRetry={update}
          />
          <View style={styles.panel}>
            <ConditionSectionTitle />
            <TreatmentMinutesChips
              chosen={conditions.treatmentMinutes}
              onPress={today.chooseMinutes}
            />
            <ConditionDivider />
            <NumberOfCustomersChips
              chosen={conditions.numberOfCustomers}
              onPress={today.choosePersons}
            />
            <ConditionDivider />
            <NominationRows
              conditions={conditions}
              offer={today.offer}
              openCard={today.openCard}
              handleTherapistSelect={today.chooseTherapist}
              onOpen={reveal}
              onRetry={today.reloadTherapists}
            />
            <MainButton
              label={t('EarliestToday.update')}
              disable={result.isUpdateDisabled}
              onPress={update}
              eventName={EVENTS.reserve_today_update}
              style={styles.update}
            />
          </View>
        </View>
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  shop: { marginTop: 14, paddingHorizontal: 16, textAlign: 'center', fontSize: textSize(15) },
  panel: {
    gap: 14,
    padding: 16,
    borderTopWidth: 1,
    borderTopColor: createDynamicValue(Colors.greyBorder, Colors.midGray),
  },
  update: { marginTop: 2 },
});
