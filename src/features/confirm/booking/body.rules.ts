import { getTmMenuHistoryId } from '@/data/booking/courses';
import { feeOf, nominationName } from '@/data/booking/nomination';
import { slotMinutes } from '@/data/booking/slots';
import { isTrue, sameId } from '@/data/util/compare';
import {
  courseOf,
  FOOT_MINUTES,
  type Course,
  type OptionsOutcome,
  type ProductMap,
} from '@/features/menu/options/options.rules';
import type { Id } from '@/types/base';
import type { MenuHistoryEntry, ReservableTimeItem } from '@/types/booking';
import type { BookingPerson, BookingRequest } from '@/types/bookingRequest';
import type { NominationChoice } from '@/types/therapist';

import type { BookingEntry } from './entry';

/*
 * How the request that the screens before have begun becomes the one that is sent. The same body is
 * what coupons are asked for and what a guest's code confirms.
 */

/** What the confirmation has loaded, and what the customer has chosen on it. */
export interface BookingChoices {
  nominations: readonly NominationChoice[];
  history: readonly MenuHistoryEntry[];
  bodyCourses: readonly Course[];
  footCourses: readonly Course[];
  withFoot: boolean;
  withMattress: boolean;
  options: OptionsOutcome;
  comment: string;
  /** Whether the customer likes to talk, as the request words it. */
  conversation: string;
  customerId: Id;
}

export const effectiveMinutes = ({ slot, searchedMinutes }: BookingEntry): number =>
  slotMinutes(slot, searchedMinutes);

/** The entry of the day's list for the chosen time, else what the screen before knows of the therapist. */
export function selectedTherapist(
  { slot, firstNomination, request }: BookingEntry,
  nominations: readonly NominationChoice[],
): NominationChoice | Partial<ReservableTimeItem> | undefined {
  if (!slot) return undefined;
  const { nomination_type: type, therapist_id: id } = slot;
  const isNamed = type !== 'NONE' && type !== 'MALE' && type !== 'FEMALE';
  const listed = nominations.find((choice) =>
    isNamed ? !!id && sameId(choice.therapist_id, id) : choice.therapist_type === type,
  );
  if (listed) return listed;
  const therapist_name =
    firstNomination?.therapist_name ||
    slot.therapist_name ||
    request.reservations[0]?.therapist_name ||
    '';
  return { ...slot, therapist_name };
}

export const hasOwnNominations = ({ params, request }: BookingEntry): boolean =>
  request.reservations.length > 0 && Number(request.max_pax) > 1 && !!params.fromMultiTP;

export function therapistLabel(entry: BookingEntry, nominations: readonly NominationChoice[]) {
  const type = entry.slot?.nomination_type;
  if (type !== 'PERSONAL') return nominationName(type);
  return selectedTherapist(entry, nominations)?.therapist_name ?? '';
}

/** "山田 (300円)", as the shop reads it. */
function therapistText(
  entry: BookingEntry,
  nominations: readonly NominationChoice[],
  person: BookingPerson,
): string {
  const [name, fee] = hasOwnNominations(entry)
    ? [person.nomination_name ?? '', Number(person.nomination_fee) || 0]
    : [
        therapistLabel(entry, nominations),
        feeOf(selectedTherapist(entry, nominations) as NominationChoice | undefined),
      ];
  return `${name} (${fee}円)`;
}

type Part = 'body' | 'foot' | 'hand' | 'head' | 'neck' | 'calf';
const parts: Part[] = ['body', 'foot', 'hand', 'head', 'neck', 'calf'];

/** The menus that the customer has had before with exactly these parts. */
const earlierMenus = (history: readonly MenuHistoryEntry[], wanted: Part[]) =>
  history.filter((entry) =>
    parts.every((part) => !!entry[`product_id_${part}`] === wanted.includes(part)),
  );

/** A course id is its category's followed by three digits of minutes. */
const categoryOf = ({ id }: Course) => String(id).slice(0, -3);

/** Fifteen minutes of the treatment for the feet; nothing where the shop has no such courses. */
export function footProducts(
  entry: BookingEntry,
  { history, bodyCourses, footCourses }: BookingChoices,
): ProductMap | undefined {
  const earlier = earlierMenus(history, ['body', 'foot']).find(
    ({ treatment_time_foot: minutes }) => Number(minutes) === FOOT_MINUTES,
  );
  if (earlier) return getTmMenuHistoryId([earlier]);
  const body = courseOf(bodyCourses, effectiveMinutes(entry) - FOOT_MINUTES);
  const foot = courseOf(footCourses, FOOT_MINUTES);
  return body && foot && { [categoryOf(body)]: body.id, [categoryOf(foot)]: foot.id };
}

/** Whether the feet can be added, where the shop has told that it treats them at that time. */
export const canAddFoot = (entry: BookingEntry, choices: BookingChoices): boolean =>
  effectiveMinutes(entry) !== FOOT_MINUTES &&
  !choices.options.isFootBlocked &&
  !!footProducts(entry, choices);

/** One chosen option stands beside the course, unless it fills it; several bring their own. */
const withOptions = (
  booked: ProductMap | undefined,
  { products, isFootBlocked }: OptionsOutcome,
): ProductMap =>
  isFootBlocked || Object.keys(products).length > 1 ? products : { ...booked, ...products };

function contactOf(entry: BookingEntry) {
  const { email_address, customer_name, last_name_kanji, first_name_kanji } = entry;
  const { gender, last_name_furigana, first_name_furigana } = entry;
  return {
    email_address,
    gender: gender && (sameId(gender, 1) ? 'MALE' : 'FEMALE'),
    customer_name,
    last_name_kanji,
    first_name_kanji,
    last_name_furigana,
    first_name_furigana,
  };
}

/** What the customer has just entered, in place of what the account holds. */
export interface EnteredContact {
  phone_no?: string;
  birth_date?: string;
}

export function finishedBody(
  entry: BookingEntry,
  choices: BookingChoices,
  entered: EnteredContact = {},
) {
  const { request, params } = entry;
  const { options, nominations, history, withFoot, withMattress } = choices;
  const minutes = effectiveMinutes(entry);
  const hasMenu = !!params.menuShopInfo;
  const [plain] = earlierMenus(history, ['body']);
  const common =
    (withFoot ? footProducts(entry, choices) : undefined) ?? (plain && getTmMenuHistoryId([plain]));
  const mattress = options.isMattressShown ? Number(withMattress) : options.mattressDefault;

  const finishedPerson = (person: BookingPerson, index: number): BookingPerson => ({
    ...person,
    ...(!params.formShopDetail && contactOf(entry)),
    members_card_no: index === 0 ? person.members_card_no || entry.members_card_no : null,
    phone_no: index === 0 ? entered.phone_no || entry.phone_no : null,
    birth_date: index === 0 ? entered.birth_date || entry.birth_date : null,
    nomination_name: therapistText(entry, nominations, person),
    if_want_to_have_conversation: choices.conversation,
    if_use_premium_mattress: hasMenu ? person.if_use_premium_mattress : mattress,
    product_ids: hasMenu ? person.product_ids : withOptions(common ?? person.product_ids, options),
  });

  return {
    ...request,
    treatment_minutes: minutes,
    target_search: entry.searchedMinutes || minutes,
    is_checkin: 1,
    comment: choices.comment,
    customer_id: choices.customerId,
    is_booking_offer: entry.isOffer,
    reservations: request.reservations.map(finishedPerson),
  } satisfies BookingRequest;
}

export type BookingBody = ReturnType<typeof finishedBody>;

/** The products of the one who books; coupons are asked for and applied to them. */
export const productsOf = (body: BookingBody): Id[] =>
  Object.values(body.reservations[0]?.product_ids ?? {}).filter((id): id is Id => !!id);

export const hasMattress = (person?: BookingPerson): boolean =>
  isTrue(person?.if_use_premium_mattress);
