import type { Id } from '@/types/base';

/** What the screens from the text message to the new address know of the member. */
export interface MemberParams {
  id: Id;
  dtb_customer_id: Id;
  email: string;
  /** Stands for the member until the address is changed. */
  token: string;
  /** Which of them it is. */
  actionKey: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CFCodeChangeEmail: MemberParams;
    ConfirmNewEmail: MemberParams;
    VerifyEmailSuccess: MemberParams;
  }
}
