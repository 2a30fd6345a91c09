import type { NominationChoice } from '@/types/therapist';

import { hasOwnNominations, therapistLabel } from './body.rules';
import type { BookingEntry } from './entry';

const MAX_NAME = 10;
const shortened = (name = '') => (name.length > MAX_NAME ? `${name.slice(0, MAX_NAME)}...` : name);

/** Whom the customer gets; in a group with nominations of their own, a line for each person. */
export function therapistRow(entry: BookingEntry, nominations: readonly NominationChoice[]) {
  if (!hasOwnNominations(entry)) return therapistLabel(entry, nominations);
  return entry.request.reservations
    .map((person, index) => `${index + 1}人目 ${shortened(person.nomination_name)}`)
    .join('\n');
}
