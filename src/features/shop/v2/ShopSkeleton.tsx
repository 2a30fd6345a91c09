import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { radius } from '@/ui/look';

const facts = [0, 1, 2, 3];

/** The page's outline, until the shop is known. */
export function ShopSkeleton() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.page}>
      <View style={[styles.block, styles.photo]} />
      <View style={[styles.block, styles.name]} />
      <View style={[styles.block, styles.line]} />
      {facts.map((fact) => (
        <View key={fact} style={styles.fact}>
          <View style={[styles.block, styles.title]} />
          <View style={[styles.block, styles.line]} />
        </View>
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  page: { flex: 1, overflow: 'hidden', gap: 10, paddingHorizontal: 16, paddingTop: 12 },
  block: {
    borderRadius: radius.field,
    backgroundColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  photo: { height: scale(270), marginBottom: 16, borderRadius: radius.card },
  name: { width: '62%', height: scale(24) },
  line: { width: '80%', height: scale(16) },
  fact: { gap: 8, marginTop: scale(18) },
  title: { width: '30%', height: scale(16) },
});
