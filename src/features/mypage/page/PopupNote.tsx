import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { font, radius, surface } from '@/ui/look';
import { Text } from '@/ui/UiKit';

const benefits = [
  '土日・祝日価格適用店舗での常時平日価格で施術可能に',
  'その他お得なクーポンプレゼント予定',
];

/** What royal members get. */
export function PopupNote() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.box}>
      <Text accessibilityRole="header" style={styles.title}>
        ロイヤル会員の特典内容
      </Text>
      {benefits.map((benefit) => (
        <Text key={benefit} style={styles.text}>{`・ ${benefit}`}</Text>
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  box: {
    width: widthPercentageToDP(81),
    padding: 20,
    gap: 10,
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  title: { textAlign: 'center', fontSize: font.heading, fontWeight: 'bold' },
  text: { fontSize: font.body, lineHeight: Math.round(font.body * 1.5) },
});
