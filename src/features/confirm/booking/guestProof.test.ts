import {
  getVerifiedBookingCacheFromStorage,
  setVerifiedBookingCacheFromStorageToStorage,
} from '@/data/booking/verifiedBooking';
import { now } from '@/platform/clock';

import { isGuestVerified } from './guestProof';

const MINUTE = 60000;
const entry = { phone_no: '09011112222', email_address: 'Guest@Example.com' };

it.each([
  ['SMS', 60, entry.phone_no, 'other@example.com', true],
  ['SMS', 0, '08000000000', entry.email_address, false],
  ['email', 0, '08000000000', 'guest@example.com', true],
  ['letter', 0, entry.phone_no, entry.email_address, false],
])('a code by %s, %i minutes ago', async (authType, minutes, phone_no, email, isVerified) => {
  const timeStamp = now().getTime() - minutes * MINUTE;
  await setVerifiedBookingCacheFromStorageToStorage({ authType, timeStamp, phone_no, email });
  expect(await isGuestVerified(entry)).toBe(isVerified);
});

it('forgets a code that is older than an hour', async () => {
  const proof = { authType: 'SMS', phone_no: entry.phone_no, email: 'x' };
  const timeStamp = now().getTime() - 60 * MINUTE - 1;
  await setVerifiedBookingCacheFromStorageToStorage({ ...proof, timeStamp });
  expect(await isGuestVerified(entry)).toBe(false);
  expect(await getVerifiedBookingCacheFromStorage()).toEqual({});
});
