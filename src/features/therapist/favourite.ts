import { dispatch, getState } from '@/data/access';
import { addTherapistFavourite } from '@/data/api/therapists';
import { tellFailure } from '@/data/requests/failure';
import { changeTPFavorite, reloadTPFavorite } from '@/data/store/actions/stack';
import { createChannel } from '@/data/util/channel';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { isFavourite } from '@/data/util/favouriteTherapists';
import { showError } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Flag, Id, ShopId } from '@/types/base';
import type { FavouriteChange } from '@/types/therapist';

const hearts = createChannel<FavouriteChange>();

/** Keeps what a screen has read in step with the hearts of all others. */
export const useFavouriteChanges = hearts.useChanges;

function announce(change: FavouriteChange) {
  dispatch(changeTPFavorite(change));
  hearts.announce(change);
}

const showFavouriteError = (message: string) => showError(t('Therapist.favouriteError'), message);

const undone = (change: FavouriteChange): FavouriteChange => ({
  ...change,
  status: change.status === 1 ? 0 : 1,
});

/**
 * Changes the customer's favourites, none of which may be as wanted already. Every list shows it at
 * once, and the former state again when the server refuses. True when the server has taken them.
 */
export async function changeFavourites(
  changes: FavouriteChange[],
  onError: (message: string) => void = showFavouriteError,
): Promise<boolean> {
  const customer = getCustomerID(getState().auth);
  const isHere = () => sameId(getCustomerID(getState().auth), customer);

  changes.forEach(announce);
  try {
    const isDone = responseSuccess(await addTherapistFavourite(changes));
    if (!isHere()) return false;
    // Again: a list may have arrived meanwhile that was read before.
    changes.map((change) => (isDone ? change : undone(change))).forEach(announce);
    if (isDone) dispatch(reloadTPFavorite());
    return isDone;
  } catch (failure) {
    if (!isHere()) return false;
    changes.map(undone).forEach(announce);
    tellFailure(failure, (_, text) => onError(text));
    return false;
  }
}

/** Adds a therapist at a shop to the customer's favourites, or takes them out. */
export const toggleFavourite = (
  { therapist_id, is_favorite }: { therapist_id?: Id | null; is_favorite?: Flag },
  shopId: ShopId | undefined,
  onError?: (message: string) => void,
): Promise<boolean> =>
  changeFavourites(
    [
      {
        status: isFavourite(is_favorite) ? 0 : 1,
        therapist_id: therapist_id ?? 0,
        mst_shop_id: shopId ?? 0,
      },
    ],
    onError,
  );
