const controls = 'a, button, input, textarea, select, [role], [tabindex]';

/** Whether something else lies in its place: another screen, or what was below it. */
function hasGone(control: Element): boolean {
  if (!control.isConnected) return true;
  const { left, top, width, height } = control.getBoundingClientRect();
  const front = document.elementFromPoint(left + width / 2, top + height / 2);
  return !!front && !control.contains(front);
}

/**
 * In a browser the next screen is there at once, and the second tap of a double tap would press
 * whatever it has in that place.
 */
export function ignoreStrayTaps(): void {
  let first: Element | null = null;
  window.addEventListener(
    'click',
    (event) => {
      const isStray = event.detail > 1 && !!first && hasGone(first);
      if (isStray) {
        event.stopPropagation();
        event.preventDefault();
      } else if (event.target instanceof Element) first = event.target.closest(controls);
    },
    true,
  );
}
