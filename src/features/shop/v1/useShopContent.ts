import dayjs from 'dayjs';
import { useMemo, useState } from 'react';

import { getState } from '@/data/access';
import { updateShopLike } from '@/data/api/shops';
import { isChosenByEach } from '@/data/booking/nomination';
import {
  indexNearTimeSelected,
  mapTimesAvailable,
  slotMinutes,
  type Slot,
} from '@/data/booking/slots';
import { openWeekCalendarOfTab } from '@/data/destinations';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getSortDayJP } from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { withOverlay } from '@/data/util/overlay';
import { useSteady } from '@/data/util/useSteady';
import { webViewTessaro } from '@/data/util/webPages';
import {
  offerWaiting,
  setSeveralTimes,
  type WaitingSetup,
} from '@/features/calendar/waiting/offerWaiting';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { shareText } from '@/platform/share';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { SearchCondition } from '@/types/booking';

import {
  noticeOf,
  settingOf,
  weekCalendarParams,
  type ChosenTherapist,
} from '../booking/handOff.rules';
import { useBookingError } from '../page/useBookingError';
import { useShopPage, type ShopPageProps } from '../page/useShopPage';
import type { Answer } from './information.rules';
import { useTimeBooking } from './useTimeBooking';

/** Above the tabs, where a cancelled reservation leads to its shop again. */
const OVER_TABS = 'ShopDetailCancel';

/** What the controls of the page do. */
export function useShopContent(props: ShopPageProps) {
  const page = useShopPage(props);
  const { facts, book, shopNo } = page;
  const { condition, shop, shopId } = facts;
  const isOverTabs = props.route.name === OVER_TABS;
  const { send } = useSendingLock();

  const goToWeekCalendar = (therapist?: ChosenTherapist) =>
    book(() => {
      const callBackUpdateParam = (chosen: SearchCondition) => {
        // A group can't say there that it nominates: what it has said here holds.
        const isGroupStill = isChosenByEach(condition) && Number(chosen.numberOfCustomers) > 1;
        const take = therapist || isGroupStill ? page.takeSearch : page.callBackUpdateParam;
        take(chosen);
      };
      const calendar = { ...weekCalendarParams(facts, therapist), callBackUpdateParam };
      if (isOverTabs) NavigationHelper.navigate('WeekCalendarCancel', calendar);
      else openWeekCalendarOfTab(calendar);
    });
  useBookingError(props, goToWeekCalendar, true);

  const waitingSetup = (wanted = facts, time?: string): WaitingSetup => ({
    shopId,
    setting: (existing) => settingOf(wanted, getState().auth, time, existing),
  });

  const isFavourite = useAppSelector(({ stack }) =>
    stack.shopFavorites.some((favourite) => !!shopId && sameId(favourite.shop_id, shopId)),
  );

  return {
    ...page,
    isFavourite,
    times: useShownTimes(page),
    eventParam: useMemo(
      () => ({ customer_id: page.customerId, shop_no: shopNo }),
      [page.customerId, shopNo],
    ),
    goToWeekCalendar,
    choose: useTimeBooking(facts),
    wait: ({ time, ...course }: Slot) =>
      book(() => {
        const day = condition.targetDate.targetDateEN;
        const date = `${dayjs(day).format('YYYY/MM/DD')} (${getSortDayJP(day)})`;
        // The shop may give no treatment as long as the search's.
        const minutes = slotMinutes(course, condition.coursesMinutes.treatment_minutes);
        const coursesMinutes = { id: course.product_ids, treatment_minutes: minutes };
        const wanted = { ...facts, condition: { ...condition, coursesMinutes } };
        offerWaiting(waitingSetup(wanted, time), {
          date,
          times: time,
          notice: (existing) => noticeOf(wanted, getState().auth, time, existing),
        });
      }),
    setWaiting: () => book(() => void setSeveralTimes(waitingSetup())),
    changeCondition: () =>
      NavigationHelper.navigate('ChoosePerson', {
        shopId,
        searchConditionObj: condition,
        shopDetail: shop,
        callBackUpdateParam: page.callBackUpdateParam,
      }),
    openRanking: () => {
      const shownIn = isOverTabs ? 'Cancel' : getState().bottom.routeName;
      NavigationHelper.navigate(`TherapistRanking${shownIn}`, { tabIndex: 1 });
    },
    share: () =>
      shareText(t('ShopDetail.shareText', { shop: shop.shop_name, url: webViewTessaro(shopNo) })),
    answerLike: (answer: Answer) =>
      send(() =>
        withOverlay(async () => {
          await updateShopLike(shopNo, answer).catch(tellFailure);
          await page.reloadLike();
        }),
      ),
    waitingRecords: () => settingOf(facts, getState().auth),
  };
}

/** The day's times, if wished without those that are taken. */
function useShownTimes({ params, facts, data }: ReturnType<typeof useShopPage>) {
  const [isHidden, setHidden] = useState(isTrue(params.params?.isShowError));
  const all = mapTimesAvailable(data.times);
  const slots = useSteady(isHidden ? all.filter(({ color }) => color !== 'gray') : all);
  const { availableTime = '' } = facts.condition;
  const searched = slots.findIndex(({ time }) => time === availableTime);
  return {
    slots,
    place: searched < 0 ? indexNearTimeSelected(availableTime, slots) : searched,
    isHidden,
    hide: (isOn: boolean) => {
      logEvent(AnalyticsName.ShopDetail.waitlist_hide_toggle);
      setHidden(isOn);
    },
  };
}

export type ShopContentState = ReturnType<typeof useShopContent>;
