import { getReservationWaitingByShop } from '@/data/api/reservations';
import { getState } from '@/data/store/access';
import { getAccessToken } from '@/data/util/customer';
import { tellFailure } from '@/data/util/failure';
import { withOverlay } from '@/data/util/overlay';
import { showFullModal } from '@/data/util/popups';
import { recordOf } from '@/data/util/response';
import { sleep } from '@/data/util/timing';
import { askFully, openSigned, withNotifications } from '@/data/util/waiting';
import { unlessLeft } from '@/navigation/unlessLeft';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { CancelWaitingRecord } from '@/types/booking';
import { ModalCheckBooking } from '@/ui/dialogs/ModalCheckBooking';

/** A pressed button closes the popups: the next one waits until that is done. */
const POPUP_CLOSES = 300;

export interface WaitingRoad {
  shopId: ShopId | undefined;
  /** The parameters of the screen on which several times are set. */
  setting: (existing: CancelWaitingRecord | null) => object;
}

/** The customer's request at the shop; nothing when nothing was asked, or they have gone on. */
async function findExisting({ shopId = '' }: WaitingRoad) {
  if (!getAccessToken(getState().auth)) return null;
  const question = () => recordOf(getReservationWaitingByShop(shopId));
  const answer = await unlessLeft(withOverlay(question));
  return answer && (answer.data ?? null);
}

/** A customer waits once at each shop: whether the request that stands there may go is asked first. */
async function afterAsking(
  road: WaitingRoad,
  open: (existing: CancelWaitingRecord | null) => unknown,
): Promise<void> {
  try {
    const existing = await findExisting(road);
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

/** To the screen on which several times are set. */
export const setSeveralTimes = (road: WaitingRoad): Promise<void> =>
  afterAsking(road, (existing) =>
    withNotifications(() =>
      openSigned('NotificationSettingScreen', road.setting(existing), KEY_LOGIN_ACTION.SET_ALERT),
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
export function offerWaiting(road: WaitingRoad, { date, times, note, notice }: FullTime): void {
  const waitHere = () =>
    afterAsking(road, (existing) =>
      openSigned(
        'NotificationConfirmationScreen',
        notice(existing),
        KEY_LOGIN_ACTION.CONFIRM_ALERT,
      ),
    );
  const answer = async (button: string) => {
    await sleep(POPUP_CLOSES);
    return button === t('DayCalendar.waitHere') ? waitHere() : setSeveralTimes(road);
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
