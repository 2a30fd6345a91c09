import { useAppSelector } from '@/data/store/hooks';
import { selectIsRefreshing } from '@/data/store/selectors';
import { retryHome } from '@/data/util/loadHome';
import { Colors } from '@/resources/colors';
import { Retry } from '@/ui/LoadState';
import { Spinner } from '@/ui/Spinner';

import { useHomeLoading, useNearbyShops } from './useNearbyShops';

/** Above the shops around the customer while the home reads them, and when it could not. */
export function NearbyRetry() {
  const isLoading = useHomeLoading();
  const isEmpty = useNearbyShops().length === 0;
  const hasFailed = useAppSelector(({ stack }) => stack.dataHome.hasFailed);
  const isRefreshing = useAppSelector(selectIsRefreshing);
  if ((isLoading && isEmpty) || (hasFailed && isRefreshing)) {
    return <Spinner color={Colors.persimmon} />;
  }
  return hasFailed ? <Retry onPress={() => retryHome()} /> : null;
}
