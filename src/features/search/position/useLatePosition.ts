import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { addForegroundListener } from '@/platform/appState';

import { findMissingPosition } from './searchPosition';

/** Location may have been switched on in the settings or in another tab meanwhile. */
export function useLatePosition() {
  const isFocused = useIsFocused();
  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFocused) return;
    if (!isFirst.current) void findMissingPosition();
    isFirst.current = false;
    return addForegroundListener(() => void findMissingPosition());
  }, [isFocused]);
}
