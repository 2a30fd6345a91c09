import { Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';

import { ImageView } from './ImageView';
import { Text } from './Text';
import { Touchable } from './Touchable';

interface Props {
  bannerUrl: string | undefined;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  /** Moves the banner up or down. */
  animated?: Animated.Value | Animated.AnimatedInterpolation<number>;
}

const WIDTH = widthPercentageToDP(95);

/** Invites to the 75-minute course; what a tap does is up to the calendar below. */
export function CalendarPromoBanner({ bannerUrl, onPress, style, animated }: Props) {
  const note = t('DayCalendar.bannerNote');
  const banner = (
    <View style={styles.banner}>
      <Touchable
        accessibilityLabel={note}
        activeOpacity={0.85}
        onPress={onPress}
        style={[styles.image, style]}
      >
        <ImageView source={{ uri: bannerUrl }} resizeMode="contain" style={styles.image} />
      </Touchable>
      <Text style={styles.note}>{note}</Text>
    </View>
  );
  if (!animated) return banner;
  return (
    <View style={styles.clip}>
      <Animated.View style={{ transform: [{ translateY: animated }] }}>{banner}</Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  banner: { alignItems: 'center' },
  image: { width: WIDTH, height: WIDTH / 5 },
  note: { width: WIDTH, marginTop: 4, textAlign: 'left', fontSize: textSize(14) },
});
