import { checkReservationDuplicate } from '@/data/api/booking';
import { isCancelled } from '@/data/api/request';
import { getState } from '@/data/store/access';
import { askAboutDuplicate } from '@/data/util/bookingPopups';
import { continueBooking } from '@/data/util/bookingRoad';
import { isTrue } from '@/data/util/compare';
import { tellFailure } from '@/data/util/failure';
import { getAccessToken } from '@/data/util/customer';
import { nobodyNamed } from '@/data/util/nomination';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { showSystemAlert } from '@/platform/systemAlert';
import { Constant } from '@/resources/constants';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { SearchCondition, VerifiedTime } from '@/types/booking';
import type { NominationChoice, NominationList } from '@/types/therapist';

import { requestFor } from '../booking/request';
import {
  isAvailable,
  productOf,
  searchConditionOf,
  therapistQuery,
  type Condition,
  type ModalShop,
} from './condition.rules';
import { openShop, tellNothingFree } from './shopRoad';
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
  onGoToWeekCalendar?: () => void;
}

/** A time that waits for a therapist to be chosen. */
export interface PickerRequest {
  time: string;
  list: NominationChoice[];
  idLogAppAction?: Id;
}

/**
 * The ways out of the modal. Most go on after it has closed, so each works with the condition of the
 * tap.
 */
export function modalRoads({
  dataShop,
  dataTpSelected,
  eventTrackingType,
  onGoToWeekCalendar,
}: ModalBookingProps) {
  // A favourite therapist's record names the shop's number in its own way.
  const shop = { ...dataShop, shop_id: dataShop.shop_id ?? dataShop.shop_no };

  const paramConfim = (
    searchCondition: Omit<VerifiedTime, 'searchConditonObj'> & {
      searchConditonObj?: Partial<SearchCondition>;
    },
    condition: Condition,
    idLogAppAction: Id | undefined,
  ) => ({
    dataDetail: searchCondition.remarks ? { ...shop, remarks: searchCondition.remarks } : shop,
    searchCondition,
    target_time_confirm: condition.date,
    dataApiConfirmBooking: requestFor(searchCondition, shop, { product_ids: productOf(condition) }),
    idLogAppAction,
    formShopDetail: true,
    loginAnonymous: true,
    loginAction: CONFIRM_BOOKING,
    eventTrackingType,
  });

  const tellNobody = (time: string, condition: Condition) =>
    tellNothingFree(shop, time, condition, onGoToWeekCalendar);

  const handleToBooking = (time: string, condition: Condition) =>
    withOverlay(async () => {
      const verified = await verifyTime(shop, time, condition).catch((failure: unknown) => {
        if (!isCancelled(failure)) void tellNobody(time, condition);
      });
      const id = await reportTap(shop, time, condition, !!verified);
      if (verified) continueBooking(paramConfim(verified, condition, id));
    });

  const handeToMultiTP = (
    time: string,
    condition: Condition,
    data_therapist: NominationList,
    idLogAppAction: Id | undefined,
  ) => {
    const found = searchConditionOf(time, condition);
    const { listTherapist: _, ...search } = found.searchConditonObj!;
    const searchCondition = {
      ...found,
      searchConditonObj: { ...search, availableTime: time },
    };
    const { eventTrackingType: __, ...params } = paramConfim(
      searchCondition,
      condition,
      idLogAppAction,
    );
    const data = { ...params, query: therapistQuery(shop.id, time, condition) };
    const rest = { data_therapist, fromTopScreen: FROM_TOP, tpSelected: dataTpSelected };
    if (getAccessToken(getState().auth)) {
      NavigationHelper.navigate('MultipleTherapistScreen', { data, ...rest });
      return;
    }
    NavigationHelper.navigate('LoginScreen', {
      ...data,
      ...rest,
      data_params: data,
      loginAction: MULTIPLE_THERAPIST,
    });
  };

  const goOn = async (
    time: string,
    condition: Condition,
    openPicker: (request: PickerRequest) => void,
  ) => {
    if (!condition.isNominated) {
      dismissPopup();
      void handleToBooking(time, condition);
      return;
    }
    const therapists = await readTherapists(shop, time, condition);
    if (!therapists) return;
    const list = therapists.nomination_list ?? [];
    const isFree = isAvailable(list, condition.persons, dataTpSelected);
    const idLogAppAction = await reportTap(shop, time, condition, isFree);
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
    onGotoShopDetail: (condition: Condition) => openShop(shop, condition),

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
        let other: string | undefined;
        try {
          const found = (await checkReservationDuplicate(time, condition.date))?.data.data;
          if (isTrue(found?.isMessage)) other = found?.message ?? '';
        } catch (failure) {
          // A popup of ours would take the place of the modal, and with it what was chosen there.
          tellFailure(failure, (title, text) => showSystemAlert(title || t('AppName'), text));
          return;
        }
        if (other === undefined) await goOn(time, condition, openPicker);
        else {
          const create = () => void withOverlay(() => goOn(time, condition, reopen));
          askAboutDuplicate(other, { create });
        }
      }),

    /** On with the therapist that was chosen for one person; nobody in particular if none was. */
    callBackSelectTherapist: (
      { time, idLogAppAction }: PickerRequest,
      condition: Condition,
      choices: readonly NominationChoice[],
    ) => {
      const chosen = choices.length > 0 ? choices : [nobodyNamed];
      const found = searchConditionOf(time, condition, chosen);
      dismissPopup();
      continueBooking(paramConfim(found, condition, idLogAppAction));
    },
  };
}
