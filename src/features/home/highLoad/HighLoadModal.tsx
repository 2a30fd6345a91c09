import { useIsFocused } from '@react-navigation/native';
import { Suspense } from 'react';

import { useAppSelector } from '@/data/store/hooks';

import { HighLoadPanel } from '../lazyParts';
import { levelOf, useStatusPoll, type Renew } from './useStatusPoll';

/**
 * Follows the state of the service, and covers the home while too many customers are there. It goes
 * away by itself.
 */
export function HighLoadModal({ renew }: { renew: Renew }) {
  const isFocused = useIsFocused();
  const level = useAppSelector(({ stack }) => levelOf(stack.highloadFlag));
  useStatusPoll(renew);
  if (!isFocused || !level || level === 1) return null;
  return (
    <Suspense>
      <HighLoadPanel level={level} />
    </Suspense>
  );
}
