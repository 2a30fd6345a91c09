import type { View } from 'react-native';

/**
 * Takes the keyboard away from the button that opened the popup, so that a second Enter does not
 * press it again; gives it back when the popup closes.
 */
export function takeFocus(popup: View | null) {
  const before = document.activeElement as HTMLElement | null;
  const layer = popup as unknown as HTMLElement | null;
  if (!layer?.contains(before)) layer?.focus({ preventScroll: true });
  return () => before?.focus?.({ preventScroll: true });
}
