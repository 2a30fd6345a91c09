export const VELMORA = 'べるもら';

/** Second Firebase instance, which takes the diagnostic records. */
export const TOVAKU_EN = 'VLEMORA';

export const ConfigValue = { versionManagement: '1', versionForceUpdate: '01' } as const;

export const Themes = { darkTheme: 'dark', lightTheme: 'light' } as const;

export const LoadingType = { Loading: 1, Refreshing: 2, Done: 0 } as const;

/** Values kept beside the saved slices of the store. */
export const ASYNC_STORAGE_KEY = {
  CHAT_MESSAGE_ERROR: '@CHAT_MESSAGE_ERROR',
  VERIFIED_BOOKING_CACHE: '@VERIFIED_BOOKING_CACHE',
  UNCLEAR_PAYMENTS: '@UNCLEAR_PAYMENTS',
} as const;

export const TABLE_FIRESTORE = {
  TABLE_LOG_API_COUPONS_LIST: 'log_api_coupons_list',
  TABLE_LOG_FN_SAGA_STACK_GET_COUPONS_TAB: 'log_fn_saga_stack_getCouponsTab',
  TABLE_LOG_SCREEN_COUPONS: 'log_screen_coupons',
  TABLE_LOG_CRASH_APP: 'log_crash_app',
} as const;

/** Paths below an image host; the file name follows. */
export const PATH_IMAGE = {
  BANNER: '/images/banners/',
  POPUP: '/images/popups/',
  COUPON: '/images/coupon_images/',
} as const;
