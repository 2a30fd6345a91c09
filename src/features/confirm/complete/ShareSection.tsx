import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import { MainButton } from '@/ui/UiKit';

import type { Reservation } from './reservation.rules';
import { Section } from './sections';
import { shareShop } from './sharing';

/** Tells friends where one is going. */
export function ShareSection({ reservation }: { reservation: Reservation | undefined }) {
  return (
    <Section of="section_2">
      <MainButton
        label={t('completeBooking.share_your_reservations')}
        disable={!reservation}
        onPress={() => reservation && shareShop(reservation.shop)}
        eventName={AnalyticsName.CompleteReservationScreen.shareTwo}
      />
    </Section>
  );
}
