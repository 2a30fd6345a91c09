import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';

import { Modal } from './Modal';
import { nativeDriver } from './motion';
import { popupColors } from './popup/colors';
import { Backdrop, PopupWindow } from './popup/parts';
import { useAnimatedNumber } from './useAnimatedNumber';

interface Props {
  visible: boolean;
  /** Milliseconds until it stands there, and until it has gone. */
  opening: number;
  closing: number;
  onClose: () => void;
  children: ReactNode;
}

/** A screen's own card over everything. A tap beside it and the back key close it. */
export function FadingModal({ visible, opening, closing, onClose, children }: Props) {
  const colors = popupColors(useTheme());
  const opacity = useAnimatedNumber(0);
  const [isDrawn, setDrawn] = useState(visible);
  if (visible && !isDrawn) setDrawn(true);

  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: visible ? 1 : 0,
      duration: visible ? opening : closing,
      useNativeDriver: nativeDriver,
    });
    fade.start(({ finished }) => finished && !visible && setDrawn(false));
    return () => fade.stop();
  }, [closing, opacity, opening, visible]);

  if (!isDrawn) return null;
  return (
    <Modal onRequestClose={onClose}>
      <Animated.View style={[styles.window, { opacity }]}>
        <PopupWindow>
          <Backdrop color={colors.backdrop} onPress={onClose} />
          {children}
        </PopupWindow>
      </Animated.View>
    </Modal>
  );
}

const styles = StyleSheet.create({ window: { flex: 1 } });
