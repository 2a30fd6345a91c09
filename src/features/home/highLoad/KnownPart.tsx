import type { ReactNode } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { retryHome } from '@/data/store/loadHome';
import { selectIsRefreshing } from '@/data/store/selectors';
import { LoadState, Retry } from '@/ui/UiKit';

interface Props {
  isKnown: boolean;
  hasFailed: boolean;
  isEmpty: boolean;
  /** Shown where it is known that there is nothing. */
  none: ReactNode;
  children: ReactNode;
}

/** What the home has read, old or new; nothing read isn't nothing there. */
export function KnownPart({ isKnown, hasFailed, isEmpty, none, children }: Props) {
  const isRefreshing = useAppSelector(selectIsRefreshing);
  const readAgain = () => retryHome();
  if (!isEmpty) {
    return (
      <>
        {hasFailed && !isRefreshing && <Retry onPress={readAgain} />}
        {children}
      </>
    );
  }
  const isLoading = hasFailed ? isRefreshing : !isKnown;
  const status = isLoading ? 'loading' : hasFailed ? 'error' : 'empty';
  return <LoadState status={status} onRetry={readAgain} empty={none} />;
}
