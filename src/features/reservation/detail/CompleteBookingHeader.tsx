import type { Animated } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { Flag } from '@/types/base';

import { leaveToReserveTab } from './leave';
import type { Reservation } from './reservation.rules';
import { onAddCalendar, shareShop } from './sharing';
import { VisitBar } from './VisitBar';

const { btnBack, calendar, share } = AnalyticsName.CompleteReservationScreen;

/** The way on which the screen was opened. */
export interface OpenedFrom {
  /** The list of reservations. */
  goBackHistoryBooking?: Flag;
  /** The next reservation on the home. */
  reservationIncome?: boolean;
  /** A guest's search. */
  goBack?: boolean;
}

interface Props extends OpenedFrom {
  reservation: Reservation | undefined;
  scrollY: Animated.Value;
}

export function CompleteBookingHeader({ reservation, scrollY, ...from }: Props) {
  const { goBackHistoryBooking, reservationIncome, goBack } = from;
  const returns = goBackHistoryBooking || goBack;
  const label = goBackHistoryBooking
    ? t('completeBooking.goToHistory')
    : reservationIncome || goBack
      ? t('MyPage.back')
      : t('ConfirmBooking.complete');
  return (
    <VisitBar
      back={{
        label,
        hasArrow: !!(goBackHistoryBooking || reservationIncome),
        onPress: returns ? NavigationHelper.goBack : leaveToReserveTab,
        eventName: btnBack,
      }}
      title={reservation?.shop.shop_name}
      scrollY={scrollY}
      calendar={{
        onPress: reservation && (() => onAddCalendar(reservation)),
        eventName: calendar,
      }}
      share={{ onPress: reservation && (() => shareShop(reservation.shop)), eventName: share }}
    />
  );
}
