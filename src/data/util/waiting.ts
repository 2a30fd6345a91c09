import { getState } from '@/data/store/access';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openSettings } from '@/platform/links';
import { askForNotifications } from '@/platform/localNotifications';
import type { LoginAction } from '@/resources/constants/links';
import { t } from '@/resources/translator';

import { sameId } from './compare';
import { getAccessToken } from './customer';
import { askFirst } from './popups';

/** A question that a tap beside it doesn't answer. */
export const askFully = (title: string, message: string, onAgree: () => unknown) =>
  askFirst(
    { title, message, no: t('SpecialWarning.cancel'), yes: 'OK', mustAnswer: true },
    onAgree,
  );

export type WaitingRoute = 'NotificationSettingScreen' | 'NotificationConfirmationScreen';

/** The screens of a cancel waiting are for members: others sign in on the way. */
export const openSigned = (route: WaitingRoute, shop_detail: object, loginAction: LoginAction) =>
  getAccessToken(getState().auth)
    ? NavigationHelper.navigate(route, shop_detail)
    : NavigationHelper.navigate('LoginScreen', { shop_detail, loginAction });

const isSwitchedOff = () => {
  const { userInfo } = getState().auth;
  return !!userInfo && sameId(String(userInfo.push_noti ?? ''), '0');
};

async function switchOnNotifications() {
  if (!(await askForNotifications())) await openSettings();
  else if (isSwitchedOff()) {
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'SettingEmailNotificationOn']);
  }
}

/** Without notifications nobody would hear of a cancellation. */
export async function withNotifications(goOn: () => void) {
  if ((await askForNotifications()) && !isSwitchedOff()) return goOn();
  askFully(
    t('SpecialWarning.title_popup_off_notify'),
    t('SpecialWarning.message_popup_off_notify'),
    switchOnNotifications,
  );
}
