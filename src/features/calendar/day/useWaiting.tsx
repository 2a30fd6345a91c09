import { useEffect, useState } from 'react';

import { getReservationWaitingByShop } from '@/data/api/reservations';
import { getState } from '@/data/store/access';
import { sameId } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { askFirst, showFullModal } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { sleep } from '@/data/util/timing';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openSettings } from '@/platform/links';
import { askForNotifications } from '@/platform/localNotifications';
import { KEY_LOGIN_ACTION, type LoginAction } from '@/resources/constants/links';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { CancelWaitingRecord, SlotPoint } from '@/types/booking';
import { ModalCheckBooking } from '@/ui/dialogs/ModalCheckBooking';

import { dateLabel } from './booking.rules';
import type { DayCalendar } from './useDayCalendar';
import { waitingNotice, waitingRange, waitingSetting } from './waiting.rules';

/** A pressed button closes the popups: the next one waits until that is done. */
const POPUP_CLOSES = 300;

/** The customer's request at this shop, if there is one. */
function useExisting({ shop: { id }, visit }: DayCalendar): CancelWaitingRecord | undefined {
  const [existing, setExisting] = useState<CancelWaitingRecord>();
  useEffect(() => {
    if (!visit || !id) return;
    getReservationWaitingByShop(id).then(
      (answer) => responseSuccess(answer) && setExisting(answer.data.data ?? undefined),
      () => undefined,
    );
  }, [id, visit]);
  return existing?.id ? existing : undefined;
}

/** Runs the action when the customer agrees. */
const ask = (title: string, message: string, onAgree: () => unknown) =>
  askFirst(
    { title, message, no: t('SpecialWarning.cancel'), yes: 'OK', mustAnswer: true },
    onAgree,
  );

const openSigned = (route: string, shop_detail: object, loginAction: LoginAction) =>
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
    NavigationHelper.navigate('BottomTabs', {
      screen: 'TopScreen',
      params: { screen: 'SettingEmailNotificationOn' },
    });
  }
}

/** Without notifications nobody would hear of a cancellation. */
async function withNotifications(goOn: () => void) {
  if ((await askForNotifications()) && !isSwitchedOff()) return goOn();
  ask(
    t('SpecialWarning.title_popup_off_notify'),
    t('SpecialWarning.message_popup_off_notify'),
    switchOnNotifications,
  );
}

/** Offers to tell the customer when a place opens in a full quarter of an hour. */
export function useWaiting(calendar: DayCalendar) {
  const existing = useExisting(calendar);
  const { choice, shop } = calendar;

  return (point: SlotPoint) => {
    if (!choice) return;
    const range = waitingRange(point.point_time, shop.business_end_time);
    const facts = { choice, shop, existing };
    const { SET_ALERT, CONFIRM_ALERT } = KEY_LOGIN_ACTION;

    const setThis = () =>
      openSigned('NotificationConfirmationScreen', waitingNotice(facts, range), CONFIRM_ALERT);
    const setSeveral = () =>
      withNotifications(() =>
        openSigned('NotificationSettingScreen', waitingSetting(facts, range), SET_ALERT),
      );

    const answer = async (button: string) => {
      const goOn = button === t('DayCalendar.waitHere') ? setThis : setSeveral;
      if (!existing && goOn === setThis) return goOn();
      await sleep(POPUP_CLOSES);
      if (!existing) return goOn();
      ask(
        t('SpecialWarning.title_popup_remind_set_alert'),
        t('SpecialWarning.message_popup_remind_set_alert'),
        async () => {
          if (goOn === setSeveral) await sleep(POPUP_CLOSES);
          await goOn();
        },
      );
    };

    const times = range.from === range.to ? range.from : `${range.from}~${range.to}`;
    showFullModal(
      <ModalCheckBooking
        title={t('DayCalendar.waitTitle')}
        subTitle={t('DayCalendar.waitHint')}
        message={`${dateLabel(choice.date)}\n${times}`}
        messageCancel={
          choice.persons > 1 ? `\n${t('CalendarBookingScreen.msgCancelWaiting')}` : undefined
        }
        styleMsg={{ fontWeight: 'bold' }}
        buttons={[t('DayCalendar.waitHere'), t('DayCalendar.waitSeveral')]}
        callback={(button) => void answer(button)}
        widthModal={widthPercentageToDP(86)}
      />,
      () => undefined,
    );
  };
}
