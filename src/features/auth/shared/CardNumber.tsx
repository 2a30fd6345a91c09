import { StyleSheet, View } from 'react-native';

import { textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { FieldLabel, Text } from '@/ui/UiKit';

/** The number of the member card, large enough to copy. */
export function CardNumber({ children }: { children: string }) {
  return (
    <View style={styles.box}>
      <FieldLabel>{t('AuthenCodeRegister.memberCardNumber')}</FieldLabel>
      <Text selectable style={styles.number}>
        {children}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginBottom: 24 },
  number: {
    textAlign: 'center',
    fontSize: textSize(24),
    lineHeight: textSize(36),
    fontWeight: 'bold',
  },
});
