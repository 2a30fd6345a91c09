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
import { tellFailure } from '@/data/util/failure';
import { showAlert, showError } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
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
  // Once the treatment has begun nothing can be changed any more.
  const [begun, setBegun] = useState<Id>();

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
        const leave = (failure: unknown) => {
          if (!isNewest()) return;
          tellFailure(failure, (title, text) => {
            openHome();
            showAlert(title, text);
          });
        };
        try {
          const read = isTrue(selectHighload(getState()).flag_show_menu_shop)
            ? getReservationDetailV2
            : getReservationDetail;
          const answer = await read(id ?? '', getMemberCardNo(getState().auth));
          if (!isNewest() || !responseSuccess(answer)) return;
          const loaded = readReservation(answer.data);
          if (!loaded) {
            leave(undefined);
            return;
          }
          if (isPast(loaded)) setBegun(id);
          dispatch(getDataReservationDetail(answer.data));

          void readMenus(loaded).then(async ({ menus: all, hasFirst }) => {
            if (!isNewest()) return;
            setMenus(all);
            if (hasFirst) await load(() => storeCourses(loaded));
          });
        } catch (failure) {
          leave(failure);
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
    hasBegun: begun !== undefined && begun === id,
    isLoading,
    load,
    callbackCompleteBooking,
  };
}
