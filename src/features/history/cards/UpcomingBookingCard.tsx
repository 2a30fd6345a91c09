import { memo } from 'react';

import { useClock } from '@/data/util/useClock';
import { isPast, readStart } from '@/features/reservation/detail/reservation.rules';
import { t } from '@/resources/translator';
import type { FutureReservation } from '@/types/reservation';
import { MainButton } from '@/ui/UiKit';

import { openReservation } from '../openReservation';
import { cardStart, plannedMinutes, wishedFaces, wishedNames } from './cards.rules';
import { VisitCard } from './VisitCard';

/** A reservation, and the way into changing or cancelling it, which nobody can once it has begun. */
export const UpcomingBookingCard = memo(function UpcomingBookingCard({
  item,
}: {
  item: FutureReservation;
}) {
  useClock();
  const hasBegun = isPast(readStart(item.start_datetime));
  const label = t(hasBegun ? 'HistoryCard.details' : 'HistoryCard.change');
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
        label={label}
        accessibilityLabel={`${item.shop_name} ${label}`}
        onPress={() => openReservation(item)}
      />
    </VisitCard>
  );
});
