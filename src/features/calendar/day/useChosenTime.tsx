import { getState } from '@/data/store/access';
import { logEvent } from '@/data/util/analytics';
import { bookingParams, continueBooking } from '@/data/util/bookingRoad';
import { getCustomerID } from '@/data/util/customer';
import { failureOf } from '@/data/util/failure';
import { withOverlay } from '@/data/util/overlay';
import { showAlert, showError, showFullModal } from '@/data/util/popups';
import { sendUpdate } from '@/data/util/reservationUpdate';
import { useSendingLock } from '@/data/util/useSendingLock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { SlotPoint } from '@/types/booking';
import { ModalCheckBooking } from '@/ui/dialogs/ModalCheckBooking';

import { chosenTime, courseOf, dateLabel, movedReservation } from './booking.rules';
import { usesSuggestion } from './slots.rules';
import type { CalendarParams, DayCalendar } from './useDayCalendar';

/** On from a start time: to a new booking, or with the reservation to its new time. */
export function useChosenTime(calendar: DayCalendar, params: Partial<CalendarParams>) {
  const { send } = useSendingLock();
  const { choice, shop, isModifying } = calendar;

  const book = (point: SlotPoint) => {
    if (!choice) return;
    logEvent(AnalyticsName.CalendarScreenV2.reserve_specified_select, {
      shop_id: shop.id,
      customer_id: getCustomerID(getState().auth),
    });
    const { reward_items: reward, eventTrackingType, eventTrackingParam } = params;
    continueBooking(
      bookingParams(
        { ...chosenTime(choice, shop, point), reward },
        { loginAction: KEY_LOGIN_ACTION.CALENDAR_CONFIRM, eventTrackingType, eventTrackingParam },
      ),
    );
  };

  const move = async (point: SlotPoint) => {
    if (!choice || !params.dataUpdate) return;
    const { update, resetsMenu } = movedReservation(params.dataUpdate, choice, point);
    const reservationsID = { id: update.reservations[0]?.reservation_id };
    // Back to the reservation from which the calendar was opened.
    const openReservation = () =>
      NavigationHelper.navigate('CompleteBooking', { reservationsID }, { pop: true });

    try {
      const isDone = await withOverlay(() => sendUpdate(update));
      if (!isDone) return;
      if (resetsMenu) tellMenuReset(openReservation);
      else openReservation();
    } catch (failure) {
      explain(failure, openReservation, calendar.reload);
    }
  };

  /** Asks whether to go on with the earliest start time of the tapped quarter. */
  return (point: SlotPoint) => {
    if (!choice) return;
    const { minutes } = courseOf(point, choice.option);
    showFullModal(
      <ModalCheckBooking
        title={t('DayCalendar.earliest')}
        subTitle={t('DayCalendar.earliestHint')}
        message={`${shop.shop_name ?? ''}\n${dateLabel(choice.date)}    ${point.point_time}`}
        messageNote={
          usesSuggestion(point) ? t('DayCalendar.otherMinutes', { value: minutes }) : undefined
        }
        styleMsg={{ fontWeight: 'bold' }}
        buttons={[isModifying ? t('DayCalendar.change') : t('DayCalendar.toMenu')]}
        callback={() => (isModifying ? void send(() => move(point)) : book(point))}
        widthModal={widthPercentageToDP(86)}
      />,
      () => undefined,
    );
  };
}

function tellMenuReset(goOn: () => void) {
  const text = t('DayCalendar.menuReset');
  const title = t('DayCalendar.notice');
  showAlert(title, text, goOn, false, 'OK', true, false, false, undefined, false, goOn);
}

function explain(failure: unknown, openReservation: () => void, reload: () => void) {
  const { kind, title, text, reason } = failureOf(failure);
  if (kind === 'cancelled') return;
  if (!reason) {
    showError('', kind === 'lost' ? text : t('DayCalendar.changeFailed'));
    return;
  }
  showAlert(
    title,
    reason,
    openReservation,
    true,
    'OK',
    true,
    false,
    false,
    undefined,
    false,
    reload,
  );
}
