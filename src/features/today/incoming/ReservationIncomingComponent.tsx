import { useAppSelector } from '@/data/store/hooks';
import { selectShowsNewer } from '@/data/store/selectors';
import { Reveal } from '@/ui/Reveal';

import { ItemReservationCompact } from './ItemReservationCompact';
import { ItemReservationPanel } from './ItemReservationPanel';
import { useIncoming } from './useIncoming';

/** The customer's next visit, at the head of the home. */
export function ReservationIncomingComponent({ gap = 0 }: { gap?: number }) {
  const { reservation, ...visit } = useIncoming();
  const isNewHome = useAppSelector(selectShowsNewer);
  if (!reservation) return null;
  const Layout = isNewHome ? ItemReservationPanel : ItemReservationCompact;
  return (
    <Reveal gap={gap}>
      <Layout reservation={reservation} {...visit} />
    </Reveal>
  );
}
