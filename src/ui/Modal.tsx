import { useEffect, useRef, type ReactNode } from 'react';
// oxlint-disable-next-line no-restricted-imports -- Here it is made fit for iPhones.
import { Modal as SystemModal } from 'react-native';

import { takeFocus } from './focus';
import { useWindow } from './windows';

export interface ModalProps {
  visible?: boolean;
  /** Names it, where nothing heads it. */
  label?: string;
  /** How it comes and goes; at once without it. */
  animationType?: 'slide' | 'fade';
  /** Runs for the phone's back key, which belongs to the newest one. */
  onRequestClose: () => void;
  testID?: string;
  children: ReactNode;
}

/** Covers the whole screen and whatever lies on it already. */
export function Modal({ visible: isOpen = true, label, ...rest }: ModalProps) {
  const visible = useWindow(isOpen);
  const dialog = useRef<SystemModal>(null);
  useEffect(() => (visible ? takeFocus(dialog.current) : undefined), [visible]);
  return (
    <SystemModal
      ref={dialog}
      visible={visible}
      accessibilityLabel={label}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      {...rest}
    />
  );
}

/** For what comes and goes with every load: a window of its own would close the keyboard. */
export const TopLayer = ({ children }: { children: ReactNode }) => children;
