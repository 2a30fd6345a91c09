import { t } from '@/resources/translator';

import { NoticeCard } from '../popup/NoticeCard';
import { CardButton } from '../popup/parts';
import { ScreenPopup } from '../popup/ScreenPopup';

interface Props {
  setShowPopup: boolean;
  title?: string;
  message?: string;
  isNoticeError?: boolean;
  /** Has to hide it. */
  closeModal: () => void;
}

/** A notice that belongs to its screen: it stays until it is read, whatever the popup host shows. */
export function ModalMessage({
  setShowPopup,
  title = t('NoticeError'),
  message,
  isNoticeError = false,
  closeModal,
}: Props) {
  if (!setShowPopup) return null;
  return (
    <ScreenPopup onBack={closeModal}>
      <NoticeCard
        error={isNoticeError}
        title={title}
        text={message}
        textAlign="center"
        onClose={closeModal}
      >
        <CardButton label={t('BuyGiftCardChargePoint.OK')} onPress={closeModal} />
      </NoticeCard>
    </ScreenPopup>
  );
}
