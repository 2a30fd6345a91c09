import { getState } from '@/data/access';
import { openTab } from '@/data/destinations';

/** To the home's reserve tab; the tab from which the customer came starts over. */
export function leaveToReserveTab(): void {
  openTab(getState().bottom.routeName);
  openTab('TopScreen', ['ReserveTab'], { completeBooking: true });
}
