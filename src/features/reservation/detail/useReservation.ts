import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';

import { getAvailableCoursesMinutes } from '@/data/api/booking';
import { getReservationDetail, getReservationDetailV2 } from '@/data/api/reservations';
import { getHistoryMenu } from '@/data/api/therapists';
import { dispatch, getState } from '@/data/store/access';
import {
  getDataReservationDetail,
  updateCoursesMinutes,
  updateCoursesMinutesId,
  updateCoursesMinutesType,
} from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload, selectReservationDetail } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { getCoursesMinutesId, getTypesCoursesMinutes, sortedCategories } from '@/data/util/courses';
import { getMemberCardNo } from '@/data/util/customer';
import { failureOf, tellFailure } from '@/data/util/failure';
import { showAlert, showError } from '@/data/util/popups';
import { BrokenAnswer, recordOf, responseSuccess } from '@/data/util/response';
import { useClock } from '@/data/util/useClock';
import { useLoading } from '@/data/util/useLoading';
import { useNewest } from '@/data/util/useNewest';
import { openHome } from '@/data/util/destinations';
import type { Id } from '@/types/base';
import type { MenuHistoryEntry } from '@/types/booking';

import {
  isOfReservation,
  isPast,
  menuRequest,
  premiumMattressProduct,
  readReservation,
  type Reservation,
  withBookedOptions,
} from './reservation.rules';

/** The menus that each person can change to; an empty list where they can't be read. */
async function readMenus(reservation: Reservation) {
  const { userInfo } = getState().auth;
  const answers = await Promise.all(
    reservation.reservations.map((person) =>
      getHistoryMenu(menuRequest(reservation, person, userInfo)).catch(() => undefined),
    ),
  );
  return {
    hasFirst: !!answers[0],
    menus: answers.map((answer, person) =>
      withBookedOptions(answer?.data.menu_common, reservation.reservations[person]),
    ),
  };
}

/** The shop's courses, by which the menus are drawn. */
async function storeCourses({ first, date }: Reservation): Promise<void> {
  try {
    const answer = await getAvailableCoursesMinutes(first.mst_shop_id ?? '', date);
    if (!answer || !responseSuccess(answer)) return;
    dispatch(updateCoursesMinutes(answer.data));
    const categories = sortedCategories(answer.data);
    dispatch(updateCoursesMinutesType(getTypesCoursesMinutes(categories)));
    dispatch(updateCoursesMinutesId(getCoursesMinutesId(categories)));
  } catch {
    // The menus are drawn without them.
  }
}

interface Notice {
  title?: string;
  message?: string;
}

/** The reservation on the screen, read again whenever the screen comes to the front. */
export function useReservation(id: Id | undefined) {
  const stored = useAppSelector(selectReservationDetail);
  const isStored = isOfReservation(stored, id);
  const reservation = useMemo(
    () => (isStored ? readReservation(stored) : undefined),
    [stored, isStored],
  );
  const { isLoading, load } = useLoading();
  const newest = useNewest();
  const [menus, setMenus] = useState<MenuHistoryEntry[][]>([]);
  const [hasFailed, setFailed] = useState(false);
  useClock();

  useEffect(() => {
    // Others read the record from the store and must not find the reservation that was open before.
    if (!isOfReservation(selectReservationDetail(getState()), id)) {
      dispatch(getDataReservationDetail({}));
    }
  }, [id]);

  const reload = useCallback(
    () =>
      load(async () => {
        const isNewest = newest();
        try {
          const read = isTrue(selectHighload(getState()).flag_show_menu_shop)
            ? getReservationDetailV2
            : getReservationDetail;
          const detail = await recordOf(read(id ?? '', getMemberCardNo(getState().auth)));
          if (!isNewest() || !detail) return;
          const loaded = readReservation(detail);
          if (!loaded) throw new BrokenAnswer(detail);
          setFailed(false);
          dispatch(getDataReservationDetail(detail));

          void readMenus(loaded).then(async ({ menus: all, hasFirst }) => {
            if (!isNewest()) return;
            setMenus(all);
            if (hasFirst) await load(() => storeCourses(loaded));
          });
        } catch (failure) {
          if (!isNewest()) return;
          const { kind, title, text } = failureOf(failure);
          if (kind === 'refused') {
            openHome();
            showAlert(title, text);
          } else if (isOfReservation(selectReservationDetail(getState()), id)) {
            tellFailure(failure);
          } else {
            setFailed(kind !== 'cancelled');
          }
        }
      }),
    [id, load, newest],
  );

  useFocusEffect(
    useCallback(() => {
      void reload();
    }, [reload]),
  );

  /** For the screens that change the reservation; they may have something to tell. */
  const callbackCompleteBooking = useCallback(
    async (notice?: Notice) => {
      await reload();
      if (notice) showError(notice.title, notice.message);
    },
    [reload],
  );

  return {
    reservation,
    menus,
    productIdPremiumMattress: reservation
      ? premiumMattressProduct(reservation.reservations, menus)
      : null,
    /** Once the treatment has begun nothing can be changed any more. */
    hasBegun: !!reservation && isPast(reservation),
    /** There is nothing to show. */
    hasFailed: hasFailed && !reservation,
    isLoading,
    load,
    reload,
    callbackCompleteBooking,
  };
}
