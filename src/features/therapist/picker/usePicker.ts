import { useState } from 'react';

import { toggleChoice } from '@/data/booking/nomination';
import { useLoading } from '@/data/requests/useLoading';
import { withFavourite } from '@/data/util/favouriteTherapists';
import type { ShopId } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';

import { toggleFavourite, useFavouriteChanges } from '../favourite';
import { preselect, type Preselection } from './picker.rules';

/** Rows and selection live as long as the caller's screen, also while the sheet is hidden. */
export function usePicker(given: Preselection, shopId: ShopId | undefined) {
  const { listTherapist, therapistHistory } = given;
  const [seen, setSeen] = useState<Preselection>();
  const [rows, setRows] = useState(listTherapist);
  const [selection, setSelection] = useState<readonly NominationChoice[]>([]);
  const [isTapped, setTapped] = useState(false);
  const [error, setError] = useState('');
  const { isLoading, load } = useLoading();

  const isNewList = seen?.listTherapist !== listTherapist;
  const isNewWish = seen?.therapistHistory !== therapistHistory;
  if (isNewList || isNewWish) {
    setSeen(given);
    // What was tapped outweighs every wish from before, until the caller has a newer one.
    const isOwn = isTapped && !isNewWish;
    const wishes = isOwn ? { therapistHistory: [], listTherapist } : given;
    setSelection(preselect(selection, wishes));
    if (isNewWish) setTapped(false);
    if (isNewList) setRows(listTherapist);
  }

  useFavouriteChanges((change) => setRows((list) => withFavourite(list, change, shopId)));

  return {
    rows,
    selection,
    choose: (entry: NominationChoice) => {
      setTapped(true);
      setSelection((before) => toggleChoice(before, entry));
    },
    toggleFavourite: (therapist: NominationChoice) =>
      load(() => toggleFavourite(therapist, shopId, setError)),
    isLoading,
    error,
    setError,
  };
}
