import {
  clearVerifiedBookingCacheFromStorage,
  getVerifiedBookingCacheFromStorage,
} from '@/data/booking/verifiedBooking';
import { now } from '@/platform/clock';
import { VERIFY_AUTHENTICATION_TYPE } from '@/resources/constants/booking';

import type { BookingEntry } from './entry';

const VALID_FOR = 60 * 60 * 1000;

const isSameText = (one = '', other = '') => one.toLowerCase() === other.toLowerCase();

/** Whether this guest has entered a code within the hour; an older proof is thrown away. */
export async function isGuestVerified(
  entry: Pick<BookingEntry, 'phone_no' | 'email_address'>,
): Promise<boolean> {
  const proof = await getVerifiedBookingCacheFromStorage();
  if (!proof.phone_no || !proof.email || !proof.timeStamp) return false;
  if (now().getTime() > proof.timeStamp + VALID_FOR) {
    await clearVerifiedBookingCacheFromStorage();
    return false;
  }
  const { SMS_TYPE, EMAIL_TYPE } = VERIFY_AUTHENTICATION_TYPE;
  if (proof.authType === SMS_TYPE) return isSameText(proof.phone_no, entry.phone_no);
  return proof.authType === EMAIL_TYPE && isSameText(proof.email, entry.email_address);
}
