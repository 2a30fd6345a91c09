import { useCallback, useState } from 'react';
import { getState } from '@/data/store/access';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { useAppDispatch } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';

/**
 * Follows the place in front. The tab in front is also kept in the store: screens that open in every
 * tab take their route's name from it, and a tab can change without a press on the bar.
 */
export function useFocusedPlace() {
  const dispatch = useAppDispatch();
  const [routeName, setRouteName] = useState('ReserveTab');

  const update = useCallback(() => {
    const tab = NavigationHelper.getCurrentTab();
    if (tab && tab !== getState().bottom.routeName) dispatch(updateIndexBottom(tab));
    setRouteName(NavigationHelper.getCurrentRouteName() ?? 'ReserveTab');
  }, [dispatch]);

  return { routeName, update };
}
