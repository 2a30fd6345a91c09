import { useEffect, useState } from 'react';
import { Animated, Keyboard, StyleSheet, useWindowDimensions } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import type { ModalProps } from './Modal';
import { nativeDriver } from './motion';
import { useAnimatedNumber } from './useAnimatedNumber';
import { useWindow } from './windows';

/** The newest one is on top. */
export const TopLayer = FullWindowOverlay;

const DURATION = { slide: 300, fade: 200 };

/**
 * Not the system's: an iPhone shows one of those at a time, so an alert beside an open sheet would
 * never appear.
 */
export function Modal({
  visible: isOpen = true,
  animationType,
  onRequestClose,
  testID,
  children,
}: ModalProps) {
  const visible = useWindow(isOpen);
  const { height } = useWindowDimensions();
  const progress = useAnimatedNumber(0);
  const [isDrawn, setDrawn] = useState(visible);
  if (visible && !isDrawn) setDrawn(true);

  // That of a field below would stay, above everything.
  useEffect(() => {
    if (visible) Keyboard.dismiss();
  }, [visible]);

  useEffect(() => {
    const move = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: animationType ? DURATION[animationType] : 0,
      useNativeDriver: nativeDriver,
    });
    move.start(({ finished }) => finished && !visible && setDrawn(false));
    return () => move.stop();
  }, [animationType, progress, visible]);

  if (!visible && !(isDrawn && animationType)) return null;
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <TopLayer>
      <Animated.View
        testID={testID}
        // VoiceOver's way back, which every phone has.
        onAccessibilityEscape={onRequestClose}
        style={[
          styles.window,
          !visible && styles.leaving,
          animationType === 'fade' && { opacity: progress },
          animationType === 'slide' && { transform: [{ translateY }] },
        ]}
      >
        {children}
      </Animated.View>
    </TopLayer>
  );
}

const styles = StyleSheet.create({ window: { flex: 1 }, leaving: { pointerEvents: 'none' } });
