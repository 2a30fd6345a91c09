import { AnalyticsName } from './analyticsName';
import { Images } from './images';
import { t } from './translator';

const { TopScreen } = AnalyticsName.ShopDetailAction;

export interface SearchCondition {
  /** Shop type; `id` is sent to the backend. */
  type: number;
  id: number;
  uriImage: (typeof Images)[keyof typeof Images];
  title: string;
  eventShopList?: string;
  eventShopMap?: string;
  isSelected?: boolean;
}

export const SEARCH_BY_CONDITION_LIST: readonly SearchCondition[] = [
  {
    type: 1,
    id: 1,
    uriImage: Images.SHOP_TYPE_9H,
    title: t('Home.condition_9h'),
    eventShopList: TopScreen.Condition9hList,
    eventShopMap: TopScreen.Condition9hMap,
  },
  {
    type: 2,
    id: 2,
    uriImage: Images.SHOP_TYPE_22H,
    title: t('Home.condition_22h'),
    eventShopList: TopScreen.Condition22hList,
    eventShopMap: TopScreen.Condition22hMap,
  },
  { type: 9, id: 9, uriImage: Images.SHOP_TYPE_23H, title: t('Home.condition_23h') },
  {
    type: 3,
    id: 3,
    uriImage: Images.SHOP_TYPE_24H,
    title: t('Home.condition_24h'),
    eventShopList: TopScreen.Condition24hList,
    eventShopMap: TopScreen.Condition24hMap,
  },
  {
    type: 4,
    id: 4,
    uriImage: Images.SHOP_TYPE_PACK_NUM,
    title: t('Home.packing_lot'),
    eventShopList: TopScreen.PackingLotList,
    eventShopMap: TopScreen.PackingLothMap,
  },
  {
    type: 5,
    id: 5,
    uriImage: Images.SHOP_TYPE_BICYCLE_PACK_NUM,
    title: t('Home.bicycle_packing_lot'),
    eventShopList: TopScreen.BicyclePackingLotList,
    eventShopMap: TopScreen.BicyclePackingLothMap,
  },
  {
    type: 6,
    id: 6,
    uriImage: Images.SHOP_TYPE_5_TO_STATION,
    title: t('Home.fire_minutes_walk'),
    eventShopList: TopScreen.FireMinutesWalkList,
    eventShopMap: TopScreen.FireMinutesWalkMap,
  },
];

/** Sheets of the detailed search, and the shop types it starts with. */
export const FilterSearch = {
  DETAILED_SEARCH: 'DETAIL_SEARCH',
  STORE_TYPE_SEARCH: 'STORE_TYPE_SEARCH',
  AREA_SEARCH: 'AREA_SEARCH',
  STORE_TYPE_SEARCH_DATA: SEARCH_BY_CONDITION_LIST.map((condition) => ({ ...condition })),
} as const;

/** Kilometres by tab; the first tab means any distance. */
export const distanceData: readonly number[] = [0, 1, 5, 10, 20, 50];

/** What a cleared detailed search sends. */
export const PRAM_SEARCH_DETAIL = {
  DISTANCE_DEFAULT: 0,
  SHOP_TYPE_DEFAULT: '',
  AREA_DEFAULT: '',
  FREE_WORD: '',
  FAVORITE_DEFAULT: '',
} as const;

export const ListType = {
  AVAILABLE: 1,
  PAST: 2,
  NEW_OPEN: 3,
  RECOMMEND: 4,
  SEARCH_CONDITION: 5,
  SEARCH_AREA: 6,
  SUGGEST_SHOP: 7,
} as const;

/** Where the sheet with the search conditions was opened from. */
export const SCREEN_GO_TO_SEARCH = {
  CUSTOM_TAB_BAR: 'CUSTOM_TAB_BAR',
  TAB_SEARCH: 'TAB_SEARCH',
  TOP_TAB_SEARCH: 'TOP_TAB_SEARCH',
} as const;

export const configGeoLocation = {
  accuracy: { android: 'high', ios: 'best' },
  enableHighAccuracy: true,
  timeout: 15000,
  maximumAge: 10000,
  distanceFilter: 0,
  forceRequestLocation: true,
} as const;

/** Doesn't ask the customer to turn location services on. */
export const configGeoLocationNotShowPopup = {
  ...configGeoLocation,
  showLocationDialog: false,
} as const;

export const LOCATION_DEFAULT = {
  latitude: 34.67,
  longitude: 135.46,
  latitudeDelta: 0.025,
  longitudeDelta: 0.03521,
} as const;

export interface MapStyleRule {
  featureType?: string;
  elementType?: string;
  stylers: ({ color: string } | { visibility: string })[];
}

const rule = (
  featureType: string | undefined,
  elementType: string | undefined,
  color: string,
): MapStyleRule => ({
  ...(featureType && { featureType }),
  ...(elementType && { elementType }),
  stylers: [color === 'off' ? { visibility: 'off' } : { color }],
});

/** Google's styling format; the light theme has no style of its own. */
export const mapDarkStyle: readonly MapStyleRule[] = [
  rule(undefined, 'geometry', '#212121'),
  rule(undefined, 'labels.icon', 'off'),
  rule(undefined, 'labels.text.fill', '#757575'),
  rule(undefined, 'labels.text.stroke', '#212121'),
  rule('administrative', 'geometry', '#757575'),
  rule('administrative.country', 'labels.text.fill', '#9e9e9e'),
  rule('administrative.land_parcel', undefined, 'off'),
  rule('administrative.locality', 'labels.text.fill', '#bdbdbd'),
  rule('poi', 'labels.text.fill', '#757575'),
  rule('poi.park', 'geometry', '#181818'),
  rule('poi.park', 'labels.text.fill', '#616161'),
  rule('poi.park', 'labels.text.stroke', '#1b1b1b'),
  rule('road', 'geometry.fill', '#2c2c2c'),
  rule('road', 'labels.text.fill', '#8a8a8a'),
  rule('road.arterial', 'geometry', '#373737'),
  rule('road.highway', 'geometry', '#3c3c3c'),
  rule('road.highway.controlled_access', 'geometry', '#4e4e4e'),
  rule('road.local', 'labels.text.fill', '#616161'),
  rule('transit', 'labels.text.fill', '#757575'),
  rule('water', 'geometry', '#000000'),
  rule('water', 'labels.text.fill', '#3d3d3d'),
];
