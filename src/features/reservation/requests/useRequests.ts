import { useState } from 'react';
import { Keyboard } from 'react-native';

import { accountFields, changeReservation } from '@/data/booking/reservationUpdate';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import type { Reservation } from '@/features/reservation/detail/reservation.rules';
import type { LoadedReservation } from '@/features/reservation/detail/useReservation';
import { showSystemAlert } from '@/platform/systemAlert';

const USUAL_STRENGTH = 'NORMAL';

/** What the customer asks of the shop; each change is saved into the reservation at once. */
export function useRequests({ first }: Reservation, { load, refresh }: LoadedReservation) {
  const { send } = useSendingLock();
  const saved = first.message_to_shop ?? '';
  const strength = first.strength_of_pressure || USUAL_STRENGTH;

  // What was typed stays until the shop has another message.
  const over = `${first.reservation_id} ${saved}`;
  const [typed, setTyped] = useState({ over, text: saved });
  const message = typed.over === over ? typed.text : saved;

  const save = async (comment: string, chosen?: string) => {
    try {
      const updated = await changeReservation(first.reservation_id ?? '', {
        person: (person, index) => ({
          // A strength is chosen for everybody; otherwise companions keep theirs.
          ...((chosen || index === 0) && { strength_of_pressure: chosen ?? strength }),
          ...accountFields(person),
        }),
        body: () => ({ comment }),
      });
      // The page may know more of what is booked than the record that was changed.
      if (updated) void refresh();
    } catch (failure) {
      tellFailure(failure, showSystemAlert);
    }
  };

  const begin = (...change: Parameters<typeof save>): void => {
    Keyboard.dismiss();
    void send(() => load(() => save(...change)));
  };

  return {
    strength,
    message,
    isUnchanged: message === saved,
    setMessage: (text: string) => setTyped({ over, text }),
    saveMessage: () => begin(message),
    saveStrength: (chosen: string) => begin(saved, chosen),
    /** What the customer has set in the account goes with every change. */
    saveSettings: () => begin(saved),
  };
}
