import { useEffect, useState } from 'react';

import { getCurrentLocation } from '../position/searchPosition';
import { useLatePosition } from '../position/useLatePosition';

export function useSearchTab() {
  const [isChecked, setChecked] = useState(false);

  useEffect(() => {
    void getCurrentLocation(() => setChecked(true));
  }, []);
  useLatePosition();

  return { isChecked };
}
