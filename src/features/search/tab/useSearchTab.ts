import { useEffect, useState } from 'react';

import { useLoadingOverlay } from '@/data/util/useLoading';

import { getCurrentLocation } from '../position/searchPosition';
import { useLatePosition } from '../position/useLatePosition';
import { loadAreas } from '../results/loadAreas';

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
