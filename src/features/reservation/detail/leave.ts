import { getState } from '@/data/store/access';
import { openTab } from '@/data/util/destinations';
import type { TabRoot } from '@/navigation/routeNames';

/** To the home's reserve tab; the tab from which the customer came starts over. */
export function leaveToReserveTab(): void {
  openTab(getState().bottom.routeName as TabRoot);
  openTab('TopScreen', ['ReserveTab'], { completeBooking: true });
}
