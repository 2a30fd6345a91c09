import { Image, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

interface Props {
  image: ImageSourcePropType;
  label: string;
  eventName: string;
  disable?: boolean;
  onPress: () => unknown;
}

/** One of the ways on from a reservation. */
export function ItemDetailComponent({ image, label, ...press }: Props) {
  const styles = useStyles(sheet);
  return (
    <Touchable {...press} accessibilityLabel={label.replace('\n', '')} style={styles.button}>
      <Image source={image} resizeMode="contain" style={styles.icon} />
      <Text style={styles.label}>{label}</Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  button: {
    flex: 1,
    minHeight: 84,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 6,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: createDynamicValue(Colors.lightGray, Colors.shuttleGray),
  },
  icon: { width: 28, height: 28 },
  label: {
    textAlign: 'center',
    fontSize: textSize(13),
    lineHeight: textSize(18),
    fontWeight: 'bold',
  },
});
