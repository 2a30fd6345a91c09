import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { addBackKeyListener } from '@/platform/backKey';

import { nativeDriver } from '../motion';
import { closePopup, lastPopupNumber, shownPopup } from './host';
import { takeFocus } from './takeFocus';
import { useAnimatedNumber } from '../useAnimatedNumber';

const FADE = 150;

/** The one popup of the app, mounted by the root above every screen. */
export function PopupHost() {
  // What was asked for before there was a host is not shown.
  const [earlier] = useState(lastPopupNumber);
  const popup = shownPopup.useValue();
  const content = popup && popup.number > earlier ? popup.content : null;
  const open = content !== null;

  const opacity = useAnimatedNumber(0);
  const layer = useRef<View>(null);

  useEffect(() => {
    Animated.timing(opacity, {
      toValue: open ? 1 : 0,
      duration: FADE,
      useNativeDriver: nativeDriver,
    }).start();
    if (!open) return undefined;

    const giveBack = takeFocus(layer.current);
    const removeListener = addBackKeyListener(() => {
      closePopup();
      return true;
    }, 'popup');
    return () => {
      removeListener();
      giveBack();
    };
  }, [open, opacity]);

  useEffect(() => closePopup, []);

  return (
    <Animated.View
      ref={layer}
      accessibilityViewIsModal={open}
      aria-hidden={!open}
      tabIndex={-1}
      style={[styles.window, { opacity, pointerEvents: open ? 'auto' : 'none' }]}
    >
      {open && (
        <View key={popup?.number} style={styles.content}>
          {content}
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  window: {
    ...StyleSheet.absoluteFill,
    zIndex: 999,
    elevation: 999,
    backgroundColor: 'rgba(0,0,0,0.5)',
    outlineWidth: 0,
  },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
