import { t } from '@/resources/translator';
import { CardAnswers } from '@/ui/popup/CardAnswers';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';

interface Props {
  setShowPopup: boolean;
  /** Has to hide it. */
  closeModal: () => void;
  openShare: () => void;
}

/** Before a gift card gets a new number, which makes the one that somebody has worthless. */
export function ModalConfirm({ setShowPopup, closeModal, openShare }: Props) {
  if (!setShowPopup) return null;
  return (
    <ScreenPopup onBack={closeModal}>
      <NoticeCard
        notice
        title={t('BuyGiftCardChargePoint.titlePopupResend')}
        text={t('BuyGiftCardChargePoint.messagePopupResend')}
        onClose={closeModal}
      >
        <CardAnswers
          no={t('BuyGiftCardChargePoint.cancel')}
          yes={t('BuyGiftCardChargePoint.OK')}
          onNo={closeModal}
          onYes={openShare}
        />
      </NoticeCard>
    </ScreenPopup>
  );
}
