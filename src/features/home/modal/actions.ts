import { getState } from '@/data/access';
import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import { askAboutDuplicate } from '@/data/booking/bookingPopups';
import { nobodyNamed } from '@/data/booking/nomination';
import { readOtherReservation } from '@/data/booking/otherReservation';
import { ports } from '@/data/ports';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { listedShop } from '@/data/shops/bookedShop';
import { getAccessToken } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { showSystemAlert } from '@/platform/systemAlert';
import { Constant } from '@/resources/constants';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ChosenTime } from '@/types/bookingRequest';
import type { SearchTime } from '@/types/state';
import type { NominationChoice, NominationList } from '@/types/therapist';

import {
  isAvailable,
  productOf,
  therapistQuery,
  type Condition,
  type ModalShop,
} from './condition.rules';
import { openShop, tellNothingFree } from './openShop';
import { readTherapists, reportTap, verifyTime } from './timeRequests';

const { CONFIRM_BOOKING, MULTIPLE_THERAPIST } = Constant.KEY_LOGIN_ACTION;
const FROM_TOP = 'fromTopScreen';

export interface ModalBookingProps {
  dataShop: ModalShop;
  /** The therapist to book, if the way began with one. */
  dataTpSelected?: NominationChoice[];
  /** The half hour to begin with. */
  timeSelectedFromTop?: string;
  paddingBottomModal?: number;
  /** Reported when the booking succeeds. */
  eventTrackingType?: string;
  /** With what was chosen in the modal. */
  onGoToWeekCalendar?: (search: SearchTime, isNominated: boolean) => void;
}

/** A time that waits for a therapist to be chosen. */
export interface PickerRequest {
  time: string;
  list: NominationChoice[];
  idLogAppAction?: Id;
}

/** A popup of ours would take the place of the modal, and with it what was chosen there. */
const tellOverModal = (failure: unknown) =>
  tellFailure(failure, (title, text) => showSystemAlert(title || t('AppName'), text));

/**
 * The ways out of the modal. Most go on after it has closed, so each works with the condition of the
 * tap.
 */
export function modalActions(props: ModalBookingProps) {
  const { dataShop: shop, dataTpSelected, eventTrackingType } = props;
  const chosenTime = (
    time: string,
    condition: Condition,
    nominations: readonly NominationChoice[] = [nobodyNamed],
  ): ChosenTime => ({
    shop: listedShop(shop),
    date: condition.date,
    persons: condition.persons,
    slot: { time, treatment_minutes: condition.course.minutes, product_ids: productOf(condition) },
    nominations,
  });

  const tellNobody = (time: string, condition: Condition) =>
    tellNothingFree(props, time, condition);

  const handleToBooking = (time: string, condition: Condition) =>
    withOverlay(async () => {
      const isHere = NavigationHelper.stay();
      let verified;
      try {
        verified = await verifyTime(shop, time, condition);
      } catch (failure) {
        if (failureOf(failure).kind !== 'refused') return tellFailure(failure);
        if (isHere()) void tellNobody(time, condition);
      }
      const id = await reportTap(shop, time, condition, !!verified);
      if (!verified || !isHere()) return;
      const marks = { loginAction: CONFIRM_BOOKING, idLogAppAction: id, eventTrackingType };
      continueBooking(bookingParams({ ...chosenTime(time, condition), verified }, marks));
    });

  const handeToMultiTP = (
    time: string,
    condition: Condition,
    data_therapist: NominationList,
    idLogAppAction: Id | undefined,
  ) => {
    const marks = { loginAction: CONFIRM_BOOKING, idLogAppAction };
    const data = {
      ...bookingParams(chosenTime(time, condition), marks),
      query: therapistQuery(shop.id, time, condition),
    };
    const rest = { data_therapist, fromTopScreen: FROM_TOP, tpSelected: dataTpSelected };
    if (getAccessToken(getState().auth)) {
      NavigationHelper.navigate('MultipleTherapistScreen', { data, ...rest });
      return;
    }
    NavigationHelper.navigate('LoginScreen', {
      loginAction: MULTIPLE_THERAPIST,
      data_params: data,
      ...rest,
    });
  };

  const goOn = async (
    time: string,
    condition: Condition,
    openPicker: (request: PickerRequest) => void,
    isOpen = () => true,
  ) => {
    if (!condition.isNominated) {
      dismissPopup();
      void handleToBooking(time, condition);
      return;
    }
    const isHere = NavigationHelper.stay();
    const therapists = await readTherapists(shop, time, condition).catch(tellOverModal);
    if (!therapists) return;
    const list = therapists.nomination_list ?? [];
    const isFree = isAvailable(list, condition.persons, dataTpSelected);
    const idLogAppAction = await reportTap(shop, time, condition, isFree);
    if (!isHere() || !isOpen()) return;
    if (!isFree) {
      await tellNobody(time, condition);
    } else if (condition.persons === 1) {
      openPicker({ time, list, idLogAppAction });
    } else {
      dismissPopup();
      handeToMultiTP(time, condition, therapists, idLogAppAction);
    }
  };

  return {
    onGotoShopDetail: (condition: Condition) => openShop(props, condition),

    /**
     * A tap on a free time. The question about another reservation takes the modal's place, so the
     * therapists are then to be chosen in a new one: `reopen` shows it.
     */
    onPressTime: (
      time: string,
      condition: Condition,
      openPicker: (request: PickerRequest) => void,
      reopen: (request: PickerRequest) => void,
    ) =>
      withOverlay(async () => {
        // The phone's back key closes the modal while an answer is waited for.
        const modal = ports.popup?.shown();
        const isOpen = () => ports.popup?.shown() === modal;
        const other = await readOtherReservation(time, condition.date).catch(tellOverModal);
        if (other === undefined || !isOpen()) return;
        if (!other) return goOn(time, condition, openPicker, isOpen);
        const create = () => void withOverlay(() => goOn(time, condition, reopen));
        askAboutDuplicate(other.message, { create });
      }),

    /** On with the therapist that was chosen for one person; nobody in particular if none was. */
    callBackSelectTherapist: (
      { time, idLogAppAction }: PickerRequest,
      condition: Condition,
      choices: readonly NominationChoice[],
    ) => {
      const chosen = choices.length > 0 ? choices : [nobodyNamed];
      const marks = { loginAction: CONFIRM_BOOKING, idLogAppAction, eventTrackingType };
      dismissPopup();
      continueBooking(bookingParams(chosenTime(time, condition, chosen), marks));
    },
  };
}
