import type { ReactNode } from 'react';

import { useTheme } from '@/data/store/hooks';
import { widthPercentageToDP } from '@/resources/metrics';
import { Modal } from '@/ui/Modal';
import { popupColors, type PopupColors } from '@/ui/popup/colors';
import { Backdrop, Card, CloseMark, PopupWindow } from '@/ui/popup/parts';

interface Props {
  /** Shows the mark that closes it. */
  onClose?: () => void;
  children: (colors: PopupColors) => ReactNode;
}

/** A card over the screen that nothing but its own buttons closes. */
export function CardWindow({ onClose, children }: Props) {
  const colors = popupColors(useTheme());
  return (
    <Modal onRequestClose={() => undefined}>
      <PopupWindow>
        <Backdrop color={colors.backdrop} />
        <Card colors={colors} width={widthPercentageToDP(86)}>
          <CloseMark colors={colors} active={!!onClose} onPress={() => onClose?.()} />
          {children(colors)}
        </Card>
      </PopupWindow>
    </Modal>
  );
}
