import { getNotificationDataAction } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { selectIsServed } from '@/data/store/selectors';
import { LoadingType } from '@/resources/constants/app';

/** One of the two lists that the home has loaded, and another try for it. */
export function useNotices(list: 'coupons' | 'notifications') {
  const dispatch = useAppDispatch();
  const { loading, hasFailed, ...lists } = useAppSelector(({ stack }) => stack.notificationData);
  const isServed = useAppSelector(selectIsServed);
  const isUnknown = loading === LoadingType.Loading;
  return {
    notices: lists[list] ?? [],
    // Otherwise nothing is read that could end it.
    isLoading: isServed && isUnknown,
    isRefreshing: loading === LoadingType.Refreshing,
    isDone: !loading,
    hasFailed: !!hasFailed?.[list] || (!isServed && isUnknown),
    refresh: () => dispatch(getNotificationDataAction()),
  };
}
