import type { ReactNode } from 'react';
import { Modal } from 'react-native';

export interface TopWindowProps {
  /** Runs for the phone's back key. */
  onBack: () => void;
  testID?: string;
  children: ReactNode;
}

/** A window above the screens and the sheets that they have open. It takes the back key. */
export function TopWindow({ onBack, testID, children }: TopWindowProps) {
  return (
    <Modal
      testID={testID}
      visible
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onBack}
    >
      {children}
    </Modal>
  );
}

/** For what comes and goes with every load: a window of its own would close the keyboard. */
export const TopLayer = ({ children }: { children: ReactNode }) => children;
