import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { selectParamSearchDetail } from '@/data/store/selectors';

/**
 * The condition of the store, followed only while the screen is in front: two tabs can each hold a
 * result screen, and the hidden one keeps its own search.
 */
export function useShownCondition() {
  const stored = useAppSelector(selectParamSearchDetail);
  const isFocused = useIsFocused();
  const [seen, setSeen] = useState(stored);
  const [shown, setShown] = useState(stored);
  if (stored !== seen) {
    setSeen(stored);
    if (isFocused) setShown(stored);
  }
  return shown;
}
