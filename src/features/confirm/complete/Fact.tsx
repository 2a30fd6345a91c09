import { Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles, useTheme } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle, selectValueWithTheme } from '@/resources/styles';
import { textSize } from '@/ui/look';
import { Text } from '@/ui/UiKit';

/** One thing to know of a reservation, with its icon; it may have several lines. */
export function Fact({ image, text }: { image: ImageSourcePropType; text: string }) {
  const styles = useStyles(sheet);
  const tint = selectValueWithTheme(useTheme(), Colors.gray44, Colors.txtSilver);
  return (
    <View style={styles.fact}>
      <Image source={image} resizeMode="contain" tintColor={tint} style={styles.icon} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  fact: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 22, height: 22 },
  text: { flexShrink: 1, fontSize: textSize(17), lineHeight: textSize(24), fontWeight: 'bold' },
});
