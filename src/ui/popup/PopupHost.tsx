import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { Modal } from '../Modal';
import { nativeDriver } from '../motion';
import { useAnimatedNumber } from '../useAnimatedNumber';
import { closePopup, lastPopupNumber, shownPopup } from './host';
import { fetchIcons } from './icons';
import { takeFocus } from './takeFocus';

const FADE = 150;

/**
 * The one popup of the app, mounted once by the root. It has a window of its own, which lies above
 * the sheets and dialogs that screens have open, and which takes the back key.
 */
export function PopupHost() {
  // What was asked for before there was a host is not shown.
  const [earlier] = useState(lastPopupNumber);
  const popup = shownPopup.useValue();
  const current = popup && popup.number > earlier ? popup : null;
  const [drawn, setDrawn] = useState(false);

  useEffect(() => closePopup, []);
  useEffect(fetchIcons, []);

  if (!current && !drawn) return null;
  return (
    // Drawn anew each time: a browser puts the newest window on top.
    <Modal
      testID="popup"
      onRequestClose={() => {
        current?.onClose?.();
        closePopup();
      }}
    >
      <Window
        open={current !== null}
        onOpen={() => setDrawn(true)}
        onClosed={() => setDrawn(false)}
      >
        {current && (
          <View key={current.number} style={styles.content}>
            {current.content}
          </View>
        )}
      </Window>
    </Modal>
  );
}

interface WindowProps {
  open: boolean;
  onOpen: () => void;
  onClosed: () => void;
  children: React.ReactNode;
}

/** Fades in and out over what lies below. */
function Window({ open, onOpen, onClosed, children }: WindowProps) {
  const opacity = useAnimatedNumber(0);
  const layer = useRef<View>(null);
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

  useEffect(() => takeFocus(layer.current), []);

  return (
    <Animated.View
      ref={layer}
      tabIndex={-1}
      style={[styles.window, { opacity, pointerEvents: open ? 'auto' : 'none' }]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: 'rgba(0,0,0,0.5)', outlineWidth: 0 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
