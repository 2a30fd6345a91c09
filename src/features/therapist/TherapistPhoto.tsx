import { hasCard } from '@/data/util/nomination';
import { t } from '@/resources/translator';
import type { ShopId, ShopNo } from '@/types/base';
import type { ShownTherapist } from '@/types/therapist';
import { Touchable } from '@/ui/Touchable';

import { showTherapistCard } from './card/ModalInfoTherapist';
import { Portrait } from './Portrait';

interface Props {
  therapist: ShownTherapist;
  shopId: ShopId | undefined;
  shopNo: ShopNo | undefined;
  size: number;
  /** Reported when the card opens. */
  eventName?: string;
  /** The card books in this way instead of its own. */
  openCalendar?: () => void;
}

/** The picture opens the therapist's card, if there is one. */
export function TherapistPhoto({ therapist, size, eventName, ...card }: Props) {
  const { therapist_id, therapist_name: name, therapist_image, gender } = therapist;
  const isOpen = hasCard(therapist);
  const picture = <Portrait image={therapist_image} gender={gender} size={size} hasCard={isOpen} />;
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
