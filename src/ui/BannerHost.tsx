import { useEffect, useState } from 'react';
import { Animated, useAnimatedValue } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { register, type Banner } from '@/data/ports';
import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { GlobalStyles, scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { Text } from './Text';
import { Touchable } from './Touchable';

/** The place for short messages at the top of the screen. */
export function BannerHost() {
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  const [banner, setBanner] = useState<Banner>();
  const shown = useAnimatedValue(0);

  useEffect(() => register({ showBanner: setBanner }), []);
  useEffect(() => {
    if (!banner) return;
    shown.setValue(0);
    Animated.timing(shown, { toValue: 1, duration: 180, useNativeDriver: false }).start();
    if (!banner.duration) return;
    const timer = setTimeout(() => setBanner(undefined), banner.duration);
    return () => clearTimeout(timer);
  }, [banner, shown]);

  if (!banner) return null;
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [-scale(80), 0] });
  return (
    <Animated.View
      style={[styles.place, { top: top + scale(8), opacity: shown, transform: [{ translateY }] }]}
      accessibilityLiveRegion="polite"
    >
      <Touchable
        style={styles.banner}
        onPress={() => {
          setBanner(undefined);
          banner.onPress?.();
        }}
      >
        <Text style={styles.message}>{banner.message}</Text>
        {banner.description !== '' && <Text style={styles.description}>{banner.description}</Text>}
      </Touchable>
    </Animated.View>
  );
}

const sheet = createDynamicStyle({
  place: { position: 'absolute', left: 16, right: 16 },
  banner: {
    ...GlobalStyles.shadowAround,
    borderRadius: scale(12),
    paddingVertical: scale(12),
    paddingHorizontal: scale(16),
    backgroundColor: createDynamicValue(Colors.white, Colors.bgGreyWhiteDarkMode),
  },
  message: { fontSize: scale(15), fontWeight: 'bold' },
  description: { marginTop: scale(2), fontSize: scale(13) },
});
