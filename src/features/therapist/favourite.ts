import { addTherapistFavourite } from '@/data/api/therapists';
import { getState } from '@/data/store/access';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { tellFailure } from '@/data/util/failure';
import { showError } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Flag, Id, Numeric, ShopId } from '@/types/base';
import type { FavouriteChange } from '@/types/therapist';

/** 1 adds the therapist to the favourites, 0 takes them out. */
type FavouriteStatus = FavouriteChange['status'];

export const nextStatus = (isFavorite: Flag): FavouriteStatus =>
  isFavorite === true || sameId(Number(isFavorite), 1) ? 0 : 1;

const showFavouriteError = (message: string) => showError(t('Therapist.favouriteError'), message);

/**
 * A favourite is a therapist at one shop. True when the server has taken the change; a
 * failure is told.
 */
export async function sendFavourite(
  change: FavouriteChange,
  onError: (message: string) => void = showFavouriteError,
): Promise<boolean> {
  const customer = getCustomerID(getState().auth);
  try {
    const answer = await addTherapistFavourite([change]);
    return responseSuccess(answer) && getCustomerID(getState().auth) === customer;
  } catch (failure) {
    tellFailure(failure, (_, text) => onError(text));
    return false;
  }
}

/** How many customers have the therapist among their favourites after one has changed it. */
export function countNumberFavorite(
  status: FavouriteStatus,
  count: Numeric | null | undefined,
): number {
  const before = parseInt(String(count ?? 0), 10) || 0;
  return status === 1 ? before + 1 : Math.max(0, before - 1);
}

interface Entry {
  therapist_id?: Id | null;
  mst_shop_id?: ShopId;
  shop_id?: ShopId;
  is_favorite?: Flag;
  number_of_favorite?: Numeric;
}

/**
 * The list with the new state on the entry of that therapist: the one at that shop where the entries
 * name their shops. The count moves only when the state does.
 */
export function withFavourite<E extends Entry>(
  list: readonly E[],
  { status, therapist_id, mst_shop_id }: FavouriteChange,
  hasCounts = false,
): E[] {
  const shopOf = (entry: E) => entry.mst_shop_id ?? entry.shop_id;
  const index = list.findIndex(
    (entry) =>
      sameId(entry.therapist_id, therapist_id) &&
      (shopOf(entry) === undefined || sameId(shopOf(entry), mst_shop_id)),
  );
  return list.map((entry, place) => {
    if (place !== index) return entry;
    const changes = nextStatus(entry.is_favorite) === status;
    return {
      ...entry,
      is_favorite: status,
      ...(hasCounts &&
        changes && { number_of_favorite: countNumberFavorite(status, entry.number_of_favorite) }),
    };
  });
}
