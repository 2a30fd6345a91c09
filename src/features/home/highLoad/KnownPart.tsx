import type { ReactNode } from 'react';

import { dispatch } from '@/data/store/access';
import { getAllDataForHomeScreen } from '@/data/store/actions/stack';
import { Constant } from '@/resources/constants';
import { LoadState, Retry } from '@/ui/LoadState';

interface Props {
  isKnown: boolean;
  hasFailed: boolean;
  isEmpty: boolean;
  /** Shown where it is known that there is nothing. */
  none: ReactNode;
  children: ReactNode;
}

const readAgain = () =>
  dispatch(getAllDataForHomeScreen({ loading: Constant.LoadingType.Refreshing }));

/** What the home has read, old or new; nothing read isn't nothing there. */
export function KnownPart({ isKnown, hasFailed, isEmpty, none, children }: Props) {
  if (!isEmpty) {
    return (
      <>
        {hasFailed && <Retry onPress={readAgain} />}
        {children}
      </>
    );
  }
  const status = hasFailed ? 'error' : isKnown ? 'empty' : 'loading';
  return <LoadState status={status} onRetry={readAgain} empty={none} />;
}
