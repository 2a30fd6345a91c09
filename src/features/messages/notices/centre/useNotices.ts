import { getNotificationDataAction } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { LoadingType } from '@/resources/constants/app';

/** One of the two lists that the home has loaded, and another try for it. */
export function useNotices(list: 'coupons' | 'notifications') {
  const dispatch = useAppDispatch();
  const { loading, hasFailed, ...lists } = useAppSelector(({ stack }) => stack.notificationData);
  return {
    notices: lists[list] ?? [],
    isLoading: loading === LoadingType.Loading,
    isRefreshing: loading === LoadingType.Refreshing,
    isDone: !loading,
    hasFailed: !!hasFailed?.[list],
    refresh: () => dispatch(getNotificationDataAction()),
  };
}
