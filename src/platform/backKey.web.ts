import type * as Phone from './backKey';

let listeners: (() => boolean)[] = [];

function pressed(event: KeyboardEvent) {
  // Escape also takes back an unfinished Japanese conversion; that press is the input's own.
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return;
  // An open dialog closes itself on the same key; the screen below it stays.
  if (document.querySelector('[role="dialog"][aria-modal="true"]')) return;
  if ([...listeners].reverse().some((listener) => listener())) event.preventDefault();
}

/** In the browser the Escape key is the phone's back key. */
export const addBackKeyListener: typeof Phone.addBackKeyListener = (listener) => {
  if (listeners.length === 0) document.addEventListener('keydown', pressed);
  listeners = [...listeners, listener];
  return () => {
    listeners = listeners.filter((other) => other !== listener);
    if (listeners.length === 0) document.removeEventListener('keydown', pressed);
  };
};
