import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { t } from '@/resources/translator';
import { popupColors } from '@/ui/popup/colors';
import { POPUP_WIDTH } from '@/ui/popup/host';
import { Backdrop, Card, CardButton, CardIcons, CardMessage, CardTitle } from '@/ui/popup/parts';

export interface ShownError {
  title: string;
  text: string;
}

/** A short text looks better in the middle. */
const SHORT = 15;

/** Lies over the popup in which something has failed, since an alert would take its place. */
export function ErrorBox({ title, text, onRead }: ShownError & { onRead: () => void }) {
  const colors = popupColors(useTheme());
  return (
    <View style={styles.layer}>
      <Backdrop color={colors.backdrop} />
      <Card colors={colors} width={POPUP_WIDTH} style={styles.card}>
        <CardIcons colors={colors} error />
        <CardTitle colors={colors}>{title || t('AppName')}</CardTitle>
        <CardMessage colors={colors} style={[styles.message, text.length <= SHORT && styles.short]}>
          {text}
        </CardMessage>
        <CardButton label="OK" onPress={onRead} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  card: { paddingTop: 24 },
  message: { paddingHorizontal: 0, backgroundColor: 'transparent' },
  short: { textAlign: 'center' },
});
