import { hasCard } from '@/data/booking/nomination';
import { t } from '@/resources/translator';
import type { ShopId, ShopNo } from '@/types/base';
import type { ShownTherapist } from '@/types/therapist';
import { Touchable } from '@/ui/UiKit';

import { showTherapistCard } from './card/ModalInfoTherapist';
import { Portrait } from './Portrait';

interface Props {
  therapist: ShownTherapist;
  shopId: ShopId | undefined;
  shopNo: ShopNo | undefined;
  size: number;
  unknown?: 'neutral' | 'empty';
  /** Reported when the card opens. */
  eventName?: string;
  /** The card books in this way instead of its own. */
  openCalendar?: () => void;
  /** Reported with a booking that comes of the card. */
  bookingSource?: string;
}

/** The picture opens the therapist's card, if there is one. */
export function TherapistPhoto({ therapist, size, unknown, eventName, ...card }: Props) {
  const { therapist_id, therapist_name: name, therapist_image, gender } = therapist;
  const isOpen = hasCard(therapist);
  const look = { size, unknown, hasCard: isOpen };
  const picture = <Portrait image={therapist_image} gender={gender} {...look} />;
  if (!isOpen) return picture;
  return (
    <Touchable
      accessibilityLabel={t('Therapist.openCard', { name })}
      onPress={() => showTherapistCard({ therapistId: therapist_id, ...card })}
      eventName={eventName}
      eventParam={{ therapist_id }}
    >
      {picture}
    </Touchable>
  );
}
