import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { Modal } from '@/ui/Modal';
import { popupColors } from '@/ui/popup/colors';
import {
  Backdrop,
  Card,
  CardButton,
  CardButtons,
  CardIcons,
  CardSubTitle,
  CardTitle,
  CloseMark,
  COLUMN,
  PopupWindow,
} from '@/ui/popup/parts';

interface Props {
  setShowPopup: boolean;
  /** Has to hide it. */
  closeModal: () => void;
  openShare: () => void;
}

/** Before a gift card gets a new number, which makes the one that somebody has worthless. */
export function ModalConfirm({ setShowPopup, closeModal, openShare }: Props) {
  const colors = popupColors(useTheme());
  if (!setShowPopup) return null;
  return (
    <Modal onRequestClose={closeModal}>
      <PopupWindow>
        <Backdrop color={colors.backdrop} />
        <Card colors={colors} width={widthPercentageToDP(86)}>
          <CloseMark colors={colors} onPress={closeModal} />
          <CardIcons colors={colors} notice />
          <CardTitle colors={colors}>{t('BuyGiftCardChargePoint.titlePopupResend')}</CardTitle>
          <CardSubTitle colors={colors} style={styles.warning}>
            {t('BuyGiftCardChargePoint.messagePopupResend')}
          </CardSubTitle>
          <CardButtons isRow>
            <CardButton
              grey
              label={t('BuyGiftCardChargePoint.cancel')}
              onPress={closeModal}
              style={styles.button}
            />
            <CardButton
              label={t('BuyGiftCardChargePoint.OK')}
              onPress={openShare}
              style={styles.button}
            />
          </CardButtons>
        </Card>
      </PopupWindow>
    </Modal>
  );
}

const styles = StyleSheet.create({
  warning: { marginBottom: 20 },
  button: { width: (COLUMN - 12) / 2 },
});
