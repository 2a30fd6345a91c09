import { Image } from 'expo-image';
import { Image as Picture, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Images } from '@/resources/images';
import { Dimens, scale } from '@/resources/metrics';

interface Props {
  style?: StyleProp<ViewStyle>;
  /** Leaves the navigation bar free. */
  paddingHeader?: boolean;
  haveLogo?: boolean;
}

/** Covers its container while a screen loads; takes the touches too. */
export function LoadingComponent({ style, paddingHeader = false, haveLogo = false }: Props) {
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      aria-busy
      style={[styles.layer, paddingHeader && styles.belowBar, style]}
    >
      {haveLogo && <Picture source={Images.SPLASH} resizeMode="cover" style={styles.logo} />}
      <Image source={Images.LOADING_GIF} contentFit="contain" style={styles.animation} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.3)',
  },
  belowBar: { top: Dimens.navBarHeight },
  logo: { position: 'absolute', width: '100%', height: '100%' },
  animation: { width: scale(80), height: scale(80) },
});
