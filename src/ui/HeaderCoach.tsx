import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';
import { scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import { Icon } from './Icon';
import { Text } from './Text';
import { Ticker } from './Ticker';
import { Touchable } from './Touchable';
import { useFollowingNumber } from './useAnimatedNumber';

interface Props {
  show: boolean;
  data?: { id?: Id; title?: string | null } | null;
  onShowModal: () => void;
  onClose: (id: Id | undefined) => void;
}

const HEIGHT = 35;

/** Announces a guide on the home header. */
export function HeaderCoach({ show, data, onShowModal, onClose }: Props) {
  const out = useFollowingNumber(show ? 1 : 0, show ? 1000 : 500);
  // Most starts have no guide to announce.
  const [hasShown, setHasShown] = useState(show);
  if (show && !hasShown) setHasShown(true);
  if (!hasShown) return null;

  const title = data?.title ?? '';
  const height = out.interpolate({ inputRange: [0, 1], outputRange: [0, HEIGHT] });

  return (
    <Animated.View style={[styles.frame, { height, opacity: out }]}>
      <Touchable
        disable={!title || !show}
        onPress={onShowModal}
        accessibilityLabel={`${t('TopScreen.new')} ${title}`}
        style={styles.banner}
      >
        <View style={styles.mark}>
          <Text style={styles.label}>{t('TopScreen.new')}</Text>
        </View>
        {show && (
          <Ticker key={title} width={widthPercentageToDP(65)} textStyle={styles.title}>
            {title}
          </Ticker>
        )}
      </Touchable>
      <Touchable
        disable={!title || !show}
        accessibilityLabel={t('Kit.close')}
        onPress={() => onClose(data?.id)}
        style={styles.close}
      >
        <Icon name="close" size={scale(18)} color={Colors.gray44} />
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', borderRadius: scale(5) },
  banner: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    paddingRight: 36,
    borderWidth: 1,
    borderColor: Colors.gray66,
    borderRadius: scale(5),
    opacity: 1,
  },
  mark: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingHorizontal: 8,
    marginRight: 8,
    backgroundColor: Colors.gray44,
  },
  label: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  title: { fontSize: textSize(15) },
  close: {
    position: 'absolute',
    right: 0,
    width: 44,
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 1,
  },
});
