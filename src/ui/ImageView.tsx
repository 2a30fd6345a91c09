import { Image, type ImageContentFit, type ImageSource } from 'expo-image';
import { useRef, useState } from 'react';
import {
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { pictureAddress } from '@/platform/plainPages';
import { Images } from '@/resources/images';

type Source = ImageSourcePropType | { uri?: string | null };
type ResizeMode = 'cover' | 'contain' | 'stretch' | 'center';

interface Props {
  /** An address, or a picture of the app's own table. */
  source: Source | null | undefined;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ResizeMode;
  imageDefault?: Source;
  /** Runs when the load has ended, also without a picture. */
  onLoadDone?: () => void;
  /** Gets the pixels of a picture that was fetched. */
  onSize?: (size: { width: number; height: number }) => void;
  accessibilityLabel?: string;
  /** Softens what lies behind a text. */
  blurRadius?: number;
}

const fits: Record<ResizeMode, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'none',
};

// In the browser the app's own pictures are records with an address too.
const ownPictures = new Set<unknown>(Object.values(Images));

/** Undefined for the app's own pictures: they need no loading and can't fail. */
const addressOf = (source: Props['source']) => {
  if (typeof source === 'number' || ownPictures.has(source)) return undefined;
  return source && 'uri' in source ? (source.uri ?? '') : '';
};

/** A picture with a plain tint before it and a fallback when it can't be had. */
export function ImageView({ style, ...rest }: Props) {
  const { width, height } = StyleSheet.flatten(style) ?? {};
  // Another address starts from the beginning: rows of a list are used again for other pictures.
  const key = [addressOf(rest.source), width, height].join(' ');
  return (
    <View style={[styles.frame, style as StyleProp<ViewStyle>]}>
      <Picture key={key} {...rest} />
    </View>
  );
}

function Picture({
  source,
  resizeMode = 'cover',
  imageDefault = Images.BG_IMG_NO,
  onLoadDone,
  onSize,
  ...rest
}: Omit<Props, 'style'>) {
  const address = addressOf(source);
  const picture = address ? { ...(source as object), uri: pictureAddress(address) } : source;
  const [state, setState] = useState(address === '' ? 'failed' : 'loading');

  const ended = useRef(false);
  const end = (next: 'shown' | 'failed') => {
    if (ended.current) return;
    ended.current = true;
    if (address) setState(next);
    onLoadDone?.();
  };

  return (
    <>
      {state === 'loading' && !!address && <View testID="tint" style={styles.tint} />}
      <Image
        source={(state === 'failed' ? imageDefault : picture) as ImageSource}
        contentFit={fits[resizeMode]}
        {...rest}
        // Without words a picture is an ornament, which browsers have to be told.
        accessibilityLabel={rest.accessibilityLabel ?? ''}
        onLoad={({ source: { width, height } }) => {
          if (state !== 'failed' && width > 0 && height > 0) onSize?.({ width, height });
          end('shown');
        }}
        onError={() => end('failed')}
        style={styles.picture}
      />
    </>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  // Seen on light and dark ground.
  tint: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(128,128,128,0.14)' },
});
