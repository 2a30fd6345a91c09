const pressables = '[tabindex], a, button, input, textarea';

/**
 * In a browser the next screen or popup is there at once, and the second click of a double one would
 * press whatever it has in that place: it counts only on what the first one pressed.
 */
export function ignoreStrayTaps(): void {
  let first: Element | null = null;
  window.addEventListener(
    'click',
    (event) => {
      const pressed = (event.target as Element).closest(pressables);
      if (event.detail < 2) first = pressed;
      else if (pressed !== first) {
        event.stopPropagation();
        event.preventDefault();
      }
    },
    true,
  );
}
