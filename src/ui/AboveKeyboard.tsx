import type { ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet } from 'react-native';

import { KeyboardRoom } from './KeyboardRoom';

/** Keeps a popup's card clear of the keyboard. A touch beside its fields closes the keyboard. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  return (
    <KeyboardRoom style={styles.window}>
      <Pressable accessible={false} tabIndex={-1} onPress={Keyboard.dismiss} style={styles.room}>
        {children}
      </Pressable>
    </KeyboardRoom>
  );
}

const styles = StyleSheet.create({
  // As high as the window, by which the card measures how high it may be.
  room: {
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  window: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
});
