import { createBackKeyRanks, type BackKeyListener, type BackKeyRank } from './backKeyRanks';

const ranks = createBackKeyRanks();
let listening = false;

function pressed(event: KeyboardEvent) {
  // Escape also takes back an unfinished Japanese conversion; that press is the input's own.
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return;
  // An open dialog of the platform closes itself on the same key; the screen below it stays.
  const dialog = document.querySelector('[role="dialog"][aria-modal="true"]');
  if (ranks.press(dialog ? 'popup' : 'screen')) event.preventDefault();
}

/** In the browser the Escape key is the phone's back key. */
export function addBackKeyListener(listener: BackKeyListener, rank: BackKeyRank = 'screen') {
  if (!listening) {
    document.addEventListener('keydown', pressed);
    listening = true;
  }
  return ranks.add(listener, rank);
}
