import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';

import { Modal } from '../Modal';
import { popupColors } from '../popup/colors';
import {
  Backdrop,
  Card,
  CardButton,
  CardIcons,
  CardTitle,
  CloseMark,
  COLUMN,
  PopupWindow,
} from '../popup/parts';
import { Text } from '../Text';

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
  const colors = popupColors(useTheme());
  if (!setShowPopup) return null;
  return (
    <Modal onRequestClose={closeModal}>
      <PopupWindow>
        <Backdrop color={colors.backdrop} />
        <Card colors={colors} width={widthPercentageToDP(86)}>
          <CloseMark colors={colors} onPress={closeModal} />
          <CardIcons colors={colors} error={isNoticeError} />
          <CardTitle colors={colors}>{title}</CardTitle>
          {!!message && <Text style={[styles.message, { color: colors.message }]}>{message}</Text>}
          <CardButton
            label={t('BuyGiftCardChargePoint.OK')}
            onPress={closeModal}
            style={styles.ok}
          />
        </Card>
      </PopupWindow>
    </Modal>
  );
}

const styles = StyleSheet.create({
  message: {
    width: COLUMN,
    textAlign: 'center',
    fontSize: textSize(17),
    lineHeight: textSize(25),
  },
  ok: { marginTop: scale(16) },
});
