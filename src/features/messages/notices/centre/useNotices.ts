import { useEffect, useRef } from 'react';

import { getNotificationDataAction } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { selectIsServed } from '@/data/store/selectors';
import { LoadingType } from '@/resources/constants/app';
import type { NotificationData } from '@/types/state';

/** One of the two lists that the home has loaded, and another try for it. */
export function useNotices<List extends 'coupons' | 'notifications'>(list: List) {
  const dispatch = useAppDispatch();
  const data = useAppSelector(({ stack }) => stack.notificationData);
  const isServed = useAppSelector(selectIsServed);
  const notices = (data[list] ?? []) as NonNullable<NotificationData[List]>;
  // Without service nothing is read, and the home leaves the lists as they were at the start.
  const isLoading = data.loading === LoadingType.Loading && isServed;
  const hasFailed = !!data.hasFailed?.[list] || (!isServed && !data[list]);

  return {
    notices,
    isLoading,
    isRefreshing: data.loading === LoadingType.Refreshing,
    isDone: !data.loading,
    hasFailed,
    refresh: () => dispatch(getNotificationDataAction(true)),
  };
}

/** Reads the notices once there is service again. */
export function useReturnOfService(): void {
  const dispatch = useAppDispatch();
  const isServed = useAppSelector(selectIsServed);
  const wasServed = useRef(isServed);
  useEffect(() => {
    if (isServed && !wasServed.current) dispatch(getNotificationDataAction(true));
    wasServed.current = isServed;
  }, [dispatch, isServed]);
}
