import { useState } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { Constant } from '@/resources/constants';

/** Counts the loads of the home for what is read beside them; 0 before the first has begun. */
export function useHomeLoads(): number {
  const state = useAppSelector(({ stack }) => stack.statusMaintainHighload);
  const [seen, setSeen] = useState({ state, count: state === undefined ? 0 : 1 });
  if (seen.state !== state) {
    const hasBegun = state === Constant.LoadingType.Loading;
    setSeen({ state, count: seen.count + Number(hasBegun) });
  }
  return seen.count;
}
