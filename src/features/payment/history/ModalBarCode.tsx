import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { BarCode } from '@/ui/BarCode';
import { popupColors } from '@/ui/popup/colors';
import { Card, CardButton, CardTitle } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';

interface Props {
  setShowPopup: boolean;
  numberGiftCard: Id | undefined;
  /** Has to hide it. */
  closeModal: () => void;
}

/** A gift card to hold out at the counter. A number that isn't issued yet stands there as a text. */
export function ModalBarCode({ setShowPopup, numberGiftCard, closeModal }: Props) {
  const colors = popupColors(useTheme());
  if (!setShowPopup) return null;
  return (
    <ScreenPopup onBack={closeModal}>
      <Card colors={colors} width={widthPercentageToDP(92)} style={{ paddingTop: 24 }}>
        <BarCode value={numberGiftCard} style={styles.code} />
        <CardTitle colors={colors} style={{ fontSize: textSize(24), marginBottom: 20 }}>
          {numberGiftCard}
        </CardTitle>
        <CardButton label={t('BuyGiftCardChargePoint.closeModal')} onPress={closeModal} />
      </Card>
    </ScreenPopup>
  );
}

const styles = StyleSheet.create({
  // On a dark card the white ground is a label of its own.
  code: { maxWidth: '92%', marginBottom: 12, borderRadius: 8 },
});
