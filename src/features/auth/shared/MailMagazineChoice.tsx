import { StyleSheet, View } from 'react-native';

import { textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { CheckBoxComponent } from '@/ui/CheckBoxComponent';
import { Text, Touchable } from '@/ui/UiKit';

export type MailMagazine = 0 | 1;

interface Props {
  value: MailMagazine;
  onChange: (value: MailMagazine) => void;
}

const choices = [
  [1, 'Registry.gaZin'],
  [0, 'Registry.mailNewsletter'],
] as const;

export function MailMagazineChoice({ value, onChange }: Props) {
  return (
    <View>
      <Text style={styles.question}>{t('Registry.delivering')}</Text>
      <View style={styles.row}>
        {choices.map(([choice, label]) => (
          <Touchable
            key={choice}
            accessibilityRole="radio"
            accessibilityState={{ checked: value === choice }}
            onPress={() => onChange(choice)}
            style={styles.choice}
          >
            <CheckBoxComponent isSelected={value === choice} />
            <Text>{t(label)}</Text>
          </Touchable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  question: { fontSize: textSize(15), lineHeight: textSize(22) },
  row: { flexDirection: 'row', marginTop: 4 },
  choice: { flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
});
