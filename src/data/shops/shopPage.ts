import { getState } from '@/data/access';
import { selectShowsNewer } from '@/data/store/selectors';

const generation = () => (selectShowsNewer(getState()) ? 'ShopDetailV2' : 'ShopDetail');

/** The shop page is a route of its own in every tab: this is the one of the tab in front. */
export const shopPageOfTab = () => `${generation()}${getState().bottom.routeName}` as const;

/** The one that lies over the tabs, as reservations do. */
export const shopPageOfReservation = () => `${generation()}Cancel` as const;
