import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';

import { PasswordPane } from './panes';
import { useReceiveTicket } from './useReceiveTicket';

/** Lies over the home and shows itself when a link has brought a ticket. */
export function ReceiveServiceTicket() {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  // Nothing of one customer's ticket stays for the next.
  return <Receiver key={customer} customer={customer} />;
}

function Receiver({ customer }: { customer: Id }) {
  const { shown, isSending, close, receive, openCoupons, goOn } = useReceiveTicket(customer);
  if (!shown) return null;
  return (
    <ScreenPopup onBack={close} onBeside={close}>
      {shown === 'password' ? (
        <AboveKeyboard>
          <PasswordPane
            title={t('ReceiveTicket.title')}
            text={t('ReceiveTicket.text')}
            button="OK"
            isSending={isSending}
            onClose={close}
            onSubmit={receive}
          />
        </AboveKeyboard>
      ) : shown === 'received' ? (
        <NoticeCard
          success
          title={t('ReceiveTicket.receivedTitle')}
          text={t('ReceiveTicket.receivedText')}
          textAlign="center"
        >
          <CardButton label="OK" onPress={openCoupons} />
        </NoticeCard>
      ) : (
        <NoticeCard error title={shown.title} text={shown.text} textAlign="center" onClose={close}>
          <CardButton label={shown.button ?? 'OK'} onPress={() => goOn(shown)} />
        </NoticeCard>
      )}
    </ScreenPopup>
  );
}
