import { Image } from 'expo-image';
import { Animated, StyleSheet } from 'react-native';

import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';

import { Text } from './Text';

/** Lies over a payment page while it works, so that nothing is pressed twice. */
export function ProcessingNotice({ opacity }: { opacity: Animated.Value }) {
  return (
    <Animated.View style={[styles.layer, { opacity }]}>
      <Text style={styles.title}>{t('Kit.processing')}</Text>
      <Text style={styles.message}>{t('Kit.pleaseWait')}</Text>
      <Image
        accessibilityLabel=""
        source={Images.LOADING_GIF}
        contentFit="contain"
        style={styles.animation}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  title: {
    marginBottom: scale(8),
    fontSize: textSize(22),
    fontWeight: 'bold',
    color: Colors.textBlack,
  },
  message: { fontSize: textSize(14), color: Colors.textBlack },
  animation: { width: scale(80), height: scale(50) },
});
