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
