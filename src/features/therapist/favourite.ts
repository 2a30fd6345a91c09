import { useEffect, useEffectEvent } from 'react';

import { addTherapistFavourite } from '@/data/api/therapists';
import { dispatch, getState } from '@/data/store/access';
import { changeTPFavorite, reloadTPFavorite } from '@/data/store/actions/stack';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { tellFailure } from '@/data/util/failure';
import { isFavourite } from '@/data/util/favouriteTherapists';
import { showError } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Flag, Id, ShopId } from '@/types/base';
import type { FavouriteChange } from '@/types/therapist';

type Listener = (change: FavouriteChange) => void;

const listeners = new Set<Listener>();

function announce(change: FavouriteChange) {
  dispatch(changeTPFavorite(change));
  listeners.forEach((listener) => listener(change));
}

/** Keeps what a screen has read in step with the hearts of all others. */
export function useFavouriteChanges(apply: Listener): void {
  const tell = useEffectEvent(apply);
  useEffect(() => {
    const listener: Listener = (change) => tell(change);
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }, []);
}

const showFavouriteError = (message: string) => showError(t('Therapist.favouriteError'), message);

/**
 * Adds a therapist at a shop to the customer's favourites, or takes them out. Every list shows it at
 * once, and the former state again when the server refuses.
 */
export async function toggleFavourite(
  { therapist_id, is_favorite }: { therapist_id?: Id | null; is_favorite?: Flag },
  shopId: ShopId | undefined,
  onError: (message: string) => void = showFavouriteError,
): Promise<void> {
  const before = isFavourite(is_favorite);
  const changeTo = (isLiked: boolean): FavouriteChange => ({
    status: isLiked ? 1 : 0,
    therapist_id: therapist_id ?? 0,
    mst_shop_id: shopId ?? 0,
  });
  const change = changeTo(!before);
  const customer = getCustomerID(getState().auth);
  const isHere = () => sameId(getCustomerID(getState().auth), customer);

  announce(change);
  try {
    const isDone = responseSuccess(await addTherapistFavourite([change]));
    if (!isHere()) return;
    // Again: a list may have arrived meanwhile that was read before.
    announce(changeTo(isDone ? !before : before));
    if (isDone) dispatch(reloadTPFavorite());
  } catch (failure) {
    if (!isHere()) return;
    announce(changeTo(before));
    tellFailure(failure, (_, text) => onError(text));
  }
}
