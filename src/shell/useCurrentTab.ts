import { useCallback } from 'react';

import { getState } from '@/data/access';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { useAppDispatch } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';

/**
 * Keeps the tab in front in the store: screens that open in every tab take their route's name from
 * it, and a tab can change without a press on the bar. Call the result after each navigation.
 */
export function useCurrentTab() {
  const dispatch = useAppDispatch();
  return useCallback(() => {
    const tab = NavigationHelper.getCurrentTab();
    if (tab && tab !== getState().bottom.routeName) dispatch(updateIndexBottom(tab));
  }, [dispatch]);
}
