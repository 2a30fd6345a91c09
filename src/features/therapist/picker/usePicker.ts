import { useState } from 'react';

import { dispatch } from '@/data/store/access';
import { reloadTPFavorite } from '@/data/store/actions/stack';
import { toggleChoice } from '@/data/util/nomination';
import { useLoading } from '@/data/util/useLoading';
import type { ShopId } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';

import { nextStatus, sendFavourite, withFavourite } from '../favourite';
import { preselect, type Preselection } from './picker.rules';

/** Rows and selection live as long as the caller's screen, also while the sheet is hidden. */
export function usePicker(given: Preselection, shopId: ShopId | undefined) {
  const { listTherapist, therapistHistory, prefilledTherapists } = given;
  const [seen, setSeen] = useState<Preselection>();
  const [rows, setRows] = useState(listTherapist);
  const [selection, setSelection] = useState<readonly NominationChoice[]>([]);
  const [error, setError] = useState('');
  const { isLoading, load } = useLoading();

  const isNewList = seen?.listTherapist !== listTherapist;
  if (
    isNewList ||
    seen.therapistHistory !== therapistHistory ||
    seen.prefilledTherapists !== prefilledTherapists
  ) {
    setSeen(given);
    setSelection(preselect(selection, given));
    if (isNewList) setRows(listTherapist);
  }

  const toggleFavourite = (therapist: NominationChoice) =>
    load(async () => {
      const change = {
        status: nextStatus(therapist.is_favorite),
        therapist_id: therapist.therapist_id ?? 0,
        mst_shop_id: shopId ?? 0,
      };
      if (!(await sendFavourite(change, setError))) return;
      setRows((list) => withFavourite(list, change, true));
      dispatch(reloadTPFavorite());
    });

  return {
    rows,
    setRows,
    selection,
    choose: (entry: NominationChoice) => setSelection((before) => toggleChoice(before, entry)),
    toggleFavourite,
    isLoading,
    error,
    setError,
  };
}
