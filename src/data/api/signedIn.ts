import { getState } from '@/data/access';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { serviceAt } from '@/data/util/serviceLevel';
import { Environment } from '@/resources/environment';
import type { Id } from '@/types/base';

/** The signed-in customer, or an empty text. */
export const customerId = () => getCustomerID(getState().auth);

export const memberCardNo = () => getMemberCardNo(getState().auth);

/** For addresses that say "undefined" while nobody is signed in. */
export const storedCardNo = () => getState().auth.userInfo?.members_card_no;

/** A body such as `{Customer: {customer_id, ...}}`; a `customer_id` of the fields wins. */
export function withCustomer(wrapper: string, fields: object = {}) {
  return { [wrapper]: { customer_id: customerId(), ...fields } };
}

export const hostFor = (level?: Id | null) =>
  serviceAt(level).hasSecondHost ? Environment.API_HOST_HP : Environment.API_HOST;
