import { useCallback, useEffect, useMemo, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { getReservationDetail, getReservationDetailV2 } from '@/data/api/reservations';
import { openHome } from '@/data/destinations';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { useLoading } from '@/data/requests/useLoading';
import { useReconnection } from '@/data/requests/useReconnection';
import { getDataReservationDetail, getReservationIncomingAction } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload, selectIsServed, selectReservationDetail } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { getMemberCardNo } from '@/data/util/customer';
import { showAlert, showError } from '@/data/util/popups';
import { BrokenAnswer, recordOf } from '@/data/util/response';
import { useClock, useVisit } from '@/data/util/useClock';
import { useNewest } from '@/data/util/useNewest';
import { storeCourses, useOfferedMenus } from '@/features/reservation/menu/useOfferedMenus';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { Id } from '@/types/base';
import type { ReservationDetail } from '@/types/reservation';

import {
  isOfReservation,
  isPast,
  premiumMattressProduct,
  readReservation,
} from './reservation.rules';

/** Fails for a record that can't be shown. */
export async function readDetail(id: Id | undefined): Promise<ReservationDetail | undefined> {
  const read = isTrue(selectHighload(getState()).flag_show_menu_shop)
    ? getReservationDetailV2
    : getReservationDetail;
  const detail = await recordOf(read(id ?? '', getMemberCardNo(getState().auth)));
  if (detail && !readReservation(detail)) throw new BrokenAnswer(detail);
  return detail;
}

interface Notice {
  title?: string;
  message?: string;
}

/**
 * The reservation on the screen, read again whenever the customer comes to it, or it is asked for
 * again.
 */
export function useReservation(asked: { id?: Id } | undefined) {
  const id = asked?.id;
  const stored = useAppSelector(selectReservationDetail);
  const isServed = useAppSelector(selectIsServed);
  /** Not known yet where a link has just started the app. Their page has a record of its own. */
  const hasShopMenus = useAppSelector((state) => isTrue(selectHighload(state).flag_show_menu_shop));
  const [hasFailed, setFailed] = useState(false);
  const [isCutOff, setCutOff] = useState(false);
  const isOwn = isOfReservation(stored, id);
  const hasChanged = isOwn && !!stored.hasChanged;
  // After a change the old record would look as if nothing had come of it.
  const isStored = isOwn && !(hasFailed && hasChanged);
  const reservation = useMemo(
    () => (isStored ? readReservation(stored) : undefined),
    [stored, isStored],
  );
  const { isLoading, load } = useLoading();
  const newest = useNewest();
  const offered = useOfferedMenus(reservation, load);
  const { readMenus } = offered;
  const visit = useVisit();
  useClock();

  useEffect(() => {
    // Others read the record from the store and must not find the reservation that was open before.
    if (!isOfReservation(selectReservationDetail(getState()), id)) {
      dispatch(getDataReservationDetail({}));
      storeCourses({});
    }
  }, [id]);

  const read = useCallback(
    (isQuiet: boolean) =>
      load(async () => {
        const isNewest = newest();
        const isHere = NavigationHelper.stay();
        try {
          const detail = await readDetail(asked?.id);
          const loaded = detail && readReservation(detail);
          if (!isNewest() || !loaded) return undefined;
          setFailed(false);
          setCutOff(false);
          dispatch(getDataReservationDetail(detail));
          return loaded;
        } catch (failure) {
          if (!isNewest()) return undefined;
          const { kind, title, reason } = failureOf(failure);
          setCutOff(kind === 'noConnection');
          const held = selectReservationDetail(getState());
          // Without a reason it is a gateway that lets nothing through.
          if (kind === 'refused' && reason && isHere()) {
            openHome();
            showAlert({ title, message: reason });
            // The home may still show what is gone.
            dispatch(getReservationIncomingAction());
          } else if (isOfReservation(held, asked?.id) && !held.hasChanged) {
            // Whoever has gone on finds it read anew when they come back. And after a change, what was just
            // saved stands there: an alert would sound as if it had not been.
            if (isHere() && !isQuiet) tellFailure(failure);
          } else {
            setFailed(kind !== 'cancelled');
          }
          return undefined;
        }
      }),
    [asked, load, newest],
  );

  const readAll = useCallback(
    async (isQuiet: boolean) => {
      const loaded = await read(isQuiet);
      if (loaded) void readMenus(loaded);
    },
    [read, readMenus],
  );

  useEffect(() => {
    if (visit > 0 && isServed) void readAll(false);
  }, [visit, isServed, hasShopMenus, readAll]);
  // What stands there may have been changed by whatever lost its answer. Nobody asked for this: it fails
  // in silence.
  useReconnection(visit > 0 && isCutOff, () => void readAll(true));

  /** For the screens that change the reservation; they may have something to tell. */
  const callbackCompleteBooking = useCallback(
    async (notice?: Notice) => {
      await readAll(true);
      if (notice) showError(notice.title, notice.message);
    },
    [readAll],
  );

  return {
    reservation,
    hasShopMenus,
    ...offered,
    productIdPremiumMattress: reservation
      ? premiumMattressProduct(reservation.reservations, offered.menus)
      : null,
    /** Once the treatment has begun nothing can be changed any more. */
    hasBegun: !!reservation && isPast(reservation),
    /** There is nothing to show. */
    hasFailed: hasFailed && !reservation,
    /** A change has been saved, and what it has made of the reservation is not read yet. */
    hasChanged,
    isLoading,
    load,
    reload: () => readAll(false),
    /** After a change, the reservation alone: the menus to choose from stay where they are. */
    refresh: () => read(true),
    callbackCompleteBooking,
  };
}

export type LoadedReservation = ReturnType<typeof useReservation>;
