import { useState } from 'react';

import { getShopsByCurrentLocation } from '@/data/api/shops';
import { useRead } from '@/data/requests/useRead';
import { metresBetween } from '@/data/shops/position';
import { useAppSelector } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import type { Position } from '@/platform/location';
import type { Shop, ShopListItem } from '@/types/shop';

export interface WalkInParams {
  /** The shop whose code the customer has scanned. */
  dataShopDetail: Shop;
  isScanQrCode: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    QrCodeBooking: WalkInParams;
  }
}

export type NearShop = Pick<
  ShopListItem,
  Exclude<Extract<keyof ShopListItem, keyof Shop>, 'image'>
>;

/** Metres within which a customer may still be on the way to the shop they have chosen. */
const WAY = 3000;

/** The shop of the scanned code, or those around the place of the home's search. */
export function useNearShops({ dataShopDetail, isScanQrCode }: Partial<WalkInParams> = {}) {
  const latitude = useAppSelector(({ stack }) => stack.paramsLoadHome.latitude);
  const longitude = useAppSelector(({ stack }) => stack.paramsLoadHome.longitude);
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));
  const scanned = isScanQrCode ? dataShopDetail : undefined;

  const key = !scanned && latitude && longitude && [latitude, longitude, customer].join();
  const { data, status, reload } = useRead(key || undefined, () =>
    listOf(getShopsByCurrentLocation(latitude, longitude, customer, cardNo)),
  );
  const shops: readonly NearShop[] = scanned ? [scanned] : (data ?? []);
  // It outlives a login and the way there, both of which read the list again. Elsewhere the nearest shop
  // comes first.
  const place = { latitude, longitude };
  const [choice, setChoice] = useState<{ id: NearShop['id']; place: Position; count: number }>();
  const isOnWay = !!choice && metresBetween(choice.place, place) < WAY;
  const chosen = isOnWay ? shops.find(({ id }) => sameId(id, choice.id)) : undefined;

  return {
    shops,
    shop: (chosen ?? shops[0]) as NearShop | undefined,
    /** Another one for each choice, also of the same shop. */
    visit: choice?.count ?? 0,
    choose: ({ id }: NearShop) => setChoice({ id, place, count: (choice?.count ?? 0) + 1 }),
    isLoading: !scanned && status === 'loading',
    hasFailed: !scanned && status === 'error',
    reload,
  };
}
