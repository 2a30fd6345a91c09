import { useEffect, useImperativeHandle, useState, type ReactNode, type Ref } from 'react';
import {
  Animated,
  Modal,
  Pressable,
  StyleSheet,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { nativeDriver } from './motion';

export interface SheetHandle {
  open(): void;
  close(): void;
}

interface Props {
  /** Runs when the sheet has been closed, whichever way. */
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
  ref?: Ref<SheetHandle>;
}

const SLIDE = 220;

/** Comes up from the bottom over every screen. A tap beside it and the back key close it. */
export function Sheet({ onClose, style, children, ref }: Props) {
  const styles = useStyles(sheet);
  const [open, setOpen] = useState(false);
  const [drawn, setDrawn] = useState(false);
  const [progress] = useState(() => new Animated.Value(0));

  const close = () => {
    if (!open) return;
    setOpen(false);
    onClose?.();
  };
  useImperativeHandle(ref, () => ({
    open: () => {
      setOpen(true);
      setDrawn(true);
    },
    close,
  }));

  useEffect(() => {
    const slide = Animated.timing(progress, {
      toValue: open ? 1 : 0,
      duration: SLIDE,
      useNativeDriver: nativeDriver,
    });
    slide.start(({ finished }) => finished && !open && setDrawn(false));
    return () => slide.stop();
  }, [open, progress]);

  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [Dimens.screenHeight / 2, 0],
  });

  return (
    <Modal
      visible={drawn}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={close}
    >
      <Animated.View style={[styles.dim, { opacity: progress }]} />
      <Pressable
        accessible={false}
        focusable={false}
        testID="sheet-backdrop"
        onPress={close}
        style={styles.free}
      />
      <Animated.View style={[styles.sheet, style, { transform: [{ translateY }] }]}>
        <View>{children}</View>
      </Animated.View>
    </Modal>
  );
}

const sheet = createDynamicStyle({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.5)', pointerEvents: 'none' },
  free: { flex: 1 },
  sheet: {
    overflow: 'hidden',
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    backgroundColor: createDynamicValue(Colors.white, Colors.black),
  },
});
