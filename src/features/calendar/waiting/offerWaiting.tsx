import { afterAsking, openSigned, POPUP_CLOSES, withNotifications } from '@/data/booking/waiting';
import { showFullModal } from '@/data/util/popups';
import { sleep } from '@/data/util/timing';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { CancelWaitingRecord } from '@/types/booking';
import { ModalCheckBooking } from '@/ui/UiKit';

export interface WaitingSetup {
  shopId: ShopId | undefined;
  /** The parameters of the screen on which several times are set. */
  setting: (existing: CancelWaitingRecord | null) => object;
}

/** To the screen on which several times are set. */
export const setSeveralTimes = (setup: WaitingSetup): Promise<void> =>
  afterAsking(setup.shopId, (existing) =>
    withNotifications(() =>
      openSigned('NotificationSettingScreen', setup.setting(existing), KEY_LOGIN_ACTION.SET_ALERT),
    ),
  );

interface FullTime {
  /** "2027/01/08 (金)" */
  date: string;
  /** One start time or a range of them. */
  times: string;
  note?: string;
  /** The parameters of the screen that watches the time at once. */
  notice: (existing: CancelWaitingRecord | null) => object;
}

/** Offers to tell the customer when a place opens at a full time. */
export function offerWaiting(setup: WaitingSetup, { date, times, note, notice }: FullTime): void {
  const waitHere = () =>
    afterAsking(setup.shopId, (existing) =>
      openSigned(
        'NotificationConfirmationScreen',
        notice(existing),
        KEY_LOGIN_ACTION.CONFIRM_ALERT,
      ),
    );
  const answer = async (button: string) => {
    await sleep(POPUP_CLOSES);
    return button === t('DayCalendar.waitHere') ? waitHere() : setSeveralTimes(setup);
  };

  showFullModal(
    <ModalCheckBooking
      title={t('DayCalendar.waitTitle')}
      subTitle={t('DayCalendar.waitHint')}
      message={`${date}\n${times}`}
      messageCancel={note}
      styleMsg={{ fontWeight: 'bold' }}
      buttons={[t('DayCalendar.waitHere'), t('DayCalendar.waitSeveral')]}
      callback={(button) => void answer(button)}
      widthModal={widthPercentageToDP(86)}
    />,
    () => undefined,
  );
}
