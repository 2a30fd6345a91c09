import { showFullModal } from '@/data/util/popups';
import { sleep } from '@/data/util/timing';
import { askFully, openSigned, withNotifications } from '@/data/util/waiting';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { CancelWaitingRecord } from '@/types/booking';
import { ModalCheckBooking } from '@/ui/dialogs/ModalCheckBooking';

/** A pressed button closes the popups: the next one waits until that is done. */
const POPUP_CLOSES = 300;

export interface WaitingRoad {
  /** The customer's request at this shop, if there is one: it is changed. */
  existing: CancelWaitingRecord | null | undefined;
  /** The parameters of the screen that watches the time at once. */
  notice: () => object;
  /** Those of the screen on which several times are set. */
  setting: () => object;
}

const askToChange = (onAgree: () => unknown) =>
  askFully(
    t('SpecialWarning.title_popup_remind_set_alert'),
    t('SpecialWarning.message_popup_remind_set_alert'),
    onAgree,
  );

/** To the screen on which several times are set. */
export function setSeveralTimes({ existing, setting }: WaitingRoad): unknown {
  const goOn = () =>
    withNotifications(() =>
      openSigned('NotificationSettingScreen', setting(), KEY_LOGIN_ACTION.SET_ALERT),
    );
  if (!existing?.id) return goOn();
  return askToChange(() => sleep(POPUP_CLOSES).then(goOn));
}

interface FullTime {
  /** "2027/01/08 (金)" */
  date: string;
  /** One start time or a range of them. */
  times: string;
  note?: string;
}

/** Offers to tell the customer when a place opens at a full time. */
export function offerWaiting(road: WaitingRoad, { date, times, note }: FullTime): void {
  const setThis = () =>
    openSigned('NotificationConfirmationScreen', road.notice(), KEY_LOGIN_ACTION.CONFIRM_ALERT);

  const answer = async (button: string) => {
    const isThis = button === t('DayCalendar.waitHere');
    if (isThis && !road.existing?.id) return setThis();
    await sleep(POPUP_CLOSES);
    return isThis ? askToChange(setThis) : setSeveralTimes(road);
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
