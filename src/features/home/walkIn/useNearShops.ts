import { useMemo, useState } from 'react';

import { getShopsByCurrentLocation } from '@/data/api/shops';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { useRead } from '@/data/util/useRead';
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
  const shops = useMemo<readonly NearShop[]>(
    () => (scanned ? [scanned] : (data ?? [])),
    [data, scanned],
  );
  const [choice, setChoice] = useState<{ shops: typeof shops; shop: NearShop; count: number }>();
  const chosen = choice?.shops === shops ? choice : undefined;

  return {
    shops,
    shop: (chosen?.shop ?? shops[0]) as NearShop | undefined,
    /** Another one for each choice, also of the same shop. */
    visit: chosen?.count ?? 0,
    choose: (shop: NearShop) => setChoice({ shops, shop, count: (choice?.count ?? 0) + 1 }),
    isLoading: !scanned && status === 'loading',
    hasFailed: !scanned && status === 'error',
    reload,
  };
}
