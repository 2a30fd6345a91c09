import { dispatch, getState } from '@/data/access';
import { ports, register } from '@/data/ports';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { updateChatListAction } from '@/data/store/actions/chat';
import { clearAllDataStack } from '@/data/store/actions/stack';
import { getCustomerID } from '@/data/util/customer';
import { dismissPopup, showAlert, showNotifyMessage } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { PlaceName } from '@/navigation/routeNames';
import type { LoginAction } from '@/resources/constants/links';
import { t } from '@/resources/translator';

import { leaveDevice } from './deviceRemoval';
import { clearAllMessageChatError } from './unsentMessages';

const LINKS_IGNORED_FOR = 2000;
const HOME_OPENS_AFTER = 50;

/** Leaves nothing of the customer on the phone. */
export function forgetCustomer(): void {
  void clearAllMessageChatError();
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateChatListAction([]));

  RuntimeFlags.flagHiddenPopupCms = false;
  RuntimeFlags.isBackFromCheckInToTop = false;
  RuntimeFlags.onPressLogout = true;
  setTimeout(() => {
    RuntimeFlags.onPressLogout = false;
  }, LINKS_IGNORED_FOR);
}

/** Signs the customer out here at once; the server hears of it on the side. */
export function onPressLogout(): void {
  // Reads the customer from the store, so it has to start before the customer is cleared.
  void leaveDevice();
  forgetCustomer();

  setTimeout(() => {
    NavigationHelper.reset();
    dispatch(updateIndexBottom('TopScreen'));
  }, HOME_OPENS_AFTER);
}

/** Opens a screen for signed-in customers; others sign in first and are taken there afterwards. */
export function navigateWithAuthGuard(
  route: PlaceName,
  params: object | undefined,
  loginAction: LoginAction,
): void {
  if (getCustomerID(getState().auth)) NavigationHelper.navigate(route, { ...params });
  else NavigationHelper.navigate('LoginScreen', { loginAction, redirectScreenParams: params });
}

/** Number of the popup that tells of the ended session. */
let alert: number | undefined;
const isAlertShown = () => alert !== undefined && alert === ports.popup?.shown();

/**
 * For whoever follows a link or a message: what the popup asks belongs to the screen that is left.
 * That the session has ended still has to be told.
 */
export function leavePopup(): void {
  if (!isAlertShown()) dismissPopup();
}

/** For the same: a payment in its middle goes on. The customer may follow what it was later. */
export function isKeptByPayment(): boolean {
  if (RuntimeFlags.isOnPaymentPage) {
    showNotifyMessage(t('PaymentPage.isOpen'), t('PaymentPage.followLater'));
  }
  return RuntimeFlags.isOnPaymentPage;
}

/** For the request wrapper: the server no longer knows the customer's token. */
function showSessionExpired(): void {
  // A load under way meets the ended session again and again: the button must stay under the finger.
  if (isAlertShown()) return;
  // The last refusals may come after its press.
  if (RuntimeFlags.onPressLogout) return;
  showAlert({
    title: t('ConfirmBooking.titlePopupForceLogout'),
    message: t('ConfirmBooking.messagePopupForceLogout'),
    callback: onPressLogout,
    dismissFromBackground: false,
    showErrorIcon: true,
    // The phone's back key ends the session like the button.
    onClose: onPressLogout,
    showClose: false,
  });
  alert = ports.popup?.shown();
}

register({ sessionExpired: showSessionExpired });
