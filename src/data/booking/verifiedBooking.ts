import { readRecord, writeRecord } from '@/data/util/storedRecord';
import { Constant } from '@/resources/constants';

const KEY = Constant.ASYNC_STORAGE_KEY.VERIFIED_BOOKING_CACHE;

/** Proof that a guest has entered the code, so that the next booking needs no new one for a while. */
export interface VerifiedBookingCache {
  email: string;
  phone_no: string;
  customer_name: string;
  birth_date: string;
  /** When the code was accepted, in milliseconds. */
  timeStamp: number;
  /** One of `VERIFY_AUTHENTICATION_TYPE`. */
  authType: string;
}

export function getVerifiedBookingCacheFromStorage(): Promise<Partial<VerifiedBookingCache>> {
  return readRecord<VerifiedBookingCache>(KEY);
}

export function setVerifiedBookingCacheFromStorageToStorage(
  proof: Partial<VerifiedBookingCache> = {},
): Promise<void> {
  return writeRecord(KEY, proof);
}

export function clearVerifiedBookingCacheFromStorage(): Promise<void> {
  return setVerifiedBookingCacheFromStorageToStorage({});
}
