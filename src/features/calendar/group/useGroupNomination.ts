import { useEffect, useEffectEvent, useState } from 'react';

import { canTake, findChoice } from '@/data/booking/nomination';
import { withFavourite } from '@/data/util/favouriteTherapists';
import { withOverlay } from '@/data/util/overlay';
import { toggleFavourite, useFavouriteChanges } from '@/features/therapist/favourite';
import type { Id } from '@/types/base';
import type { BookingParams } from '@/types/bookingRequest';
import type { NominationChoice, NominationList } from '@/types/therapist';

import {
  factsOfBooking,
  factsOfUpdate,
  isComplete,
  reservedChoices,
  type Choices,
  type GroupUpdate,
} from './group.rules';

export interface GroupParams {
  /** With `from` "modify" the update of a reservation, else the booking that is under way. */
  data: (BookingParams | GroupUpdate) & {
    /** What the therapists were asked for with. */
    query?: string;
  };
  data_therapist: NominationList;
  from: string;
  reservationsID: { id?: Id };
  fromTopScreen: string;
  tpSelected: NominationChoice[];
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    MultipleTherapistScreen: GroupParams;
  }
}

const PRECHOICE = 500;
const NOBODY: readonly NominationChoice[] = [];

const asUpdate = ({ data, from }: Partial<GroupParams>) =>
  from === 'modify' ? (data as GroupUpdate) : undefined;

function firstChoices(params: Partial<GroupParams>, therapists: NominationList): Choices {
  const update = asUpdate(params);
  if (update) return reservedChoices(update, therapists.nomination_list ?? NOBODY);
  const { persons } = factsOfBooking(params.data as BookingParams);
  return Array.from({ length: persons }, () => undefined);
}

/** Who of a group wants whom. */
export function useGroupNomination(params: Partial<GroupParams>) {
  const [therapists, setTherapists] = useState<NominationList>(params.data_therapist ?? {});
  const [choices, setChoices] = useState(() => firstChoices(params, therapists));
  const [person, setPerson] = useState(0);
  const update = asUpdate(params);
  const facts = update
    ? factsOfUpdate(update)
    : factsOfBooking((params.data ?? {}) as BookingParams);
  const list = (therapists.nomination_list ?? NOBODY).filter((entry) => !!entry.therapist_name);

  const chooseFor = (chooser: number, entry: NominationChoice) => {
    setChoices(choices.map((other, index) => (index === chooser ? entry : other)));
    if (chooser < choices.length - 1) setPerson(chooser + 1);
  };

  const isFromHome = params.fromTopScreen === 'fromTopScreen';
  // The list's own entry tells also whether it is a man or a woman.
  const prechosen = isFromHome ? findChoice(list, params.tpSelected?.[0]) : undefined;
  const choosePrechosen = useEffectEvent(() => {
    // Whoever was quicker keeps their own choice.
    if (prechosen && !choices[0]) chooseFor(0, prechosen);
  });
  useEffect(() => {
    const timer = setTimeout(choosePrechosen, PRECHOICE);
    return () => clearTimeout(timer);
  }, []);

  useFavouriteChanges((change) =>
    setTherapists((before) => ({
      ...before,
      nomination_list: before.nomination_list && [
        ...withFavourite(before.nomination_list, change, facts.shopId),
      ],
    })),
  );

  return {
    facts,
    list,
    choices,
    person,
    setPerson,
    choose: (entry: NominationChoice) => chooseFor(person, entry),
    isFromHome,
    isChange: !!update,
    isComplete: isComplete(choices),
    isFree: (entry: NominationChoice) => canTake(entry, person, choices, therapists),
    toggleFavourite: (entry: NominationChoice) =>
      withOverlay(() => toggleFavourite(entry, facts.shopId)),
    /** New therapists: everybody chooses again. */
    startAgain: (next: NominationList) => {
      setTherapists(next);
      setChoices(firstChoices(params, next));
      setPerson(0);
    },
  };
}

export type GroupNomination = ReturnType<typeof useGroupNomination>;
