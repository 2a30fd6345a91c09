import { showConfirmDuplicateBooking } from '@/data/util/bookingPopups';
import { t } from '@/resources/translator';

/** What the server names when the customer already has a reservation at that time. */
export function duplicateOf(failure: unknown): { data?: unknown; data_duplicate?: string } {
  const detail = (failure as { data?: { ErrorDetail?: unknown } } | null)?.data?.ErrorDetail;
  return typeof detail === 'object' && detail ? detail : {};
}

/** Asks whether to book all the same; the other two answers only close the question. */
export function askAboutDuplicate(reservation: string, goOn: () => void) {
  const book = t('ConfirmBooking.btnCreateReservation');
  showConfirmDuplicateBooking(
    t('ConfirmBooking.titlePopupCheckDuplicate'),
    t('ConfirmBooking.titlePopupDuplicate1'),
    reservation,
    book,
    t('ConfirmBooking.btnUpdateReservation'),
    t('ConfirmBooking.btnGoBack'),
    false,
    false,
    false,
    (button) => {
      if (button === book) goOn();
    },
  );
}
