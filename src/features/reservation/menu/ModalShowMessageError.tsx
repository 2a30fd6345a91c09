import { t } from '@/resources/translator';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';

interface Props {
  title: string;
  message: string;
  onClose: () => void;
}

export function ModalShowMessageError({ title, message, onClose }: Props) {
  return (
    <ScreenPopup>
      <NoticeCard error title={title || t('NoticeError')} text={message} onClose={onClose}>
        <CardButton label={t('completeBooking.btnOK')} onPress={onClose} />
      </NoticeCard>
    </ScreenPopup>
  );
}
