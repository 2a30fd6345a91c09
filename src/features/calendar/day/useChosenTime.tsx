import { getState } from '@/data/access';
import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import {
  changePriceQuestion,
  priceText,
  readBookingPrice,
  runnersNote,
} from '@/data/booking/bookingPrice';
import { keptCoupons } from '@/data/booking/changeCoupons';
import { groupLabel, nominationName } from '@/data/booking/nomination';
import { openReservation, saveTreatment } from '@/data/booking/treatmentChange';
import { failureOf } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { showAlert, showError, showFullModal } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { SlotPoint } from '@/types/booking';
import { ModalCheckBooking } from '@/ui/UiKit';

import { chosenTime, courseOf, dateLabel, movedReservation } from './booking.rules';
import { usesSuggestion } from './slots.rules';
import type { CalendarParams, DayCalendar } from './useDayCalendar';

type Moved = ReturnType<typeof movedReservation>;

/** On from a start time: to a new booking, or with the reservation to its new time. */
export function useChosenTime(calendar: DayCalendar, params: Partial<CalendarParams>) {
  const { send: lock } = useSendingLock();
  const { choice, shop, isModifying } = calendar;

  const book = (point: SlotPoint) => {
    if (!choice) return;
    logEvent(AnalyticsName.CalendarScreenV2.reserve_specified_select, {
      shop_id: shop.id,
      customer_id: getCustomerID(getState().auth),
    });
    const { reward_items: reward, callBackUpdateParam } = params;
    const { eventTrackingType, eventTrackingParam } = params;
    continueBooking(
      bookingParams(
        { ...chosenTime(choice, shop, point), reward },
        {
          loginAction: KEY_LOGIN_ACTION.CALENDAR_CONFIRM,
          eventTrackingType,
          eventTrackingParam,
          callBackUpdateParam,
          offer: calendar.isOffer ? params : undefined,
        },
      ),
    );
  };

  const send = async ({ update, resetsMenu }: Moved) => {
    try {
      await withOverlay(() => saveTreatment({ ...update, isModifyTreatment: resetsMenu }));
    } catch (failure) {
      const open = () => openReservation(update.reservations[0]?.reservation_id);
      explain(failure, open, calendar.reload);
    }
  };

  /** Asks whether to go on with the earliest start time of the tapped quarter. */
  const ask = (point: SlotPoint, goOn: () => void, more: object) =>
    showFullModal(
      <ModalCheckBooking
        title={t('DayCalendar.earliest')}
        subTitle={t('DayCalendar.earliestHint')}
        message={`${shop.shop_name ?? ''}\n${dateLabel(choice?.date ?? '')}    ${point.point_time}`}
        styleMsg={{ fontWeight: 'bold' }}
        callback={goOn}
        widthModal={widthPercentageToDP(86)}
        {...more}
      />,
      () => undefined,
    );

  /** With everything that the change does. */
  const askToMove = async (point: SlotPoint) => {
    if (!choice || !params.dataUpdate) return;
    const moved = movedReservation(params.dataUpdate, choice, point);
    const { update, resetsMenu } = moved;
    const { treatment_minutes: minutes } = update;
    const isHere = NavigationHelper.stay();
    const [price, singleCoupon] = await withOverlay(() =>
      Promise.all([
        readBookingPrice(changePriceQuestion(update)).catch(() => undefined),
        keptCoupons(update, resetsMenu),
      ]),
    );
    if (!isHere()) return;
    ask(point, () => void lock(() => send(moved)), {
      buttons: [t('DayCalendar.change')],
      messageNote: [
        usesSuggestion(point) && t('DayCalendar.otherMinutes', { value: minutes }),
        resetsMenu && t('DayCalendar.menuFallsAway', { value: minutes }),
      ]
        .filter(Boolean)
        .join(''),
      messageCancel: [
        t('DayCalendar.moved', {
          minutes,
          nomination: groupLabel(update.reservations, choice.persons, (person) =>
            nominationName(person?.nomination_type, person?.nomination_name),
          ),
          price:
            priceText(price, { singleCoupon }, shop.setting_price_display) ||
            t('DayCalendar.priceUnknown'),
        }),
        runnersNote(update.reservations),
      ]
        .filter(Boolean)
        .join('\n'),
    });
  };

  return (point: SlotPoint) => {
    if (!choice) return;
    if (isModifying) {
      void lock(() => askToMove(point));
      return;
    }
    const { minutes } = courseOf(point, choice.option);
    ask(point, () => book(point), {
      buttons: [t('DayCalendar.toMenu')],
      messageNote: usesSuggestion(point)
        ? t('DayCalendar.otherMinutes', { value: minutes })
        : undefined,
    });
  };
}

function explain(failure: unknown, openReservation: () => void, reload: () => void) {
  const { kind, title, text, reason } = failureOf(failure);
  if (kind === 'cancelled') return;
  if (!reason) {
    showError('', kind === 'lost' ? text : t('DayCalendar.changeFailed'));
    return;
  }
  showAlert({
    title,
    message: reason,
    callback: openReservation,
    showErrorIcon: true,
    onClose: reload,
  });
}
