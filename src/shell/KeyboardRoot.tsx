import type { PropsWithChildren } from 'react';
import { KeyboardProvider } from 'react-native-keyboard-controller';

/** Tells all forms where the keyboard is. Warming the keyboard up would hold up the start. */
export const KeyboardRoot = ({ children }: PropsWithChildren) => (
  <KeyboardProvider preload={false}>{children}</KeyboardProvider>
);
