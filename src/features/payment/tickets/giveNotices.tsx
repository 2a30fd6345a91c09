import { dismissPopup, showFullModal } from '@/data/util/popups';
import { shareText } from '@/platform/share';
import { Environment } from '@/resources/environment';
import { t } from '@/resources/translator';
import type { SharedTicket } from '@/types/payment';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton } from '@/ui/popup/parts';

const LINK = '/launch_app?state=voucher&service_ticket_id=';

/** The ticket is given, and only its link leads to it: however this closes, the link goes out. */
export function showGiven(ticket: SharedTicket) {
  const share = async () => {
    dismissPopup();
    const url = Environment.WEB_HOST + LINK + ticket.url_send_ticket;
    const text = t('GiveTicket.message', { days: ticket.url_expire_time, url });
    if ((await shareText(text)) === 'failed') showGiven(ticket);
  };
  showFullModal(
    <NoticeCard success title={t('GiveTicket.doneTitle')} text={t('GiveTicket.doneText')}>
      <CardButton label="OK" onPress={share} />
    </NoticeCard>,
    share,
  );
}

export function showNotGiven(reason: 'failed' | 'missing', onRead?: () => unknown) {
  const read = () => {
    dismissPopup();
    onRead?.();
  };
  showFullModal(
    <NoticeCard
      error
      title={t(`GiveTicket.${reason}Title`)}
      text={t(`GiveTicket.${reason}Text`)}
      onClose={dismissPopup}
    >
      <CardButton label="OK" onPress={read} />
    </NoticeCard>,
  );
}
