import dayjs from 'dayjs';
import { useEffect, useState } from 'react';

import { getListInfoTherapistAvaiable } from '@/data/api/therapists';
import { getReservableTimesWarning } from '@/data/api/times';
import {
  bodyProductId,
  getDataCoursesMinutes,
  getTimeForShopInfoObj,
} from '@/data/booking/courses';
import { haveTherapist, therapistIdToString, therapistTypeStr } from '@/data/booking/nomination';
import { comingGroups, mapTimesAvailable } from '@/data/booking/slots';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { isHomeVisit } from '@/data/shops/shops';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { withOverlay } from '@/data/util/overlay';
import { askFirst, showAlert, showNotifyMessage } from '@/data/util/popups';
import { fieldsOf } from '@/data/util/response';
import { useClock } from '@/data/util/useClock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { now } from '@/platform/clock';
import { t } from '@/resources/translator';
import type { CancelWaitingRecord, CourseMinutes, SearchCondition } from '@/types/booking';
import type { NominationChoice } from '@/types/therapist';

import { storedNominations, type WaitingCondition, type WaitingOrigin } from '../records';
import { registerWaiting, removeWaiting, tellThatItIsSet } from '../register';
import {
  earliest,
  endTimes,
  hasTwins,
  isAfterClosing,
  isWished,
  rangesToBegin,
  startTimes,
  withPassedLeftOut,
  withStart,
  type Day,
  type Range,
} from './ranges.rules';

export interface WaitingSettingParams extends WaitingOrigin {
  searchCondition: { searchConditonObj?: Partial<SearchCondition> };
  /** The start time that was full. */
  timeSelected: string;
  timeEndSetting: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    NotificationSettingScreen: WaitingSettingParams;
  }
}

const usualCourses = (): CourseMinutes[] =>
  getDataCoursesMinutes().map((minutes) => ({
    id: bodyProductId(minutes),
    treatment_minutes: String(minutes),
  }));

/** Home-visit shops have treatments of their own lengths. */
function useCourses(isHomeVisit: boolean, shopId: WaitingCondition['shop_id'], date: string) {
  const [own, setOwn] = useState<CourseMinutes[]>();
  useEffect(() => {
    if (!isHomeVisit || !shopId) return;
    let isCurrent = true;
    void withOverlay(() => getTimeForShopInfoObj(shopId, date)).then(
      (courses) => isCurrent && setOwn(courses || undefined),
    );
    return () => {
      isCurrent = false;
    };
  }, [isHomeVisit, shopId, date]);
  return own ?? usualCourses();
}

/** What a request begins with whose day is over is the next day on which there is a time to wait for. */
function dayToBegin(
  old: CancelWaitingRecord | undefined,
  asked: string | undefined,
  closing: string | undefined,
): string {
  const today = getCurrentTimeJP().date;
  return (
    [old?.target_date?.slice(0, 10), asked, today].find(
      (day) => day && startTimes(day, closing).length > 0,
    ) ?? dayjs(today).add(1, 'day').format('YYYY-MM-DD')
  );
}

/** What the customer waits for at a shop: a new request, or a change of the one that stands. */
export function useWaitingCondition(params: Partial<WaitingSettingParams>) {
  const { shopInfoDetail: shop = {}, dataConfirmBooking: request = {}, modify = false } = params;
  const asked = params.searchCondition?.searchConditonObj ?? {};
  const old = modify ? params.oldReservation : undefined;
  useClock();

  const [persons, setPersons] = useState(
    Number(old?.number_of_customers ?? asked.numberOfCustomers) || 1,
  );
  const hadWish = !!old?.therapist_id || ['MALE', 'FEMALE'].includes(old?.nomination_type ?? '');
  const [isNominated, setNominated] = useState(
    hadWish || asked.haveTherapist !== 'なし' || haveTherapist(asked.listTherapist) !== 'なし',
  );
  const [minutes, setMinutes] = useState(
    Number(old?.treatment_minutes ?? asked.coursesMinutes?.treatment_minutes) || 60,
  );
  const [date, setDate] = useState(() =>
    dayToBegin(old, asked.targetDate?.targetDateEN, shop.business_end_time),
  );
  const lead = useAppSelector(
    (state) => Number(selectHighload(state).flag_set_latest_reservation_time) || 0,
  );
  const dayOf = (of: string): Day => ({
    date: of,
    opening: shop.business_start_time,
    closing: shop.business_end_time,
    lead,
  });
  const { timeSelected: time, timeEndSetting: until } = params;
  const [chosen, setRanges] = useState(() => rangesToBegin(dayOf(date), { time, until }, old));
  const ranges = chosen.map((range) => withPassedLeftOut(range, { date }));

  const courses = useCourses(isHomeVisit(shop.brand), request.shop_id, date);
  const course = courses.find(({ treatment_minutes }) => Number(treatment_minutes) === minutes);
  const [wishes] = useState(() => (old ? storedNominations(old) : asked.listTherapist));
  const [offered, setOffered] = useState<readonly NominationChoice[]>();
  const [isPicking, setPicking] = useState(false);
  const { send, isSending } = useSendingLock();

  const change = (index: number, range: Range) =>
    setRanges((before) => before.map((other, place) => (place === index ? range : other)));

  const conditionWith = (listTherapist: readonly NominationChoice[]): WaitingCondition => {
    const [first, second, third] = ranges;
    return {
      shopName: shop.shop_name,
      shop_id: request.shop_id,
      shop_no: request.shop_no,
      targetDate: date,
      coursesMinutes: { id: course?.id, treatment_minutes: minutes },
      numberOfCustomers: persons,
      listTherapist: listTherapist[0]?.therapist_type === 'NONE' ? [] : listTherapist,
      selectedDate: first?.start,
      selectedTime: first?.end,
      selectedLeftTimeTwo: second?.start ?? null,
      selectedRightTimeTwo: second?.end ?? null,
      selectedLeftTimeThree: third?.start ?? null,
      selectedRightTimeThree: third?.end ?? null,
    };
  };

  /** The free times of the condition; nothing when nothing was asked. */
  const readFree = ({ listTherapist, selectedDate = '' }: WaitingCondition) =>
    fieldsOf(
      getReservableTimesWarning({
        shopId: request.shop_id ?? '',
        date,
        treatmentMinutes: minutes,
        productId: course?.id ?? 1,
        persons,
        nominationType: therapistTypeStr(listTherapist),
        therapistId: therapistIdToString(listTherapist),
        startTime: selectedDate,
        businessStartTime: shop.business_start_time || '10:00',
      }),
    );

  const submit = async (listTherapist: readonly NominationChoice[]) => {
    if (hasTwins(ranges)) {
      showAlert({ message: t('WaitingCondition.twins') });
      return;
    }
    if (isAfterClosing(ranges, shop.business_end_time)) {
      showAlert({ message: t('WaitingCondition.afterClosing') });
      return;
    }
    const condition = conditionWith(listTherapist);
    const free = await unlessLeft(readFree(condition));
    if (!free) return;

    const whole = comingGroups(free.data_treatment_minutes ?? [], date);
    const times = whole.flatMap(({ time }) => time);
    const isSpace = times.some((time) => isWished(time, ranges));
    // Half an hour keeps nobody from waiting for more. It is offered besides, at times without more.
    const short = comingGroups(free.data_thirty_minutes ?? [], date).map((group) => ({
      ...group,
      time: group.time.filter((time) => !times.includes(time)),
    }));
    const isSet = !isSpace && !old;
    const isHere = NavigationHelper.stay();
    const end = NavigationHelper.ending();
    if (isSet && !(await registerWaiting(condition))) return;
    if (!isHere()) {
      if (isSet) tellThatItIsSet();
      return;
    }
    const open = isSet ? end : NavigationHelper.navigate;
    open('NotificationConfirmationScreen', {
      isSpace,
      listReservableTimesTmp: isSpace
        ? mapTimesAvailable([...whole, ...short]).filter(({ time }) => time >= earliest(ranges))
        : [],
      searchConditonObj: condition,
      shop_no: request.shop_no,
      dataConfirmBooking: request,
      shopInfoDetail: shop,
      oldReservation: params.oldReservation,
      modify,
      fromToTabBookingShopNear: params.fromToTabBookingShopNear,
    });
  };

  const trySubmit = (listTherapist: readonly NominationChoice[]) =>
    send(() =>
      withOverlay(async () => {
        try {
          await submit(listTherapist);
        } catch (failure) {
          tellFailure(failure);
        }
      }),
    );

  const openPicker = () =>
    send(() =>
      withOverlay(async () => {
        try {
          const question = getListInfoTherapistAvaiable(request.shop_id ?? '', date);
          const answer = await unlessLeft(fieldsOf(question));
          if (!answer) return;
          setOffered(answer.nomination_list);
          setPicking(true);
        } catch (failure) {
          tellFailure(failure);
        }
      }),
    );

  const remove = async () => {
    if (!old?.id) return;
    const isHere = NavigationHelper.stay();
    try {
      if (!(await withOverlay(() => removeWaiting(old)))) return;
      if (isHere()) NavigationHelper.navigate('BottomTabs', {}, { pop: true });
      showNotifyMessage(t('AppName'), t('SpecialWarning.notice_has_been_deleted'));
    } catch (failure) {
      tellFailure(failure);
    }
  };

  return {
    shop,
    isChange: !!old,
    persons,
    setPersons,
    isNominated,
    setNominated,
    courses,
    minutes,
    setMinutes,
    date,
    chooseDate: (other: string) => {
      if (other === date) return;
      setDate(other);
      setRanges(rangesToBegin(dayOf(other), { time, until }, old));
    },
    lastDate: dayjs(now()).add(1, 'year').format('YYYY-MM-DD'),
    ranges,
    startsNow: () => startTimes(date, shop.business_end_time),
    endsFrom: (start: string | undefined) => endTimes(start, shop.business_end_time),
    setStart: (index: number, start: string) => change(index, withStart(ranges[index], start)),
    setEnd: (index: number, end: string, start: string) => change(index, { start, end }),
    canSubmit: !!ranges[0],
    isSending,
    /** The sheet keeps whom the customer has chosen: they may come back to it. */
    picker: {
      modalIsVisible: isPicking,
      setModalIsVisible: setPicking,
      listTherapist: offered,
      therapistHistory: wishes,
      shopDetail: shop,
      shopId: request.shop_id,
      callBackSelectTherapist: (chosen: readonly NominationChoice[]) => {
        setPicking(false);
        void trySubmit(chosen);
      },
    },
    /** With a nomination the therapists are chosen first. */
    submit: () => {
      if (!isNominated) return trySubmit([]);
      if (persons === 1) return openPicker();
      const leaveOut = () => setNominated(false);
      return showAlert({
        message: t('WaitingCondition.oneByOne'),
        callback: leaveOut,
        dismissFromBackground: false,
        buttons: [t('Home.okay')],
        // The mark that closes it says the same.
        onClose: leaveOut,
      });
    },
    remove: () =>
      askFirst(
        {
          title: t('SpecialWarning.delete_popup_title'),
          message: t('SpecialWarning.delete_popup_des'),
          no: t('Home.no'),
          yes: t('Home.okay'),
        },
        () => send(remove),
      ),
  };
}

export type WaitingSetting = ReturnType<typeof useWaitingCondition>;
