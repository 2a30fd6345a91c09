import type { ReactNode } from 'react';

import { register, type HighlightPopup } from '@/data/ports';
import { useTheme } from '@/data/store/hooks';

import { ModalCheckBooking } from '../dialogs/ModalCheckBooking';
import { ShowConfirmBooking } from '../dialogs/ShowConfirmBooking';
import { popupColors } from './colors';
import { HighlightCard } from './HighlightCard';
import {
  closePopup,
  isPopupOpen,
  POPUP_WIDTH,
  popupWidth,
  showPopup,
  shownPopupNumber,
} from './host';
import { Backdrop, PopupWindow } from './parts';
import { PopupHost } from './PopupHost';
import { SimpleCard } from './SimpleCard';
import { TextCard } from './TextCard';

type ButtonCallback = (button: string) => void;

interface PlainModalProps {
  content: ReactNode;
  onBackdrop?: () => void;
}

function PlainModal({ content, onBackdrop = closePopup }: PlainModalProps) {
  return (
    <PopupWindow>
      <Backdrop color={popupColors(useTheme()).backdrop} onPress={onBackdrop} />
      {content}
    </PopupWindow>
  );
}

const buildSimpleModal = (content: ReactNode, onBackdrop?: () => void) => (
  <PlainModal content={content} onBackdrop={onBackdrop} />
);

const buildAdvanceHelper = (
  content: ReactNode,
  title?: string,
  buttons?: string[],
  callback?: ButtonCallback,
  dismissFromBackground = false,
  isRow = false,
  showErrorIcon = false,
  showNoticeIcon = false,
  subTitle?: string,
  showSuccessIcon = false,
  onClose?: () => void,
  showClose = true,
) => (
  <SimpleCard
    width={popupWidth()}
    {...{ title, buttons, callback, dismissFromBackground, isRow, subTitle, onClose, showClose }}
    {...{ showErrorIcon, showNoticeIcon, showSuccessIcon }}
  >
    {content}
  </SimpleCard>
);

const buildSimpleHelper = (
  message?: string,
  title?: string,
  buttons?: string[],
  callback?: ButtonCallback,
  dismissFromBackground = true,
  isRow = false,
  showErrorIcon = false,
  showNoticeIcon = false,
  subTitle?: string,
  messageInBox = false,
  showSuccessIcon = false,
  onClose?: () => void,
  showClose = true,
) => (
  <TextCard
    width={popupWidth()}
    {...{ message, messageInBox, title, subTitle, buttons, callback, dismissFromBackground }}
    {...{ isRow, showErrorIcon, showNoticeIcon, showSuccessIcon, onClose, showClose }}
  />
);

const buildSimpleHelperHighligh = (popup: HighlightPopup) => (
  <HighlightCard width={popupWidth()} dismissFromBackground {...popup} />
);

/**
 * The one popup host and the builders of its cards. A card's button runs its callback, then closes
 * the host: a popup that the callback shows has to wait a moment.
 */
export const Popup = Object.assign(PopupHost, {
  show: showPopup,
  dismiss: closePopup,
  buildSimpleModal,
  buildAdvanceHelper,
  buildSimpleHelper,
  buildSimpleHelperHighligh,
});

register({
  popup: {
    show: ({ element, onPressBackdrop, onClose }) =>
      showPopup(buildSimpleModal(element, onPressBackdrop), undefined, onClose),
    showText: (popup) =>
      showPopup(
        <TextCard width={POPUP_WIDTH} dismissFromBackground {...popup} />,
        undefined,
        popup.onClose,
      ),
    showHighlight: (popup) =>
      showPopup(<HighlightCard width={POPUP_WIDTH} dismissFromBackground {...popup} />),
    showCheckBooking: (popup) => showPopup(buildSimpleModal(<ModalCheckBooking {...popup} />)),
    showChooseBooking: (popup) =>
      showPopup(buildSimpleModal(<ShowConfirmBooking {...popup} />, closePopup)),
    hide: closePopup,
    isOpen: isPopupOpen,
    shown: shownPopupNumber,
  },
});
