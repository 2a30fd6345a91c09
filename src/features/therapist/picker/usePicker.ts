import { useState } from 'react';

import { withFavourite } from '@/data/util/favouriteTherapists';
import { toggleChoice } from '@/data/util/nomination';
import { useLoading } from '@/data/util/useLoading';
import type { ShopId } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';

import { toggleFavourite, useFavouriteChanges } from '../favourite';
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

  useFavouriteChanges((change) => setRows((list) => withFavourite(list, change, shopId)));

  return {
    rows,
    selection,
    choose: (entry: NominationChoice) => setSelection((before) => toggleChoice(before, entry)),
    toggleFavourite: (therapist: NominationChoice) =>
      load(() => toggleFavourite(therapist, shopId, setError)),
    isLoading,
    error,
    setError,
  };
}
