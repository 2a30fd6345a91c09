import type { TextPopup } from '@/data/ports';

import { closePopup } from './host';

type Question = Pick<TextPopup, 'callback' | 'dismissFromBackground'> & { buttons: string[] };

/**
 * The ways out of a card: a button tells the caller its label and closes the card. A tap beside a
 * card with one button counts as that button, unless it only says "OK"; it closes cards with more
 * buttons without an answer.
 */
export function cardAnswers({ buttons, callback, dismissFromBackground }: Question) {
  const answer = (button: string) => {
    callback?.(button);
    closePopup();
  };
  const answerBeside = () => {
    if (!dismissFromBackground) return;
    if (buttons.length === 1 && buttons[0] !== 'OK') answer(buttons[0]);
    else closePopup();
  };
  return { answer, answerBeside };
}
