import { useEffect, useState } from 'react';

import { getCurrentLocation } from '../position/searchPosition';
import { useLatePosition } from '../position/useLatePosition';

export function useSearchTab() {
  /** Without a position now, the phone can't tell where it is, or may not. */
  const [hasLooked, setLooked] = useState(false);

  useEffect(() => {
    void getCurrentLocation().then(() => setLooked(true));
  }, []);
  useLatePosition();

  return { hasLooked };
}
