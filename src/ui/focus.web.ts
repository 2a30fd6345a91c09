import type { RefObject } from 'react';

import type * as Phone from './focus';

const active = () => document.activeElement;

/** What had the focus is gone, or lies behind the screen in front. */
const isLost = () => !active() || active() === document.body || !!active()?.closest('[inert]');

/** Of a layer, without what lies behind others in it. */
const firstOf = (layer: Element, kinds: string) =>
  layer.querySelector<HTMLElement>(`:is(${kinds}):not([inert] *)`);

/** A screen is read out by its name, or by the heading it begins with: the Tab key goes on from there. */
function heading(layer: Element) {
  const begin = firstOf(layer, 'h2, a, button, input, [tabindex="0"]');
  return firstOf(layer, 'h1') ?? (begin?.matches('h2') ? begin : null);
}

function focusOn(element: HTMLElement | null | undefined) {
  if (!element) return;
  if (element.tabIndex < 0) {
    // Takes the focus from us only, and needs no ring: nothing can be done there.
    element.tabIndex = -1;
    element.style.outline = 'none';
  }
  element.focus({ preventScroll: true });
}

/** Longer than a new screen takes to be drawn. */
const LOADING = 5000;

let takeInFront: () => void = () => undefined;
/** Where we have put the focus ourselves. */
let given: Element | null = null;

/**
 * Gives the focus back to a screen that comes to the front; a new one begins at its heading, as soon as
 * that is there. Gives a function that ends the wait for it.
 */
export function comeToFront(layer: HTMLElement, last: RefObject<HTMLElement | null>): () => void {
  const wait = new MutationObserver(() => {
    if (active() === layer) focusOn(heading(layer));
    if (active() !== layer) wait.disconnect();
  });
  takeInFront = () => {
    // When two screens come back, one within the other, the outer knows better.
    if (isLost() || active() === given) focusOn(last.current);
    for (const place of [heading(layer), layer]) if (isLost()) focusOn(place);
    given = active();
    if (active() !== layer) return;
    wait.observe(layer, { childList: true, subtree: true });
    // Some screens have none.
    setTimeout(() => wait.disconnect(), LOADING);
  };
  takeInFront();
  return () => wait.disconnect();
}

/**
 * Takes the focus from the button that opened a dialog, so that a second Enter does not press it again,
 * and names the dialog by its heading or its first words. Gives a function that gives the focus back.
 */
export const takeFocus: typeof Phone.takeFocus = (opened) => {
  const before = active() as HTMLElement | null;
  const dialog = opened as HTMLElement | null;
  if (dialog) {
    const words = firstOf(dialog, 'h1, h2') ?? dialog;
    dialog.ariaLabel ||= words.innerText.trim().split('\n')[0] || null;
  }
  if (!dialog?.contains(before)) focusOn(dialog);
  // The dialog may be drawn for a moment longer.
  return () =>
    void requestAnimationFrame(() => {
      if (isLost()) focusOn(before);
      if (isLost()) takeInFront();
    });
};

/** Keeps the Tab key out of what nobody sees. */
export const passBy: typeof Phone.passBy = (part, isHidden) => {
  if (part) (part as HTMLElement).inert = isHidden;
};

/** The focus stays where it is, also that of a field which waits to be filled in. */
export const ignorePresses: typeof Phone.ignorePresses = () => {
  const ignore = (event: KeyboardEvent) => {
    const isField = (event.target as Element).matches('input, textarea');
    if (event.key !== 'Enter' && (event.key !== ' ' || isField)) return;
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('keydown', ignore, true);
  return () => window.removeEventListener('keydown', ignore, true);
};

export const followFocus: typeof Phone.followFocus = (list, index) => {
  const choices = (list as HTMLElement | null)?.querySelectorAll<HTMLElement>('[role=radio]');
  if ([...(choices ?? [])].some((choice) => choice === active())) focusOn(choices?.[index]);
};
