import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

import { useLoadingOverlay } from '@/data/util/useLoading';
import { addForegroundListener } from '@/platform/appState';

import { findMissingPosition, getCurrentLocation } from '../position/searchPosition';
import { loadAreas } from '../results/loadAreas';

/** Location may have been switched on in the settings or in another tab meanwhile. */
function useLatePosition() {
  const isFocused = useIsFocused();
  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFocused) return;
    if (!isFirst.current) void findMissingPosition();
    isFirst.current = false;
    return addForegroundListener(() => void findMissingPosition());
  }, [isFocused]);
}

export function useSearchTab() {
  const [isChecked, setChecked] = useState(false);
  const load = useLoadingOverlay();

  useEffect(() => {
    void load(loadAreas);
    void getCurrentLocation(() => setChecked(true));
  }, [load]);
  useLatePosition();

  return { isChecked };
}
