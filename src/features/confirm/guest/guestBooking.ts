import type { GuestVerifyData } from '@/data/ports';
import { type VERIFY_AUTHENTICATION_TYPE } from '@/resources/constants/booking';
import type { BookedShop } from '@/types/shop';

import type { BookingBody } from '../booking/body.rules';

/** A booking that is made once the guest has entered a code. */
export interface GuestBooking extends GuestVerifyData {
  paramsConfirm?: BookingBody;
  dataConfirmBooking?: Partial<BookedShop>;
}

export type CodeChannel =
  (typeof VERIFY_AUTHENTICATION_TYPE)[keyof typeof VERIFY_AUTHENTICATION_TYPE];

/** Whom a code goes to; the form knows neither name nor address. */
export const contactOf = ({
  email_address,
  phone_no,
  customer_name,
  birth_date,
}: GuestVerifyData) => ({
  email: email_address,
  phone_no,
  customer_name,
  birth_date,
});

/** All persons of a guest's booking go by the guest's contact. */
export const withGuest = (
  body: BookingBody,
  contact: { email_address: string; phone_no: string; birth_date: string },
): BookingBody => ({
  ...body,
  reservations: body.reservations.map((person) => ({ ...person, ...contact })),
});
