import { NavigationHelper } from '@/navigation/NavigationHelper';

import type { LoginContext } from '../shared/loginContext';
import type { Registration } from '../shared/registerOnce';
import type { Credentials } from '../shared/signIn';

/** To the code that a registration waits for, with the number of its new card. */
export const openCode = (
  { customerId, cardNo }: Registration,
  { email, password }: Credentials,
  context?: LoginContext,
) =>
  NavigationHelper.navigate('AuthenCodeRegister', {
    customer_idtmp: customerId,
    members_card_no: cardNo,
    email,
    password,
    showMemberCardNumber: true,
    isHiddenBtnBack: true,
    ...context,
  });
