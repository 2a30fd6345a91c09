import type * as Phone from './backKey';

let listeners: (() => boolean)[] = [];

const isDialogOpen = () => !!document.querySelector('[role="dialog"][aria-modal="true"]');
const isTaken = () => [...listeners].reverse().some((listener) => listener());

document.addEventListener('keydown', (event) => {
  // Escape also takes back an unfinished Japanese conversion; that press is the input's own.
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return;
  // An open dialog closes itself on the same key; the screen below it stays.
  if (!isDialogOpen() && isTaken()) event.preventDefault();
});

/** Number of the present entry in the browser's history, which keeps fifty: room for other pages, too. */
let entry = Number(window.history.state);
const LAST_ENTRY = 20;

/*
 * Each click adds one, whatever it opens, so that the browser's back button has one to leave. Browsers pass
 * over those that a page adds by itself.
 */
window.addEventListener(
  'click',
  () => {
    if (entry >= LAST_ENTRY) return;
    entry += 1;
    window.history.pushState(entry, '');
  },
  true,
);
window.addEventListener('popstate', ({ state }) => {
  const isBack = Number(state) < entry;
  entry = Number(state);
  if (!isBack) return;
  // Where nothing takes the key, the next entry is left at once, and the app at last.
  if (isDialogOpen()) document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
  else if (!isTaken()) window.history.back();
});

/** In the browser the Escape key and the back button are the phone's back key. */
export const addBackKeyListener: typeof Phone.addBackKeyListener = (listener) => {
  listeners = [...listeners, listener];
  return () => {
    listeners = listeners.filter((other) => other !== listener);
  };
};
