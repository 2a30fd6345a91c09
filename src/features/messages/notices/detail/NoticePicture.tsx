import { useState } from 'react';
import { View } from 'react-native';

import { ImageView } from '@/ui/UiKit';

interface Props {
  uri: string;
  width: number;
  /** Until the picture's own size is known, or for good. */
  height: number;
  maxHeight?: number;
}

/** As high as the picture is at that width; one that would be higher than it may is fitted in. */
export function NoticePicture({ uri, width, height, maxHeight = Infinity }: Props) {
  const [own, setOwn] = useState<{ uri: string; ratio: number }>();
  const natural = own?.uri === uri ? width * own.ratio : height;
  return (
    <View style={{ alignSelf: 'center', width, height: Math.min(natural, maxHeight) }}>
      <ImageView
        source={{ uri }}
        resizeMode="contain"
        imageDefault={NOTHING}
        onSize={(size) => setOwn({ uri, ratio: size.height / size.width })}
        style={{ width: '100%', height: '100%' }}
      />
    </View>
  );
}

/** In place of a picture that can't be had. */
const NOTHING = {};
