import { useEffect, useState } from 'react';

import { getReservationWaitingByShop } from '@/data/api/reservations';
import { showFullModal } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { sleep } from '@/data/util/timing';
import { askFully, openSigned, withNotifications } from '@/data/util/waiting';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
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
      askFully(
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
