import {
  checkReservationDuplicate,
  getListTherapistAvaiable,
  trackingClickTime,
  verifyReservationTime,
} from '@/data/api/booking';
import { isCancelled } from '@/data/api/request';
import { dispatch, getState } from '@/data/store/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { selectHighload } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { askAboutDuplicate } from '@/data/util/bookingPopups';
import { continueBooking } from '@/data/util/bookingRoad';
import { isTrue } from '@/data/util/compare';
import { getAccessToken, getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { nobodyNamed } from '@/data/util/nomination';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { errorText, responseSuccess } from '@/data/util/response';
import { onPressShopDetail } from '@/data/util/shops';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { showSystemAlert } from '@/platform/systemAlert';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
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
import { ModalActionShopDetail } from './ModalActionShopDetail';

const { CONFIRM_BOOKING, MULTIPLE_THERAPIST } = Constant.KEY_LOGIN_ACTION;
const FROM_TOP = 'fromTopScreen';
const ON_CALENDAR = 'カレンダーから検索する';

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
    searchCondition: { remarks?: string },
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

  /** For the shops' statistics; a booking doesn't wait on their success. */
  const track = async (time: string, condition: Condition, isFree: boolean) => {
    const { auth } = getState();
    try {
      const answer = await trackingClickTime({
        members_card_no: getMemberCardNo(auth),
        screen_type: 2,
        select_day: condition.date,
        select_time: time,
        number_of_people: condition.persons,
        treatment_time: condition.course.minutes,
        nominated: condition.isNominated ? 1 : 0,
        is_available: isFree ? 1 : 0,
        shop_id: shop.id,
      });
      return answer?.data.data?.id;
    } catch {
      return undefined;
    }
  };

  const onGotoShopDetail = (condition: Condition, isShowError = false) => {
    dismissPopup();
    const { shop_no, url_type, url_for_booking_online_sp } = shop;
    return onPressShopDetail({
      shop_no,
      url_type,
      url_for_booking_online_sp,
      customer_id: getCustomerID(getState().auth),
      params: {
        params: {
          treatment_minutes: condition.course.minutes,
          number_of_customers: condition.persons,
          targetDate: condition.date,
          product_id: productOf(condition),
          isShowError,
        },
      },
    });
  };

  const showModalError = async (time: string, condition: Condition) => {
    dispatch(
      updateParamsLoadHome({
        target_date: condition.date,
        reservation_start_time: time,
        treatment_minutes: condition.course.minutes,
        number_of_customers: condition.persons,
      }),
    );
    await onGotoShopDetail(condition, true);
    showFullModal(
      <ModalActionShopDetail
        title="検索結果なし"
        subTitle="ご希望の条件で空き時間が見つかりませんでした。"
        buttons={[ON_CALENDAR]}
        isShowCallSupport={isTrue(selectHighload(getState()).show_senior_call_btn)}
        callback={() => {
          logEvent(AnalyticsName.ShopDetailScreen.noReservationSlotsCalendar);
          dismissPopup();
          onGoToWeekCalendar?.();
        }}
      />,
      dismissPopup,
    );
  };

  const verify = async (time: string, condition: Condition) => {
    try {
      const answer = await verifyReservationTime(
        condition.persons,
        condition.course.minutes,
        productOf(condition),
        '',
        time,
        shop.id ?? '',
        'NONE',
        condition.date,
        shop.shop_no ?? '',
      );
      return responseSuccess(answer) ? answer.data.data : undefined;
    } catch (failure) {
      if (!isCancelled(failure)) void showModalError(time, condition);
    }
  };

  const handleToBooking = (time: string, condition: Condition) =>
    withOverlay(async () => {
      const verified = await verify(time, condition);
      const id = await track(time, condition, !!verified);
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
      loginAnonymous: true,
      formShopDetail: false,
    });
  };

  /** Nothing during maintenance and after the session has ended, which have notices of their own. */
  const getDataTp = async (
    time: string,
    condition: Condition,
  ): Promise<NominationList | undefined> => {
    try {
      const answer = await getListTherapistAvaiable(therapistQuery(shop.id, time, condition));
      return responseSuccess(answer) ? answer.data : answer && {};
    } catch (failure) {
      return isCancelled(failure) ? undefined : {};
    }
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
    const therapists = await getDataTp(time, condition);
    if (!therapists) return;
    const list = therapists.nomination_list ?? [];
    const isFree = isAvailable(list, condition.persons, dataTpSelected);
    const idLogAppAction = await track(time, condition, isFree);
    if (!isFree) {
      await showModalError(time, condition);
    } else if (condition.persons === 1) {
      openPicker({ time, list, idLogAppAction });
    } else {
      dismissPopup();
      handeToMultiTP(time, condition, therapists, idLogAppAction);
    }
  };

  return {
    onGotoShopDetail,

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
          if (!isCancelled(failure)) {
            showSystemAlert(t('AppName'), errorText(failure) || t('no_internet'));
          }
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
