import { dismissPopup } from '@/data/util/popups';
import { t } from '@/resources/translator';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton } from '@/ui/popup/parts';

interface Props {
  title: string;
  message: string;
  actionLogout?: () => void;
}

/** Tells that the account has gone. Only "OK" signs out. */
export function ForceLogoutComponent({ title, message, actionLogout }: Props) {
  return (
    <NoticeCard error title={title} text={message}>
      <CardButton
        label={t('completeBooking.btnOK')}
        onPress={() => {
          actionLogout?.();
          dismissPopup();
        }}
      />
    </NoticeCard>
  );
}
