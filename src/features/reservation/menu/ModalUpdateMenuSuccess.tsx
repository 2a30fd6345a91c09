import { t } from '@/resources/translator';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';

export function ModalUpdateMenuSuccess({ onClose }: { onClose: () => void }) {
  return (
    <ScreenPopup>
      <NoticeCard
        success
        title={t('completeBooking.titleUpdateMenuSuccess')}
        text={t('completeBooking.msgUpdateMenuSuccess')}
        textAlign="center"
      >
        <CardButton label={t('completeBooking.btnOK')} onPress={onClose} />
      </NoticeCard>
    </ScreenPopup>
  );
}
