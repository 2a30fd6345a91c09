import { useCallback, useMemo, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { getAvailableCoursesMinutes, getHistoryMenu } from '@/data/api/menus';
import {
  getCoursesMinutesId,
  getTypesCoursesMinutes,
  sortedCategories,
} from '@/data/booking/courses';
import { useLoading } from '@/data/requests/useLoading';
import {
  updateCoursesMinutes,
  updateCoursesMinutesId,
  updateCoursesMinutesType,
} from '@/data/store/actions/stack';
import { selectReservationDetail } from '@/data/store/selectors';
import { fieldsOf } from '@/data/util/response';
import {
  isOfReservation,
  menuRequest,
  withBookedOptions,
  type Reservation,
} from '@/features/reservation/detail/reservation.rules';
import type { CustomiseCategory, MenuHistoryEntry } from '@/types/booking';
import type { ReservationEntry } from '@/types/reservation';

export function storeCourses(courses: Record<string, CustomiseCategory>): void {
  const categories = sortedCategories(courses);
  dispatch(updateCoursesMinutes(courses));
  dispatch(updateCoursesMinutesType(getTypesCoursesMinutes(categories)));
  dispatch(updateCoursesMinutesId(getCoursesMinutesId(categories)));
}

/** The shop's courses of the day, by which the menus are drawn. Not every shop has a list of them. */
async function readCourses({ first, date }: Reservation): Promise<boolean> {
  const courses = await fieldsOf(getAvailableCoursesMinutes(first.mst_shop_id ?? '', date));
  // The customer may have opened another reservation meanwhile.
  if (courses && isOfReservation(selectReservationDetail(getState()), first.reservation_id)) {
    storeCourses(courses);
  }
  return !!courses;
}

/**
 * What a person's menus depend on: those for another length or time are not shown. Not the address: any
 * saved change gives that of the account to whoever had none.
 */
const conditionsOf = (reservation: Reservation, person: ReservationEntry) =>
  JSON.stringify({ ...menuRequest(reservation, person, null), email: undefined });

type Load = <T>(action: () => Promise<T>) => Promise<T>;

/** The menus that each person can change to; none for a person whose menus could not be read. */
export function useOfferedMenus(reservation: Reservation | undefined, cover: Load) {
  const [held, setHeld] = useState<Readonly<Record<string, MenuHistoryEntry[]>>>({});
  const { isLoading, load } = useLoading();

  const readMenus = useCallback(
    async (of: Reservation): Promise<void> => {
      const readFor = async (person: ReservationEntry) => {
        const request = menuRequest(of, person, getState().auth.userInfo);
        const answer = await fieldsOf(getHistoryMenu(request));
        if (!answer) return;
        // Without the courses nobody could tell which of the menus is booked.
        if (person === of.first && !(await cover(() => readCourses(of)))) return;
        const menus = answer.menu_common ?? [];
        setHeld((before) => ({ ...before, [conditionsOf(of, person)]: menus }));
      };
      await load(() => Promise.allSettled(of.reservations.map(readFor)));
    },
    [load, cover],
  );

  const menus = useMemo(
    () =>
      reservation?.reservations.map((person) => {
        const offered = held[conditionsOf(reservation, person)];
        return offered && withBookedOptions(offered, person);
      }) ?? [],
    [reservation, held],
  );

  return { menus, isReadingMenus: isLoading, readMenus };
}
