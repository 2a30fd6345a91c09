import { Image } from 'expo-image';
import { useEffect } from 'react';
import {
  Animated,
  Image as Picture,
  StyleSheet,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { Dimens, scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';

import { surface } from './look';
import { nativeDriver } from './motion';
import { useAnimatedNumber } from './useAnimatedNumber';

interface Props {
  style?: StyleProp<ViewStyle>;
  /** Leaves the navigation bar free. */
  paddingHeader?: boolean;
  haveLogo?: boolean;
}

const DIM = 'rgba(0,0,0,0.3)';

/**
 * Covers its container while a screen loads. It takes the touches at once; what it shows fades in
 * a little later, so that short waits don't flicker.
 */
export function LoadingComponent({ style, paddingHeader = false, haveLogo = false }: Props) {
  const styles = useStyles(sheet);
  const { backgroundColor = DIM, ...place } = StyleSheet.flatten(style) ?? {};
  const opacity = useAnimatedNumber(0);
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      delay: 250,
      duration: 150,
      useNativeDriver: nativeDriver,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity]);

  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('Kit.loading')}
      aria-busy
      style={[styles.layer, paddingHeader && styles.belowBar, place]}
    >
      {haveLogo && <Picture source={Images.SPLASH} resizeMode="cover" style={styles.logo} />}
      <Animated.View style={[styles.dim, { backgroundColor, opacity }]}>
        <View style={styles.tile}>
          <Image
            accessibilityLabel=""
            source={Images.LOADING_GIF}
            contentFit="contain"
            style={styles.animation}
          />
        </View>
      </Animated.View>
    </View>
  );
}

const sheet = createDynamicStyle({
  // Android draws what casts a shadow above all that lies flat.
  layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: 1, elevation: 6 },
  belowBar: { top: Dimens.navBarHeight },
  logo: { position: 'absolute', width: '100%', height: '100%' },
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tile: { overflow: 'hidden', borderRadius: 16, backgroundColor: surface },
  animation: { width: scale(80), height: scale(80) },
});
