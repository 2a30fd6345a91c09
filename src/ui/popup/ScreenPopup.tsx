import type { ReactNode } from 'react';

import { useTheme } from '@/data/store/hooks';

import { Modal } from '../Modal';
import { popupColors } from './colors';
import { Backdrop, PopupWindow } from './parts';

interface Props {
  /** What the phone's back key does; without it only the card's own buttons lead on. */
  onBack?: () => void;
  /** What a tap beside the card does. */
  onBeside?: () => void;
  children: ReactNode;
}

/** The window of a card that belongs to its screen, whatever the popup host shows meanwhile. */
export function ScreenPopup({ onBack, onBeside, children }: Props) {
  const colors = popupColors(useTheme());
  return (
    <Modal onRequestClose={() => onBack?.()}>
      <PopupWindow>
        <Backdrop color={colors.backdrop} onPress={onBeside} />
        {children}
      </PopupWindow>
    </Modal>
  );
}
