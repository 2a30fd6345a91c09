import { StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { radius } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { Face, type FaceProps } from './Face';
import { featureTexts } from './flip.rules';

/** What the therapist says, and what they are known for. */
export function CreditCardBack({ data, ...face }: FaceProps) {
  return (
    <Face {...face} from={180}>
      <View style={styles.message}>
        <Text style={styles.label}>{t('CardFlip.message')}</Text>
        {!!data.card_comment && (
          <Text numberOfLines={4} style={styles.comment}>
            {data.card_comment}
          </Text>
        )}
      </View>
      <View style={styles.features}>
        {featureTexts(data).map((text, place) => (
          <Text key={place} adjustsFontSizeToFit numberOfLines={1} style={styles.feature}>
            {`✓ ${text}`}
          </Text>
        ))}
      </View>
      <Text style={styles.hint}>{t('CardFlip.toFront')}</Text>
    </Face>
  );
}

const styles = StyleSheet.create({
  message: {
    gap: 4,
    padding: 10,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: Colors.persimmon,
  },
  label: { fontSize: scale(12), fontWeight: 'bold', color: Colors.persimmon },
  comment: { fontSize: scale(14), lineHeight: scale(21), color: Colors.textBlack },
  features: { flex: 1, justifyContent: 'center', gap: 4 },
  feature: { fontSize: scale(13), color: Colors.textBlack },
  hint: { alignSelf: 'flex-end', fontSize: textSize(11), color: Colors.gray44 },
});
