import { useAppSelector, useTheme } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { Modal } from '@/ui/Modal';
import { popupColors } from '@/ui/popup/colors';
import { Backdrop, PopupWindow } from '@/ui/popup/parts';

import { NoticePane, PasswordPane } from './panes';
import { useReceiveTicket } from './useReceiveTicket';

/** Lies over the home and shows itself when a link has brought a ticket. */
export function ReceiveServiceTicket() {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  // Nothing of one customer's ticket stays for the next.
  return <Receiver key={customer} customer={customer} />;
}

function Receiver({ customer }: { customer: Id }) {
  const colors = popupColors(useTheme());
  const { shown, isSending, close, receive, openCoupons, goOn } = useReceiveTicket(customer);
  if (!shown) return null;
  return (
    <Modal onRequestClose={close}>
      <PopupWindow>
        <Backdrop color={colors.backdrop} onPress={close} />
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
          <NoticePane
            kind="success"
            title={t('ReceiveTicket.receivedTitle')}
            text={t('ReceiveTicket.receivedText')}
            textAlign="center"
            onPress={openCoupons}
          />
        ) : (
          <NoticePane
            kind="error"
            {...shown}
            textAlign="center"
            onClose={close}
            onPress={() => goOn(shown)}
          />
        )}
      </PopupWindow>
    </Modal>
  );
}
