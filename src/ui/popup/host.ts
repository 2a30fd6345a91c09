import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';

import { widthPercentageToDP } from '@/resources/metrics';

import { createBoard } from '../board';

interface Shown {
  content: ReactNode;
  /** Tells one popup from the next. */
  number: number;
  /** What its close mark does, beside closing it. */
  onClose?: () => void;
}

export const shownPopup = createBoard<Shown | null>(null);

export const POPUP_WIDTH = widthPercentageToDP(86);
let count = 0;

export const lastPopupNumber = () => count;

/** Replaces whatever is on screen; nothing is queued. */
export function showPopup(content: ReactNode, onClose?: () => void) {
  Keyboard.dismiss();
  count += 1;
  shownPopup.write({ content, number: count, onClose });
}

export function closePopup() {
  if (shownPopup.read()) shownPopup.write(null);
}

export const shownPopupNumber = () => shownPopup.read()?.number;

export const isPopupOpen = () => shownPopup.read() !== null;
