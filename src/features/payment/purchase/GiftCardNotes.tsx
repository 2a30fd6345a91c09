import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

/** What everybody has to know who buys a gift card. */
export function GiftCardNotes({ style }: { style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.notes, style]}>
      <Text style={styles.note}>{t('BuyGiftCardChargePoint.messageWarningUsedGiftCard')}</Text>
      <Text style={[styles.note, styles.accent]}>
        {t('BuyGiftCardChargePoint.messageWarningUsers')}
      </Text>
      <Text style={styles.note}>{t('AmountChoice.paidAtOnce')}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  notes: { gap: 16 },
  note: { fontSize: font.small, lineHeight: 22 },
  accent: { color: accentText },
});
