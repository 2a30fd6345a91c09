import { useState } from 'react';
import { Keyboard } from 'react-native';

import { getState } from '@/data/store/access';
import { selectReservationDetail } from '@/data/store/selectors';
import { tellFailure } from '@/data/util/failure';
import { accountFields, changeReservation } from '@/data/util/reservationUpdate';
import { useSendingLock } from '@/data/util/useSendingLock';
import type { Reservation } from '@/features/reservation/detail/reservation.rules';
import { showSystemAlert } from '@/platform/systemAlert';

const USUAL_STRENGTH = 'NORMAL';

type Load = <T>(action: () => Promise<T>) => Promise<T>;

/** What the customer asks of the shop; each change is saved into the reservation at once. */
export function useRequests(reservation: Reservation | undefined, load: Load) {
  const first = reservation?.first;
  const { send } = useSendingLock();
  const saved = first?.message_to_shop ?? '';
  const strength = first?.strength_of_pressure || USUAL_STRENGTH;

  // When the reservation has been read again, its message takes the place of what was typed.
  const [typed, setTyped] = useState({ over: first, text: saved });
  const message = typed.over === first ? typed.text : saved;

  const save = async (strength_of_pressure: string, comment: string) => {
    try {
      const updated = await changeReservation(first?.reservation_id ?? '', {
        person: (person) => ({
          strength_of_pressure,
          ...accountFields(person),
          if_use_university_option: person.if_use_university_option,
        }),
        body: () => ({ comment }),
      });
      if (!updated) return;
      // A text that wasn't sent stays in the field.
      const over = selectReservationDetail(getState()).reservations?.[0];
      setTyped({ over, text: message });
    } catch (failure) {
      tellFailure(failure, showSystemAlert);
    }
  };

  /** With a strength only that is saved, without one the message. */
  const updateReservation = (chosen?: string): void => {
    Keyboard.dismiss();
    void send(() => load(() => save(chosen ?? strength, chosen === undefined ? message : saved)));
  };

  return {
    strength,
    message,
    isUnchanged: message === saved,
    setMessage: (text: string) => setTyped({ over: first, text }),
    updateReservation,
  };
}
