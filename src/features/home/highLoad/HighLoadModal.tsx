import { Suspense } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { serviceAt } from '@/data/util/serviceLevel';

import { HighLoadPanel } from '../lazyParts';
import { levelOf, useStatusPoll, type LoadHome } from './useStatusPoll';

/**
 * Follows the state of the service, and covers the home while too many customers are there. It goes
 * away by itself.
 */
export function HighLoadModal({ loadHome }: { loadHome: LoadHome }) {
  const level = useAppSelector(({ stack }) => levelOf(stack.highloadFlag));
  useStatusPoll(loadHome);
  if (!level || !serviceAt(level).isBusy) return null;
  return (
    <Suspense>
      <HighLoadPanel level={level} />
    </Suspense>
  );
}
