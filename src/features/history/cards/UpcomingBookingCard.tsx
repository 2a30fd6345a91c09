import { memo } from 'react';

import { t } from '@/resources/translator';
import type { FutureReservation } from '@/types/reservation';
import { MainButton } from '@/ui/Button';

import { openReservation } from '../openReservation';
import { cardStart, plannedMinutes, wishedFaces, wishedNames } from './cards.rules';
import { VisitCard } from './VisitCard';

/** A reservation, and the way into changing or cancelling it. */
export const UpcomingBookingCard = memo(function UpcomingBookingCard({
  item,
}: {
  item: FutureReservation;
}) {
  return (
    <VisitCard
      shop={item}
      code={t('HistoryCard.code', { code: item.reservation_code })}
      start={cardStart(item.start_datetime)}
      persons={item.number_of_customers}
      minutes={plannedMinutes(item)}
      nominations={wishedNames(item)}
      faces={wishedFaces(item)}
    >
      <MainButton
        label={t('HistoryCard.change')}
        accessibilityLabel={`${item.shop_name} ${t('HistoryCard.change')}`}
        onPress={() => openReservation(item)}
      />
    </VisitCard>
  );
});
