import { getState } from '@/data/access';
import { getReservationWaitingByShop } from '@/data/api/reservations';
import { tellFailure } from '@/data/requests/failure';
import { sameId } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { askFirst } from '@/data/util/popups';
import { fieldsOf } from '@/data/util/response';
import { sleep } from '@/data/util/timing';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { openSettings } from '@/platform/links';
import { askForNotifications } from '@/platform/localNotifications';
import type { LoginAction } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { CancelWaitingRecord } from '@/types/booking';

/** A question that a tap beside it doesn't answer. */
export const askFully = (title: string, message: string, onAgree: () => unknown) =>
  askFirst(
    { title, message, no: t('SpecialWarning.cancel'), yes: 'OK', mustAnswer: true },
    onAgree,
  );

/** A pressed button closes the popups: the next one waits until that is done. */
export const POPUP_CLOSES = 300;

/** The customer's request at the shop; nothing when nothing was asked, or they have gone on. */
async function findExisting(shopId: ShopId | undefined) {
  if (!getAccessToken(getState().auth)) return null;
  const question = () => fieldsOf(getReservationWaitingByShop(shopId ?? ''));
  const answer = await unlessLeft(withOverlay(question));
  return answer && (answer.data ?? null);
}

/** A customer waits once at each shop: whether the request that stands there may go is asked first. */
export async function afterAsking(
  shopId: ShopId | undefined,
  open: (existing: CancelWaitingRecord | null) => unknown,
): Promise<void> {
  try {
    const existing = await findExisting(shopId);
    if (existing === undefined) return;
    if (!existing?.id) {
      open(null);
      return;
    }
    askFully(
      t('SpecialWarning.title_popup_remind_set_alert'),
      t('SpecialWarning.message_popup_remind_set_alert'),
      () => sleep(POPUP_CLOSES).then(() => open(existing)),
    );
  } catch (failure) {
    tellFailure(failure);
  }
}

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
