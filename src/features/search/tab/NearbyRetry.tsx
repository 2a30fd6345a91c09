import { useAppSelector } from '@/data/store/hooks';
import { selectIsRefreshing } from '@/data/store/selectors';
import { retryHome } from '@/data/util/loadHome';
import { Colors } from '@/resources/colors';
import { Retry } from '@/ui/LoadState';
import { Spinner } from '@/ui/Spinner';

/** Above the shops around the customer when the home could not read them. */
export function NearbyRetry() {
  const hasFailed = useAppSelector(({ stack }) => stack.dataHome.hasFailed);
  const isRefreshing = useAppSelector(selectIsRefreshing);
  if (!hasFailed) return null;
  return isRefreshing ? (
    <Spinner color={Colors.persimmon} />
  ) : (
    <Retry onPress={() => retryHome()} />
  );
}
