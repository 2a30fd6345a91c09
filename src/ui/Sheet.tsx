import { NavigationContext } from '@react-navigation/native';
import {
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import {
  Animated,
  PanResponder,
  Pressable,
  StyleSheet,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { Modal } from './Modal';
import { nativeDriver } from './motion';
import { Settled } from './settled';
import { useAnimatedNumber } from './useAnimatedNumber';

export interface SheetHandle {
  open(): void;
  close(): void;
}

interface Props {
  /** Names it, where nothing heads it. */
  label?: string;
  /** Runs when the sheet has been closed, whichever way. */
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Has a grip at the top by which it can be pulled down. */
  pullable?: boolean;
  children: ReactNode;
  ref?: Ref<SheetHandle>;
}

const SLIDE = 220;
/** A pull of this length, or a quick one, closes the sheet. */
const PULL = 120;
const QUICK = 0.8;

/** Comes up from the bottom over every screen. A tap beside it and the back key close it. */
export function Sheet({ label, onClose, style, pullable = false, children, ref }: Props) {
  const styles = useStyles(sheet);
  const [open, setOpen] = useState(false);
  const [drawn, setDrawn] = useState(false);
  const [settled, setSettled] = useState(false);
  const progress = useAnimatedNumber(0);
  const { bottom } = useSafeAreaInsets();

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

  // A link or a push message may open another screen, which the sheet would cover.
  const navigation = useContext(NavigationContext);
  // Its window goes with the screen, which stops the slide of a sheet that is just closing.
  const leave = useEffectEvent(() => {
    close();
    progress.setValue(0);
    setSettled(false);
    setDrawn(false);
  });
  useEffect(() => navigation?.addListener('blur', () => leave()), [navigation]);

  useEffect(() => {
    const slide = Animated.timing(progress, {
      toValue: open ? 1 : 0,
      duration: SLIDE,
      useNativeDriver: nativeDriver,
    });
    slide.start(({ finished }) => {
      if (!finished) return;
      setSettled(open);
      if (!open) setDrawn(false);
    });
    return () => slide.stop();
  }, [open, progress]);

  const pull = useAnimatedNumber(0);
  const translateY = Animated.add(
    pull,
    progress.interpolate({ inputRange: [0, 1], outputRange: [Dimens.screenHeight, 0] }),
  );
  const endPull = (closes: boolean) => {
    if (closes) close();
    Animated.timing(pull, {
      toValue: 0,
      duration: SLIDE,
      // Closing goes on from where the finger has left the sheet.
      delay: closes ? SLIDE : 0,
      useNativeDriver: nativeDriver,
    }).start();
  };
  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderMove: (_, { dy }) => pull.setValue(Math.max(0, dy)),
    onPanResponderRelease: (_, { dy, vy }) => endPull(dy > PULL || (dy > 0 && vy > QUICK)),
    onPanResponderTerminate: () => endPull(false),
  });

  return (
    <Modal visible={drawn} label={label} onRequestClose={close}>
      <Animated.View style={[styles.dim, { opacity: progress }]} />
      <Pressable
        accessible={false}
        tabIndex={-1}
        testID="sheet-backdrop"
        // The second tap of a double one would close what the first has opened.
        onPress={() => settled && close()}
        style={styles.free}
      />
      <Animated.View style={[styles.sheet, style, { transform: [{ translateY }] }]}>
        {pullable && (
          <View {...panHandlers} style={styles.grip}>
            <View style={styles.bar} />
          </View>
        )}
        <View style={{ paddingBottom: bottom }}>
          <Settled value={settled}>{children}</Settled>
        </View>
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
  grip: { height: 28, alignItems: 'center', justifyContent: 'center' },
  bar: {
    width: 40,
    height: 5,
    borderRadius: 3,
    backgroundColor: createDynamicValue(Colors.cloudGray, Colors.shuttleGray),
  },
});
