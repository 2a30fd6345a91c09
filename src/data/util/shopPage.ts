import { getState } from '@/data/store/access';

/** The shop page is a route of its own in every tab: this is the one of the tab in front. */
export function shopPageOfTab(): string {
  const { bottom, stack } = getState();
  const kind = stack.featureFlags?.status === 1 ? 'ShopDetailV2' : 'ShopDetail';
  return kind + bottom.routeName;
}
