import type { Failure } from '@/data/requests/failure';
import { t } from '@/resources/translator';

export interface TicketNotice {
  title: string;
  text: string;
  button?: string;
  /** Where its button leads; otherwise it only closes. */
  then?: 'password' | 'coupons' | 'check';
}

export const wrongPassword: TicketNotice = {
  title: t('ReceiveTicket.wrongTitle'),
  text: t('ReceiveTicket.wrongText'),
  button: t('ReceiveTicket.again'),
  then: 'password',
};

const expired: TicketNotice = {
  title: t('ReceiveTicket.expiredTitle'),
  text: t('ReceiveTicket.expiredText'),
};
const locked: TicketNotice = {
  title: t('ReceiveTicket.failedTitle'),
  text: t('ReceiveTicket.lockedText'),
};

/** `isArrival`: the link has just been opened, and no password typed yet. */
export function noticeOf({ reason, text }: Failure, isArrival: boolean): TicketNotice {
  switch (reason) {
    case 'Url is expired time':
      return expired;
    case 'Enter the wrong password three times':
      return isArrival ? expired : locked;
    case 'NUMBER_WRONG_PASSWORD_GREATER_THREE':
      return locked;
    case 'RECEIVE_SERVICE_TICKET_FAILED':
      return {
        title: t('ReceiveTicket.failedTitle'),
        text: t('ReceiveTicket.usedText'),
        then: 'coupons',
      };
    case '':
      return { title: t('popupCommon.title_error'), text, then: 'check' };
    default:
      return { title: t('popupCommon.title_error'), text };
  }
}
