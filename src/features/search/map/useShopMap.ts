import { useEffect, useMemo, useRef, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { isNowhere } from '@/data/shops/position';
import { getDataSearchDetail, updateParamSeachShopDetail } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { selectDataSearchDetail, selectParamSearchDetail } from '@/data/store/selectors';
import { getCustomerID } from '@/data/util/customer';
import { useVisit } from '@/data/util/useClock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { getPosition } from '@/platform/location';
import type { MapHandle, MapPoint, MapRegion } from '@/platform/map';
import { heightPercentageToDP } from '@/resources/metrics';
import {
  configGeoLocation,
  configGeoLocationNotShowPopup,
  LOCATION_DEFAULT,
} from '@/resources/searchDefaults';
import type { ShopListItem } from '@/types/shop';
import type { FilterChoices, ParamSearchDetail } from '@/types/state';

import { useShopHearts, withFavorite } from '../shop/toggleShopFavorite';
import { filterConditions, isPoint, pointOf, restoredSearch } from './map.rules';

/** The whole country. */
export const START: MapRegion = {
  latitude: 36.8031771,
  longitude: 137.38057561607,
  latitudeDelta: 25.37546836057486,
  longitudeDelta: 17.138671976167018,
};

const LIST_DELAY = 200;
const REGION_DELAY = 500;

const edges = { top: 30, right: 30, bottom: heightPercentageToDP(30), left: 30 };

export interface MapShop {
  shop: ShopListItem;
  point?: MapPoint;
}

/** In these answers `shop_id` is the number, which cards take from `shop_no`. */
const toMapShop = (shop: ShopListItem): MapShop => ({
  shop: { ...shop, shop_no: shop.shop_id },
  point: pointOf(shop),
});

const none: ShopListItem[] = [];

function surroundings(): MapRegion {
  const { latitude, longitude } = getState().stack.paramsLoadHome;
  return {
    ...LOCATION_DEFAULT,
    latitude: latitude || START.latitude,
    longitude: longitude || START.longitude,
  };
}

/** The shops behind markers and cards, the camera that follows them, and the filter's way back. */
export function useShopMap(showFilter: boolean, dataShop: ShopListItem[]) {
  const map = useRef<MapHandle>(null);
  const result = useAppSelector(selectDataSearchDetail);
  const isLoading = showFilter && !!result.loading;
  // An empty or failed search gives the same list each time, so that the camera moves once.
  const source = showFilter ? (result.shops ?? none) : dataShop;
  const [shown, setShown] = useState<ShopListItem[]>();

  useEffect(() => {
    const timer = setTimeout(() => setShown(source), LIST_DELAY);
    return () => clearTimeout(timer);
  }, [source]);

  const shops = useMemo(() => (shown ?? none).map(toMapShop), [shown]);

  useEffect(() => {
    if (!shown || isLoading) return;
    const timer = setTimeout(() => {
      const points = shops.map(({ point }) => point).filter(isPoint);
      if (points.length > 0) map.current?.showPoints(points, edges);
      else map.current?.showRegion(surroundings());
    }, REGION_DELAY);
    return () => clearTimeout(timer);
  }, [isLoading, shops, shown]);

  // Another customer has other hearts, and a phone that has found itself has other shops around it.
  const asker = useAppSelector(({ auth, stack }) =>
    [getCustomerID(auth), isNowhere(stack.paramsLoadHome)].join(),
  );
  const searchedFor = useRef(asker);
  useEffect(() => {
    if (showFilter && searchedFor.current !== asker) dispatch(getDataSearchDetail());
    searchedFor.current = asker;
  }, [asker, showFilter]);

  const earlier = useRef<ParamSearchDetail>(undefined);
  useEffect(() => {
    if (showFilter && result.shops?.length) earlier.current = selectParamSearchDetail(getState());
  }, [result, showFilter]);

  const onPressBack = () => {
    const isEmpty = showFilter && !result.loading && !result.shops?.length;
    if (!isEmpty || !earlier.current) return NavigationHelper.goBack();
    dispatch(updateParamSeachShopDetail(restoredSearch(earlier.current)));
    // Once only: when the restored search finds nothing either, the next press leaves.
    earlier.current = undefined;
    dispatch(getDataSearchDetail());
  };

  const applyFilter = (filter: FilterChoices) => {
    dispatch(updateParamSeachShopDetail(filterConditions(filter)));
    dispatch(getDataSearchDetail());
  };

  useShopHearts((change) => setShown((before) => before && withFavorite(before, change)));

  const goTo = (point: MapPoint | undefined) => point && map.current?.centre(point);

  return {
    map,
    shops,
    isLoading,
    /** For another try: what could not be read is no empty search. */
    hasFailed: showFilter && !!result.failed,
    search: () => void dispatch(getDataSearchDetail()),
    isEmpty: shown?.length === 0 && source.length === 0 && !isLoading,
    onPressBack,
    applyFilter,
    goTo,
    showOnly: (point: MapPoint) => map.current?.showPoints([point], edges),
  };
}

/** The phone's position, for its marker and the button that leads back to it. Its owner may walk on. */
export function useOwnPosition() {
  const [position, setPosition] = useState<MapPoint>();
  const visit = useVisit();
  useEffect(() => {
    if (!visit) return;
    // The offer to switch location on would itself be followed by another visit.
    const config = visit > 1 ? configGeoLocationNotShowPopup : configGeoLocation;
    getPosition(config).then(setPosition, () => undefined);
  }, [visit]);
  return position;
}
