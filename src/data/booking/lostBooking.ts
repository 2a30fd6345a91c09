import { openCompletedBooking } from '@/data/destinations';
import { doneAfterAll } from '@/data/requests/sendOnce';
import { showNotice } from '@/data/util/popups';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

/**
 * Shows a booking whose answer was lost, and which has been made after all, to whoever is about to book in its
 * place. Tells whether there is one.
 */
export async function showLostBooking(about?: string): Promise<boolean> {
  const made = await doneAfterAll<{ id: Id }>('booking', about);
  if (!made) return false;
  // Who wants another one as well finds what they have chosen.
  openCompletedBooking(made.id, { goBack: true });
  showNotice(null, t('ConfirmBooking.wasBooked'));
  return true;
}
