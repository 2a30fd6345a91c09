import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { popupColors } from '@/ui/popup/colors';
import { Card, CardButton } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';
import { Text } from '@/ui/UiKit';

interface Props {
  setShowPopupSecurity: boolean;
  onSubmit: () => void;
}

/** Prepares the customer for the questions of his card's bank. */
export function PopupSecurityGMO({ setShowPopupSecurity, onSubmit }: Props) {
  const colors = popupColors(useTheme());
  if (!setShowPopupSecurity) return null;
  return (
    <ScreenPopup onBack={onSubmit}>
      <Card colors={colors} style={styles.card}>
        <Text style={[styles.message, { color: colors.message }]}>
          {t('BuyGiftCardChargePoint.txt3DSecurity')}
        </Text>
        <CardButton label={t('BuyGiftCardChargePoint.OK')} onPress={onSubmit} />
      </Card>
    </ScreenPopup>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 28 },
  message: { marginBottom: 20, textAlign: 'center', fontSize: textSize(17), lineHeight: 26 },
});
