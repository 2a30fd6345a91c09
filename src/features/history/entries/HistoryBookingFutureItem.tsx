import { memo } from 'react';

import { getTotalTreatmentMinute } from '@/data/booking/courses';
import { t } from '@/resources/translator';
import type { FutureReservation } from '@/types/reservation';

import { openReservation } from '../openReservation';
import { visitText } from '../order.rules';
import { Entry } from './Entry';

export const HistoryBookingFutureItem = memo(function HistoryBookingFutureItem({
  item,
}: {
  item: FutureReservation;
}) {
  return (
    <Entry
      shopName={item.shop_name}
      state={t('HistoryBooking.confirmBooking')}
      persons={item.number_of_customers}
      start={visitText(item.start_datetime, 'YYYY年M月DD日')}
      minutes={getTotalTreatmentMinute(item.reservation_products)}
      nomination={item.nomitation_type}
      onPress={() => openReservation(item)}
    />
  );
});
