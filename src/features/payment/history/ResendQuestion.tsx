import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { Icon } from '@/ui/Icon';
import { TARGET } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { popupColors } from '@/ui/popup/colors';
import {
  Backdrop,
  Card,
  CardButton,
  CardButtons,
  CardSubTitle,
  COLUMN,
  PopupWindow,
} from '@/ui/popup/parts';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import type { ModalConfirm } from './ModalConfirm';

/** The same question as that of `ModalConfirm`, in the list of the cards that were sent. */
export function ResendQuestion({
  setShowPopup,
  closeModal,
  openShare,
}: ComponentProps<typeof ModalConfirm>) {
  const colors = popupColors(useTheme());
  if (!setShowPopup) return null;
  return (
    <Modal onRequestClose={closeModal}>
      <PopupWindow>
        <Backdrop color={colors.backdrop} />
        <Card colors={colors} width={widthPercentageToDP(86)}>
          <Touchable onPress={closeModal} style={styles.back}>
            <Icon name="angle-left" size={20} color={colors.accent} />
            <Text style={[styles.backLabel, { color: colors.accent }]}>
              {t('BuyGiftCardChargePoint.closeModal')}
            </Text>
          </Touchable>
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
              label={t('BuyGiftCardChargePoint.confirm')}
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
  back: {
    minHeight: TARGET,
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 16,
  },
  backLabel: { fontSize: textSize(15) },
  warning: { marginVertical: 20 },
  button: { width: (COLUMN - 12) / 2 },
});
