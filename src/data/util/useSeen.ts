import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

/**
 * A value as it was when the customer last saw the screen: what follows it from below other screens
 * would load for nobody, and cover them meanwhile.
 */
export function useSeen<T>(value: T): T {
  const isHere = useIsFocused();
  const [seen, setSeen] = useState(value);
  if (isHere && seen !== value) setSeen(value);
  return seen;
}
