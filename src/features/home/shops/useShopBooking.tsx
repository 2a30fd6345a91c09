import { getState } from '@/data/access';
import { trackingClickTime } from '@/data/api/statistics';
import { getListTherapistAvaiable, getTherapistTop } from '@/data/api/therapists';
import { bookingParams, continueBooking, searchConditionOf } from '@/data/booking/bookingParams';
import { askAboutDuplicate, showModalBooking } from '@/data/booking/bookingPopups';
import { validateReservation } from '@/data/booking/validateReservation';
import { openWeekCalendarOfTab } from '@/data/destinations';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { getAccessToken, getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showAlert, showFullModal } from '@/data/util/popups';
import { fieldsOf } from '@/data/util/response';
import { longestTreatment } from '@/features/search/shop/shop.rules';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';
import { t } from '@/resources/translator';
import type { VerifiedTime } from '@/types/booking';
import type { ShopListItem } from '@/types/shop';
import type { SearchTime } from '@/types/state';

import { duplicateOf } from '../booking/duplicate';
import { ModalBooking } from '../modal/ModalBooking';
import {
  calendarParams,
  calendarReservation,
  chosenTime,
  courseMinutes,
  eventsOf,
  therapistQuery,
  visitText,
  withoutNomination,
} from './shopCard.rules';

const { btnNone, btnLast, btnOther } = AnalyticsName.TopScreenChooseTime;
/** A popup shown from the button of another one would close with it. */
const POPUP_GONE = 200;

const searchNow = () => getState().stack.paramsLoadHome;
const isModalOn = () => isTrue(getState().stack.flagHighLoad?.type_customer_content_variations);

/** The ways from a shop's card into a booking. Each takes the search as it is at the tap. */
export function useShopBooking(shop: ShopListItem, eventShop: string | undefined, type: number) {
  const { send } = useSendingLock();
  const events = () => eventsOf(eventShop, type, isModalOn());

  const openCalendar = (chosen?: SearchTime, isNominated = false) =>
    openWeekCalendarOfTab({
      ...calendarParams(shop, { ...searchNow(), ...chosen }),
      // A group can't nominate there, and is told so.
      forceShowTpNotAvailable: isNominated,
      eventTrackingType: events().calendarComplete,
    });

  const verify = (record: VerifiedTime) => {
    const search = searchNow();
    return withOverlay(() =>
      validateReservation({
        ...chosenTime(shop, record, search),
        slot: {
          ...record.reservableTimeItem,
          treatment_minutes: courseMinutes(shop, search),
          product_ids: shop.product_ids,
        },
      }),
    );
  };

  const confirm = async (record: VerifiedTime) => {
    const verified = await verify(record);
    if (!verified) return;
    continueBooking(
      bookingParams(
        { ...chosenTime(shop, verified, searchNow()), verified },
        {
          loginAction: Constant.KEY_LOGIN_ACTION.SHOP_DETAIL_CONFIRM,
          eventTrackingType: events().timeComplete,
        },
      ),
    );
  };

  const chooseOnCalendar = async (record: VerifiedTime) => {
    const verified = await verify(record);
    if (!verified) return;
    const search = searchNow();
    const { searchConditonObj, reservableTimeItem } = verified;
    openWeekCalendarOfTab({
      dataDetail: { ...shop, remarks: verified.remarks },
      shop_no: shop.shop_no,
      paramReservation: {
        ...calendarReservation(shop, search, search.target_date, reservableTimeItem?.time),
        listTherapist: searchConditonObj?.listTherapist,
      },
      tpDefault: null,
      eventTrackingType: events().timeComplete,
    });
  };

  const chooseForEach = async (record: VerifiedTime) => {
    const search = searchNow();
    const query = therapistQuery(shop, record, search);
    const therapists = await unlessLeft(
      withOverlay(() => fieldsOf(getListTherapistAvaiable(query))),
    ).catch(tellFailure);
    if (!therapists) return;
    NavigationHelper.navigate('MultipleTherapistScreen', {
      data: {
        ...bookingParams(chosenTime(shop, record, search), {
          loginAction: Constant.KEY_LOGIN_ACTION.SHOP_DETAIL_CONFIRM,
          eventTrackingType: events().timeComplete,
        }),
        query,
      },
      data_therapist: therapists,
    });
  };

  const askForNomination = (record: VerifiedTime) => {
    const { auth } = getState();
    const isAlone = Number(searchNow().number_of_customers) === 1;
    const hasLast = !!getAccessToken(auth) && isAlone && !!record.reservableTimeItem?.therapist_id;
    const choose = (button: string) => {
      if (button === t('TopScreen.btn_01')) {
        logEvent(btnNone, { customer_id: getCustomerID(auth) });
        return confirm(withoutNomination(record));
      }
      if (button === t('TopScreen.btn_02')) {
        logEvent(btnLast);
        return confirm(record);
      }
      if (!isAlone) return chooseForEach(record);
      logEvent(btnOther);
      return chooseOnCalendar(withoutNomination(record));
    };
    showModalBooking({
      title: t('TopScreen.titlePopupConfirm'),
      subTitle: t('TopScreen.subTitlePopupConfirm'),
      message: visitText(shop, record),
      buttons: [t('TopScreen.btn_01'), t('TopScreen.btn_02'), t('TopScreen.btn_03')],
      disable: [false, !hasLast, false],
      callback: (button) => void send(async () => choose(button)),
    });
  };

  /** The time with the customer's last nomination, and a reservation that overlaps it. */
  const lookUp = async (time: string) => {
    const search = searchNow();
    // Whoever was never there may have none.
    const bare = searchConditionOf(chosenTime(shop, { reservableTimeItem: { time } }, search));
    const complete = (record: unknown) => ({ ...bare, ...(record as object) }) as VerifiedTime;
    try {
      const answer = await unlessLeft(
        withOverlay(() =>
          getTherapistTop(
            courseMinutes(shop, search),
            shop.id ?? '',
            time,
            search.target_date,
            shop.product_ids ?? '',
          ),
        ),
      );
      return { record: answer && complete(answer.data.data) };
    } catch (failure) {
      const { data, data_duplicate: other } = duplicateOf(failure);
      if (data || other) return { record: complete(data), other };
      tellFailure(failure);
      return {};
    }
  };

  const bookDirectly = (time: string | undefined) => {
    if (!time) return;
    void send(async () => {
      const { record, other } = await lookUp(time);
      if (!record) return;
      if (other) {
        const create = () => void setTimeout(askForNomination, POPUP_GONE, record);
        askAboutDuplicate(other, { create });
      } else askForNomination(record);
    });
  };

  const openModal = (time: string | undefined) => {
    const { auth } = getState();
    trackingClickTime({
      members_card_no: getMemberCardNo(auth),
      screen_type: 1,
      select_day: searchNow().target_date,
      select_time: time,
      number_of_people: null,
      treatment_time: null,
      nominated: null,
      is_available: null,
      shop_id: shop.id ?? '',
    }).catch(() => undefined);
    showFullModal(
      <ModalBooking
        dataShop={shop}
        timeSelectedFromTop={time}
        eventTrackingType={events().timeComplete}
        onGoToWeekCalendar={openCalendar}
      />,
      dismissPopup,
    );
  };

  return {
    openCalendar: () => openCalendar(),
    showConfirmBooking: (time: string | undefined) => {
      if (isModalOn()) return openModal(time);
      const longest = longestTreatment(shop, searchNow().treatment_minutes);
      if (!longest) return bookDirectly(time);
      showAlert({
        title: t('TopScreen.please_confirm'),
        message: t('TopScreen.notify_shop_pack', { time: longest }),
        callback: () => setTimeout(bookDirectly, POPUP_GONE, time),
      });
    },
  };
}
