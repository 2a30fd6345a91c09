import { DEFAULT_USER } from '@/resources/constants/booking';
import type { AuthState } from '@/types/state';

/** The part of the `auth` slice that says who is signed in. */
type Session = Pick<AuthState, 'userInfo'> | null | undefined;

export function getCustomerID(auth: Session) {
  return auth?.userInfo?.customer_id || '';
}

export function getAccessToken(auth: Session): string {
  return auth?.userInfo?.access_token || '';
}

export function getMemberCardNo(auth: Session) {
  return auth?.userInfo?.members_card_no || '';
}

/** Accounts from the shops hold placeholders for what isn't known. */
export const realPhone = (phone: string | undefined): string =>
  phone === DEFAULT_USER.PHONE_NUMBER ? '' : phone || '';
export const realBirth = (date: string | undefined): string =>
  date === DEFAULT_USER.DATE_OF_BIRTH ? '' : date || '';
