import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Phones don't read out a text that appears; browsers do, by its role "alert", and lack this. */
export function useAnnounced(text: string | undefined): void {
  useEffect(() => {
    // After what the screen reader says of the press.
    if (text) AccessibilityInfo.announceForAccessibilityWithOptions?.(text, { queue: true });
  }, [text]);
}
