import { isTrue } from '@/data/util/compare';
import type { Flag, Id } from '@/types/base';

import { fieldErrors, refusalOf } from '../shared/serverErrors';

interface LoginError {
  members_card_no?: string | null;
  isBlacklisted?: Flag;
  activation_detail?: {
    Customer?: { id?: Id };
    PosCustomer?: { members_card_no?: string };
  };
}

export type LoginRefusal =
  | { kind: 'not activated'; customerId: Id; cardNo: string }
  | { kind: 'new address'; cardNo: string }
  | { kind: 'blacklisted' }
  | { kind: 'wrong'; errors: { email?: string; password?: string } };

/** Why a login failed. Nothing when the server has not said so, as without a connection. */
export function loginRefusal(failure: unknown): LoginRefusal | undefined {
  const body = refusalOf(failure);
  const error = (body?.Error ?? {}) as LoginError;
  const { Customer: customer, PosCustomer: shopCustomer } = error.activation_detail ?? {};
  if (customer?.id) {
    const cardNo = shopCustomer?.members_card_no ?? '';
    return { kind: 'not activated', customerId: customer.id, cardNo };
  }
  if (error.members_card_no) return { kind: 'new address', cardNo: error.members_card_no };
  if (!body?.ErrorDetail) return undefined;
  if (isTrue(error.isBlacklisted)) return { kind: 'blacklisted' };
  const errors = fieldErrors(failure, { email: 'email', password: ['password', 'err'] });
  return { kind: 'wrong', errors };
}
