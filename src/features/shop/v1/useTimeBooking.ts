import { getState } from '@/data/access';
import { getListTherapistAvaiable } from '@/data/api/therapists';
import { continueBooking } from '@/data/booking/bookingParams';
import { showModifyBookingModal } from '@/data/booking/bookingPopups';
import { isChosenByEach } from '@/data/booking/nomination';
import { readOtherReservation } from '@/data/booking/otherReservation';
import type { Slot } from '@/data/booking/slots';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { withOverlay } from '@/data/util/overlay';
import { showAlert } from '@/data/util/popups';
import { fieldsOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { BookingParams } from '@/types/bookingRequest';

import { bookingOf, therapistQuery, type ShopFacts } from '../booking/handOff.rules';

/** Books a free time of the shop's page. */
export function useTimeBooking(facts: ShopFacts) {
  const { send } = useSendingLock();
  const { condition } = facts;

  const once = (action: () => Promise<unknown>) =>
    send(() => withOverlay(() => action().catch(tellFailure)));

  const chooseForEach = async (data: BookingParams, cell: Slot) => {
    const query = therapistQuery(facts, cell);
    const therapists = await unlessLeft(fieldsOf(getListTherapistAvaiable(query)));
    if (!therapists) return;
    if (!therapists.nomination_list?.length) {
      showAlert({ message: t('GroupNomination.empty') });
      return;
    }
    NavigationHelper.navigate('MultipleTherapistScreen', {
      data: { ...data, query },
      data_therapist: therapists,
    });
  };

  return (cell: Slot) =>
    once(async () => {
      const booking = bookingOf(facts, getState().auth, cell);
      const isByEach = isChosenByEach(condition);
      const date = condition.targetDate.targetDateEN;
      const other = await readOtherReservation(cell.time, date);
      if (other === undefined) return;
      if (other) {
        const goOn = () => void once(() => chooseForEach(booking, cell));
        showModifyBookingModal(other.message, booking, null, isByEach ? goOn : null);
      } else if (isByEach) await chooseForEach(booking, cell);
      else continueBooking(booking);
    });
}
