import { useAppSelector } from '@/data/store/hooks';
import { loadHome } from '@/data/util/loadHome';
import { LoadingType } from '@/resources/constants/app';
import { Retry } from '@/ui/LoadState';

/** Above the shops around the customer when the home could not read them. */
export function NearbyRetry() {
  const hasFailed = useAppSelector(({ stack }) => stack.dataHome.hasFailed);
  return hasFailed ? <Retry onPress={() => loadHome(LoadingType.Refreshing)} /> : null;
}
