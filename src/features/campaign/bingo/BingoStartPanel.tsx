import { StyleSheet, View } from 'react-native';

import { Dimens } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { BingoDetail } from '@/types/content';
import { font } from '@/ui/look';
import { MainButton, ImageView, Text } from '@/ui/UiKit';

interface Props {
  bingo: BingoDetail;
  isSending: boolean;
  onEnter: () => void;
}

/** For those who have not entered yet. */
export const BingoStartPanel = ({ bingo, isSending, onEnter }: Props) => (
  <View style={styles.panel}>
    <ImageView source={{ uri: bingo.entry_image }} style={styles.picture} />
    <Text style={styles.period}>
      {t('Bingo.entryPeriod', { start: bingo.entry_period_from, end: bingo.entry_period_to })}
    </Text>
    <MainButton
      label={t('Bingo.enter')}
      loading={isSending}
      onPress={onEnter}
      style={styles.button}
    />
  </View>
);

const styles = StyleSheet.create({
  panel: { gap: 16 },
  picture: { width: Dimens.screenWidth, height: (Dimens.screenWidth * 25) / 36 },
  period: { textAlign: 'center', fontSize: font.body },
  button: { marginHorizontal: 16 },
});
