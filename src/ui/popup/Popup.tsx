import { Component, useEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { register } from '@/data/ports';
import { tellFailure } from '@/data/requests/failure';
import { useTheme } from '@/data/store/hooks';

import { ModalCheckBooking } from '../dialogs/ModalCheckBooking';
import { ShowConfirmBooking } from '../dialogs/ShowConfirmBooking';
import { Modal } from '../Modal';
import { nativeDriver } from '../motion';
import { useAnimatedNumber } from '../useAnimatedNumber';
import { popupColors } from './colors';
import { HighlightCard } from './HighlightCard';
import {
  closePopup,
  isPopupOpen,
  lastPopupNumber,
  showPopup,
  shownPopup,
  shownPopupNumber,
} from './host';
import { fetchIcons } from './icons';
import { Backdrop, PopupWindow } from './parts';
import { TextCard } from './TextCard';

const FADE = 150;

/**
 * The one popup of the app, mounted once by the root. It has a window of its own, which lies above
 * the sheets and dialogs that screens have open, and which takes the back key.
 * A card's button runs its callback, then closes it: a popup that the callback shows has to wait a moment.
 */
export function Popup() {
  // What was asked for before there was a host is not shown.
  const [earlier] = useState(lastPopupNumber);
  const popup = shownPopup.useValue();
  const current = popup && popup.number > earlier ? popup : null;
  /** Number of the popup that is drawn, also while it fades out. */
  const [drawn, setDrawn] = useState<number>();

  useEffect(() => closePopup, []);
  useEffect(fetchIcons, []);

  if (!current && !drawn) return null;
  return (
    // The newest window is on top, also of what has opened over the last popup.
    <Modal
      key={current?.number ?? drawn}
      testID="popup"
      onRequestClose={() => {
        current?.onClose?.();
        closePopup();
      }}
    >
      <Window
        open={current !== null}
        follows={drawn !== undefined}
        onOpen={() => setDrawn(current?.number)}
        onClosed={() => setDrawn(undefined)}
      >
        <Guard>{current?.content}</Guard>
      </Window>
    </Modal>
  );
}

/** A popup that can't be drawn gives way to one that says so; what lies below goes on. */
class Guard extends Component<{ children: ReactNode }, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  componentDidCatch(failure: unknown) {
    tellFailure(failure);
  }

  render() {
    return this.state.failed ? null : this.props.children;
  }
}

interface WindowProps {
  open: boolean;
  /** Takes the place of another popup, on the same ground. */
  follows: boolean;
  onOpen: () => void;
  onClosed: () => void;
  children: ReactNode;
}

/** Fades in and out over what lies below. */
function Window({ open, follows, onOpen, onClosed, children }: WindowProps) {
  const opacity = useAnimatedNumber(follows ? 1 : 0);
  const tell = useRef({ onOpen, onClosed });

  useEffect(() => {
    if (open) tell.current.onOpen();
    const fade = Animated.timing(opacity, {
      toValue: open ? 1 : 0,
      duration: FADE,
      useNativeDriver: nativeDriver,
    });
    fade.start(({ finished }) => finished && !open && tell.current.onClosed());
    return () => fade.stop();
  }, [open, opacity]);

  return (
    <Animated.View style={[styles.window, { opacity, pointerEvents: open ? 'auto' : 'none' }]}>
      <View style={styles.content}>{children}</View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: 'rgba(0,0,0,0.5)' },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});

interface ModalProps {
  content: ReactNode;
  onBackdrop?: () => void;
}

/** Content over the dimmed ground. */
function PlainModal({ content, onBackdrop = closePopup }: ModalProps) {
  return (
    <PopupWindow>
      <Backdrop color={popupColors(useTheme()).backdrop} onPress={onBackdrop} />
      {content}
    </PopupWindow>
  );
}

register({
  popup: {
    show: ({ element, onPressBackdrop, onClose }) =>
      showPopup(<PlainModal content={element} onBackdrop={onPressBackdrop} />, onClose),
    showText: (popup) => showPopup(<TextCard dismissFromBackground {...popup} />, popup.onClose),
    showHighlight: (popup) => showPopup(<HighlightCard dismissFromBackground {...popup} />),
    showCheckBooking: (popup) =>
      showPopup(<PlainModal content={<ModalCheckBooking {...popup} />} />),
    showChooseBooking: (popup) =>
      showPopup(<PlainModal content={<ShowConfirmBooking {...popup} />} />),
    hide: closePopup,
    isOpen: isPopupOpen,
    shown: shownPopupNumber,
  },
});
