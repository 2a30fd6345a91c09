import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { accentText, card, fingerHigh, font, hairline, linkText, quietText } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

interface Fact {
  label: string;
  value: string;
  onPress?: () => void;
}

/** That it has worked, and what was bought. */
export function ResultCard({ heading, facts }: { heading: string; facts: Fact[] }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <Icon name="check-circle" size={48} color={styles.mark.color} />
      <Text accessibilityRole="header" style={styles.heading}>
        {heading}
      </Text>
      {facts.map(({ label, value, onPress }) => (
        <View key={label} style={styles.fact}>
          <Text style={styles.label}>{label}</Text>
          {onPress ? (
            <Touchable accessibilityRole="button" onPress={onPress} style={fingerHigh(24)}>
              <Text style={[styles.value, styles.link]}>{value}</Text>
            </Touchable>
          ) : (
            <Text style={styles.value}>{value}</Text>
          )}
        </View>
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, alignItems: 'center', gap: 12, padding: 20 },
  mark: { color: accentText },
  heading: { textAlign: 'center', fontSize: font.heading, fontWeight: 'bold', marginBottom: 4 },
  fact: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: hairline,
  },
  label: { fontSize: font.small, color: quietText },
  value: { fontSize: font.body, lineHeight: 24, fontWeight: 'bold' },
  link: { color: linkText, textDecorationLine: 'underline' },
});
