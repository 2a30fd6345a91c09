import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { Id } from '@/types/base';

import type { LoginContext } from '../shared/loginContext';

export interface SideScreenParams extends Pick<LoginContext, 'loginAction' | 'shop_detail'> {
  /** The registration that waits for its code. */
  customer_id: Id;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    EmailAdressChange: SideScreenParams;
    SMScodeScreen: SideScreenParams;
  }
}

/** Back to the code screen below, which keeps everything else it was opened with. */
export function returnToCode(
  { loginAction, shop_detail }: Partial<SideScreenParams>,
  change: { emailNew: string } | { fromSMSCode: true },
) {
  NavigationHelper.navigate(
    'AuthenCodeRegister',
    { ...change, loginAction, shop_detail },
    { merge: true, pop: true },
  );
}
