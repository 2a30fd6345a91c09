import { isCancelled } from '@/data/api/request';
import { t } from '@/resources/translator';

import { showError } from './popups';
import { errorText } from './response';

/** Nothing has reached the server, or nothing came back from it. */
export const isConnectionFailure = (failure: unknown): boolean =>
  failure instanceof Error && /^Network Error$|timeout/.test(failure.message);

export const tellNoConnection = (): void => showError('', t('ReservationsPayment.noInternet'));

/** For a failed call that nothing on the screen tells of: the customer would wait for something. */
export function tellFailure(failure: unknown): void {
  // The ended session has an alert of its own.
  if (isCancelled(failure)) return;
  if (isConnectionFailure(failure)) tellNoConnection();
  else showError('', errorText(failure) || t('TopScreen.an_error_has_occurred'));
}
