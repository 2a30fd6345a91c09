import { useAppSelector } from '@/data/store/hooks';
import { retryHome } from '@/data/store/loadHome';
import { selectIsRefreshing } from '@/data/store/selectors';
import { Colors } from '@/resources/colors';
import { Spinner } from '@/ui/Spinner';
import { Retry } from '@/ui/UiKit';

import { useHomeLoading, useLocationError, useNearbyShops } from './useNearbyShops';

interface Props {
  /** The phone hasn't told yet whether it knows where it is. */
  isLooking: boolean;
}

/** Above the shops around the customer while they are awaited, and when the home could not read them. */
export function NearbyRetry({ isLooking }: Props) {
  const isNowhere = useLocationError();
  const isLoading = useHomeLoading();
  const isEmpty = useNearbyShops().length === 0;
  const hasFailed = useAppSelector(({ stack }) => stack.dataHome.hasFailed);
  const isRefreshing = useAppSelector(selectIsRefreshing);
  if ((isLooking && isNowhere) || (isLoading && isEmpty) || (hasFailed && isRefreshing)) {
    return <Spinner color={Colors.persimmon} />;
  }
  return hasFailed ? <Retry onPress={() => retryHome()} /> : null;
}
