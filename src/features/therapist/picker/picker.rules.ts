import { findChoice } from '@/data/booking/nomination';
import { sameId } from '@/data/util/compare';
import type { NominationChoice } from '@/types/therapist';

type Choices = readonly NominationChoice[];

export interface Preselection {
  listTherapist: Choices;
  /** The customer's choice so far. */
  therapistHistory: Choices;
  /** Taken when there is none. */
  dataTPDefault?: NominationChoice | null;
}

/** The selection for a new list of therapists. Nobody stays chosen who isn't in it. */
export function preselect(selection: Choices, given: Preselection): Choices {
  const { listTherapist: list, therapistHistory, dataTPDefault } = given;
  if (list.length === 0) return selection;
  if (therapistHistory.length > 0) {
    return therapistHistory.flatMap((choice) => findChoice(list, choice) ?? []);
  }
  const preferred = dataTPDefault?.therapist_id;
  const found = preferred && list.find(({ therapist_id }) => sameId(therapist_id, preferred));
  if (found) return [found];
  return selection.filter((choice) => findChoice(list, choice));
}
