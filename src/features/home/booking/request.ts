import { getState } from '@/data/store/access';
import { dataBooking, type BookingContext } from '@/data/util/booking';
import type { UserInfo } from '@/types/state';

const CONTACT = [
  'last_name_kanji',
  'first_name_kanji',
  'name',
  'gender',
  'phone_no',
  'birth_date',
  'email',
  'members_card_no',
] as const satisfies readonly (keyof UserInfo)[];

/** Shops and therapists have names and genders too, so the customer's are laid over them. */
function contactOf(customer: UserInfo | null) {
  return Object.fromEntries(CONTACT.map((field) => [field, customer?.[field] ?? '']));
}

/** The booking request for a condition at a shop of a list, where `shop_id` is the number. */
export const requestFor = (condition: object, shop: object, more: BookingContext = {}) =>
  dataBooking({
    ...condition,
    ...shop,
    ...contactOf(getState().auth.userInfo),
    ...more,
  } as BookingContext);
