import { getState } from '@/data/access';
import { trackingClickTime } from '@/data/api/statistics';
import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import { askAboutDuplicate } from '@/data/booking/bookingPopups';
import { readOtherReservation } from '@/data/booking/otherReservation';
import { validateReservation } from '@/data/booking/validateReservation';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { checkTargetDate, nextOnGrid } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { getMemberCardNo } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showAlert, showFullModal } from '@/data/util/popups';
import { longestTreatment } from '@/features/search/shop/shop.rules';
import {
  askForNomination,
  openCalendarWith,
  type CalendarChoice,
} from '@/features/therapist/favourites/booking';
import { AnalyticsName } from '@/resources/analyticsName';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { ChosenTime } from '@/types/bookingRequest';
import type { FavoriteTherapistSlot } from '@/types/therapist';

import { ModalBooking } from '../modal/ModalBooking';

const { Favorite, ModalInfoTherapist } = AnalyticsName;
/** A popup shown from the button of another one would close with it. */
const POPUP_GONE = 200;

const searchNow = () => getState().stack.paramsLoadHome;
const isModalOn = () => isTrue(getState().stack.flagHighLoad?.type_customer_content_variations);

const choiceOf = (therapist: FavoriteTherapistSlot) => ({
  therapist_id: therapist.therapist_id,
  therapist_type: 'PERSONAL' as const,
  therapist_name: therapist.therapist_name,
  nomination_fee: therapist.fee ?? 0,
});

/** One person with this therapist, with the length that the shop gives for the search. */
const chosenTime = (
  therapist: FavoriteTherapistSlot,
  date: string,
  time: string,
): ChosenTime & { slot: object } => {
  const { therapist_type, ...choice } = choiceOf(therapist);
  return {
    shop: { id: therapist.mst_shop_id, no: therapist.shop_no, record: therapist },
    date,
    persons: 1,
    searchedMinutes: searchNow().treatment_minutes,
    slot: {
      ...choice,
      nomination_type: therapist_type,
      time,
      treatment_minutes: therapist.current_treatment_minutes,
      product_ids: therapist.product_ids,
    },
  };
};

/** The ways from a favourite's card on the home into a booking. Each reports its own event at the end. */
export function useFavouriteBooking(therapist: FavoriteTherapistSlot) {
  const { send } = useSendingLock();

  const book = (date: string, time: string, eventTrackingType?: string) =>
    void send(() =>
      withOverlay(async () => {
        const chosen = chosenTime(therapist, date, time);
        const verified = await validateReservation(chosen);
        if (!verified) return;
        const other = await readOtherReservation(time, date);
        if (other === undefined) return;
        const marks = { loginAction: KEY_LOGIN_ACTION.SHOP_DETAIL_CONFIRM, eventTrackingType };
        const create = () => continueBooking(bookingParams({ ...chosen, verified }, marks));
        if (other) askAboutDuplicate(other.message, { create });
        else create();
      }).catch(tellFailure),
    );

  /** Home visits don't last longer than the shop says; the customer is told before. */
  const tellLongest = (goOn: () => void, asked = searchNow().treatment_minutes): boolean => {
    const longest = longestTreatment(therapist, asked);
    if (!longest) return false;
    setTimeout(
      () =>
        showAlert({
          title: t('TopScreen.please_confirm'),
          message: t('TopScreen.notify_shop_pack', { time: longest }),
          callback: goOn,
        }),
      POPUP_GONE,
    );
    return true;
  };

  /** A home visit has no calendar: it is booked at the time of the search. */
  const openCalendar = ({ search = searchNow(), ...choice }: CalendarChoice) => {
    const { target_date, reservation_start_time } = search;
    const bookNow = () => {
      const { targetDate, avaiableTime } = checkTargetDate(target_date, reservation_start_time);
      book(targetDate, nextOnGrid(targetDate, avaiableTime), choice.eventTrackingType);
    };
    if (!tellLongest(bookNow, search.treatment_minutes))
      openCalendarWith(therapist, { ...choice, search });
  };

  const searchCalendar = () =>
    openCalendar({
      eventTrackingType: isModalOn()
        ? Favorite.top_nomination_calendar_cart_complete
        : Favorite.top_nomination_calendar_complete,
    });

  return {
    searchCalendar,
    openCalendarFromCard: () =>
      openCalendar({ eventTrackingType: ModalInfoTherapist.complete_res_from_tp_card_calendar }),
    askForCalendar: () => askForNomination(therapist, () => openCalendar({ ofShop: true })),

    askForTime: (time: string) =>
      askForNomination(therapist, () => {
        const goOn = () =>
          book(searchNow().target_date, time, Favorite.top_nomination_time_complete);
        if (!tellLongest(goOn)) goOn();
      }),

    /** The server can have the conditions asked for first. */
    openModal: (time: string) => {
      trackingClickTime({
        members_card_no: getMemberCardNo(getState().auth),
        screen_type: 1,
        select_day: searchNow().target_date,
        select_time: time,
        number_of_people: null,
        treatment_time: null,
        nominated: 1,
        is_available: null,
        shop_id: therapist.mst_shop_id,
      }).catch(() => undefined);
      showFullModal(
        <ModalBooking
          dataShop={{ ...therapist, id: therapist.mst_shop_id, shop_id: therapist.shop_no }}
          dataTpSelected={[choiceOf(therapist)]}
          timeSelectedFromTop={time}
          eventTrackingType={Favorite.top_nomination_time_cart_complete}
          onGoToWeekCalendar={(search) =>
            openCalendar({
              eventTrackingType: Favorite.top_nomination_time_cart_complete,
              search,
              // The therapist's own calendar is for one person.
              ...(search.number_of_customers > 1 && { ofShop: true, forGroups: true }),
            })
          }
        />,
        dismissPopup,
      );
    },
  };
}
