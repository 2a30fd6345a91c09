import { dispatch, getState } from '@/data/access';
import { getFutureFlags } from '@/data/api/content';
import * as places from '@/data/destinations';
import { onPressShopDetail } from '@/data/shops/openShop';
import {
  isNowhere,
  readPosition,
  searchAroundPhone,
  hasLocationPermissionNotRequest,
} from '@/data/shops/position';
import { updateIndexBottom } from '@/data/store/actions/bottom';
import { updateFeatureFlags } from '@/data/store/actions/stack';
import { withOverlay } from '@/data/util/overlay';
import { bodyOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import type { Id } from '@/types/base';

import { logCampaign, type LinkContext } from './linkContext';

const POSITION_TIMEOUT = 3000;

/** Which generation of screens is in use. Where the question has no answer, the one that is there. */
async function ensureFeatureFlagsLoaded(): Promise<void> {
  const answer = await withOverlay(() => bodyOf(getFutureFlags()));
  const status = answer?.data?.status ?? getState().stack.featureFlags?.status ?? 1;
  dispatch(updateFeatureFlags({ status: Number(status) }));
}

/** Starts the map's search at the customer's place, if the phone tells it in time. */
async function searchFromHere(): Promise<void> {
  const place = await readPosition({ enableHighAccuracy: false, timeout: POSITION_TIMEOUT });
  if (!isNowhere(place)) searchAroundPhone(place);
}

/** Gives the number of the shop that the link names, if any. */
export function logMap(context: LinkContext): string | undefined {
  const shop_no = context.shop_no || context.shop_id;
  logCampaign(AnalyticsName.DeepLink.MapState, context, { shop_no });
  return shop_no;
}

export function openShop(shopNo: string, customer_id: Id | undefined): Promise<void> {
  dispatch(updateIndexBottom('TopScreen'));
  return onPressShopDetail({ shop_no: shopNo, customer_id });
}

export async function mapAction(context: LinkContext): Promise<void> {
  const shopNo = logMap(context);
  await ensureFeatureFlagsLoaded();
  if (shopNo) return openShop(shopNo, context.customer_id);

  const tab = places.searchTab();
  places.openTab(tab);
  const isHere = NavigationHelper.stay();
  if (!(await hasLocationPermissionNotRequest())) {
    if (isHere()) places.openTab(tab, ['LocationOffMapScreen']);
    return;
  }
  await searchFromHere();
  if (isHere()) places.openSearchMap();
}
