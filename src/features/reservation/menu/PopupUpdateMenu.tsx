import { useTheme } from '@/data/store/hooks';
import { t } from '@/resources/translator';
import { CardAnswers } from '@/ui/popup/CardAnswers';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardMessage } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';

import { packageText, type MenuPackage } from './packages.rules';

interface Props {
  menu: MenuPackage;
  /** Calls the body course by another name. */
  isPartnerShop: boolean;
  onYes: () => void;
  onClose: () => void;
}

/** Asks before a person gets another menu. */
export function PopupUpdateMenu({ menu, isPartnerShop, onYes, onClose }: Props) {
  const text = packageText(menu, isPartnerShop);
  const colors = popupColors(useTheme());
  return (
    <ScreenPopup>
      <NoticeCard
        notice
        title={t('ConfirmBooking.titleModalUpdateMenu')}
        text={t('ConfirmBooking.subTitleModalUpdateMenu')}
        textAlign="center"
      >
        {!!text && <CardMessage colors={colors}>{text}</CardMessage>}
        <CardAnswers
          no={t('ConfirmBooking.btnNo')}
          yes={t('ConfirmBooking.btnYes')}
          onNo={onClose}
          onYes={() => {
            onClose();
            onYes();
          }}
        />
      </NoticeCard>
    </ScreenPopup>
  );
}
