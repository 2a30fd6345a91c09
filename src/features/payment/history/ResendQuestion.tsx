import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { t } from '@/resources/translator';
import { font, TARGET } from '@/ui/look';
import { CardAnswers } from '@/ui/popup/CardAnswers';
import { popupColors } from '@/ui/popup/colors';
import { POPUP_WIDTH } from '@/ui/popup/host';
import { Card, CardText } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';
import { Icon, Text, Touchable } from '@/ui/UiKit';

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
    <ScreenPopup onBack={closeModal}>
      <Card colors={colors} width={POPUP_WIDTH}>
        <Touchable onPress={closeModal} style={styles.back}>
          <Icon name="angle-left" size={20} color={colors.accent} />
          <Text style={[styles.backLabel, { color: colors.accent }]}>
            {t('BuyGiftCardChargePoint.closeModal')}
          </Text>
        </Touchable>
        <CardText colors={colors} style={styles.warning}>
          {t('BuyGiftCardChargePoint.messagePopupResend')}
        </CardText>
        <CardAnswers
          no={t('BuyGiftCardChargePoint.cancel')}
          yes={t('BuyGiftCardChargePoint.confirm')}
          onNo={closeModal}
          onYes={openShare}
        />
      </Card>
    </ScreenPopup>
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
  backLabel: { fontSize: font.body },
  warning: { marginTop: 20 },
});
