import { useEffect, useEffectEvent, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { getAllCoachs } from '@/data/api/content';
import { isCancelled } from '@/data/api/request';
import { fetchDataCalendarEntry, getTherapistDetail } from '@/data/api/therapists';
import { therapistCalendar } from '@/data/booking/weekCalendar';
import { useLoading } from '@/data/requests/useLoading';
import { bookedShop } from '@/data/shops/bookedShop';
import { setTpCoach } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withFavourite } from '@/data/util/favouriteTherapists';
import { isArray } from '@/data/util/lists';
import { dismissPopup, showNotifyMessage } from '@/data/util/popups';
import { listOf, payloadOf, responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { appVersion } from '@/platform/device';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { Id, ShopId, ShopNo } from '@/types/base';
import type { SearchTime } from '@/types/state';
import type { ScheduleDay, TherapistDetail } from '@/types/therapist';

import { toggleFavourite, useFavouriteChanges } from '../favourite';

export interface TherapistCardProps {
  therapistId?: Id | null;
  shopNo?: ShopNo;
  /** The shop's id inside the backend, for a card that doesn't name it. */
  shopId?: ShopId;
  /** Closes the card; without it the popup is closed. */
  onClose?: (isVisible: false) => void;
  /** What its calendars begin with, in place of the home's search. */
  search?: SearchTime;
  /** Books in the caller's own way. */
  openCalendar?: () => void;
  /** Takes a day on which the therapist works; with null the days only tell of it. */
  openDay?: ((date: string) => void) | null;
  /** A reservation is being changed: nothing leads to another booking. */
  isChange?: boolean;
  /** Runs when the card leads on to a calendar, after it has closed. */
  onLeave?: () => void;
  /** "tp_match": opened from the proposed therapists. */
  bookingSource?: string;
  /** Tells of a refusal; without it an alert does. */
  onError?: (message: string) => void;
  /** A screen of its own, which is left when there is nothing to show. */
  leaveScreen?: () => void;
}

const GUIDE = 40;

/** The guide to the cards is read once in a run of the app. */
function useGuide() {
  const guide = useAppSelector(({ stack }) => stack.tpCoach);
  useEffect(() => {
    const { stack, auth } = getState();
    if (sameId(stack.tpCoach?.id, GUIDE)) return;
    getAllCoachs({
      customer_id: getCustomerID(auth),
      type: stack.theme === 'light' ? 1 : 2,
      version: appVersion,
      display_all: true,
    })
      .then((answer) => {
        const list = responseSuccess(answer) ? answer.data.data : undefined;
        const found = isArray(list) && list.find(({ id }) => sameId(id, GUIDE));
        if (found) dispatch(setTpCoach(found));
      })
      // The card can do without it.
      .catch(() => undefined);
  }, []);
  return guide;
}

interface Card {
  detail?: TherapistDetail;
  /** Nothing where it can't be read. */
  schedule?: readonly ScheduleDay[];
}

const readSchedule = (therapist: Id, shopId: ShopId = '') =>
  listOf(fetchDataCalendarEntry(shopId, therapist)).catch(() => undefined);

export function useTherapistCard(props: TherapistCardProps) {
  const { therapistId, shopNo, shopId, leaveScreen } = props;
  const [{ detail, schedule }, setCard] = useState<Card>({});
  const { isLoading, load } = useLoading();
  const begin = useNewest();
  const guide = useGuide();
  const mstShopId = detail?.shop_id ?? shopId;

  const close = () => {
    if (props.onClose) props.onClose(false);
    else dismissPopup();
  };

  const readCard = useEffectEvent(async (therapist: Id, shop: ShopNo) => {
    const isNewest = begin();
    try {
      const found = await payloadOf(getTherapistDetail(therapist, shop));
      if (!found || !isNewest()) return;
      const days = await readSchedule(therapist, found.shop_id ?? shopId);
      if (isNewest()) setCard({ detail: found, schedule: days });
    } catch (failure) {
      if (!isNewest()) return;
      if (!isCancelled(failure)) showNotifyMessage(t('Kit.loadFailed'), t('Kit.checkConnection'));
      if (leaveScreen) leaveScreen();
      else close();
    }
  });
  useEffect(() => {
    if (therapistId && shopNo) void load(() => readCard(therapistId, shopNo));
  }, [load, therapistId, shopNo]);

  useFavouriteChanges((change) =>
    setCard((card) => ({
      ...card,
      detail: card.detail && withFavourite([card.detail], change, mstShopId)[0],
    })),
  );

  const openCalendar = () => {
    if (props.openCalendar) {
      close();
      props.openCalendar();
      return;
    }
    // The calendar of nobody would stay empty.
    if (!detail || !therapistId) return;
    close();
    props.onLeave?.();
    NavigationHelper.navigate(
      'WeekCalendarTopScreen',
      therapistCalendar(
        {
          therapist_id: therapistId,
          therapist_name: detail.therapist_name,
          nomination_fee: detail.nomination_fee,
          shopId: mstShopId,
          shopNo: detail.shop_no ?? 0,
          businessStartTime: detail.business_start_time,
          record: detail,
        },
        {
          flagShowListShop: true,
          showChoosePerson: '0',
          search: props.search,
          eventTrackingType: AnalyticsName.ModalInfoTherapist.complete_res_from_tp_card_calendar,
          ...(props.bookingSource === 'tp_match' && {
            eventTrackingParam: { tpcard_open_from: 'tp_match' },
          }),
        },
      ),
    );
  };

  /** The day calendar, on a day on which the therapist works. */
  const openDay = (target_date: string) => {
    if (!leaveScreen) close();
    if (props.openDay) {
      props.openDay(target_date);
      return;
    }
    props.onLeave?.();
    NavigationHelper.navigate('CalendarScreenV2', {
      dataShop: bookedShop({
        id: mstShopId,
        no: shopNo,
        record: { shop_name: detail?.shop_name, twilio_number: detail?.twilio_number },
      }),
      tpDefault: {
        therapist_id: therapistId,
        therapist_type: 'PERSONAL',
        therapist_name: detail?.therapist_name,
        nomination_fee: detail?.nomination_fee,
      },
      searchCondition: { ...props.search, target_date },
      offersShorter: true,
    });
  };

  const reloadSchedule = async () => {
    const isNewest = begin();
    const days = await readSchedule(therapistId ?? '', mstShopId);
    if (isNewest()) setCard((card) => ({ ...card, schedule: days }));
  };

  return {
    detail,
    schedule,
    reloadSchedule: () => load(reloadSchedule),
    isLoading,
    guide,
    close,
    toggleFavourite: () =>
      load(() =>
        toggleFavourite(
          { therapist_id: therapistId, is_favorite: detail?.is_favorite },
          mstShopId,
          props.onError,
        ),
      ),
    openCalendar: props.isChange ? undefined : openCalendar,
    openDay: props.openDay === null || (props.isChange && !props.openDay) ? undefined : openDay,
  };
}
