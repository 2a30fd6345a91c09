import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

interface Props {
  character: string | undefined;
  /** Grey without one. */
  color: string | undefined;
  text: string | undefined;
}

/** A kind of treatment by its sign. */
export function CategoryItem({ character, color, text }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.item}>
      <View style={[styles.sign, !!color && { backgroundColor: color }]}>
        <Text style={[styles.character, !color && styles.dark]}>{character}</Text>
      </View>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  sign: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.lightGray,
  },
  character: {
    fontSize: textSize(13),
    lineHeight: textSize(18),
    fontWeight: 'bold',
    color: Colors.white,
  },
  dark: { color: Colors.textBlack },
  text: { flexShrink: 1, fontSize: font.small },
});
