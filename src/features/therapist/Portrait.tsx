import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import type { Numeric } from '@/types/base';
import { ImageView } from '@/ui/UiKit';

const bySex: Partial<Record<string, ImageSourcePropType>> = {
  0: Images.IC_THERAPIST_DEFAULT,
  1: Images.IC_THERAPIST_MAN,
  2: Images.IC_THERAPIST_WOMEN,
};

interface Props {
  image: string | null | undefined;
  gender: Numeric | undefined;
  size: number;
  /** A mark at the lower right: the picture opens the therapist's card. */
  hasCard?: boolean;
  /** For a sex that has no drawing: the neutral one, or an empty circle. */
  unknown?: 'neutral' | 'empty';
}

/** A therapist's photo, or a drawing of a man or a woman. */
export function Portrait({ image, gender, size, hasCard = false, unknown = 'neutral' }: Props) {
  const neutral = unknown === 'neutral' ? Images.IC_THERAPIST_DEFAULT : undefined;
  const drawing = bySex[String(gender ?? 0)] ?? neutral;
  const circle = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View>
      {image || drawing ? (
        <ImageView
          source={image ? { uri: image } : drawing}
          imageDefault={drawing}
          style={[styles.picture, circle]}
        />
      ) : (
        <View style={[styles.picture, circle]} />
      )}
      {hasCard && (
        <Image
          source={Images.IC_SHOW_CARD}
          resizeMode="contain"
          style={[styles.mark, { width: size * 0.4, height: size * 0.4 }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { backgroundColor: Colors.whisper },
  mark: { position: 'absolute', right: -4, bottom: -2 },
});
