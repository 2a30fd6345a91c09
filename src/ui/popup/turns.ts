import { windows } from '../windows';
import { closePopup, isPopupOpen, shownPopup, shownPopupNumber } from './host';

/** Number of the last popup that was one of several. */
let ownNumber: number | undefined;

/**
 * One of several popups, each shown when the one before it is left for the next. Gives whether the
 * customer goes on from it: they may also follow it somewhere, or be called away.
 */
export async function inTurn(open: (goOn: () => void) => void): Promise<boolean> {
  let goesOn = false;
  open(() => {
    goesOn = true;
    closePopup();
  });
  const number = shownPopupNumber();
  ownNumber = number;
  await shownPopup.until((popup) => popup?.number !== number);
  return goesOn;
}

/** The place has changed for which they were shown. */
export function endTurns() {
  if (ownNumber !== undefined && ownNumber === shownPopupNumber()) closePopup();
}

/**
 * Runs an action once nothing lies over the screens, at that very moment: of two that wait, the second
 * finds the popup of the first.
 */
export async function whenFree<T>(action: () => T): Promise<Awaited<T>> {
  while (isPopupOpen() || windows.read() > 0) {
    await shownPopup.until((popup) => popup === null);
    await windows.until((count) => count === 0);
  }
  return await action();
}
