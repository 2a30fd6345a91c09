/*
 * Settings of a deployment. The bundler replaces each `process.env.EXPO_PUBLIC_...` by its value,
 * so they have to be written out. Without any of them the app talks to the stand-in backend.
 */

/** The stand-in serves the exported app itself; while developing it runs beside the bundler. */
const standIn = () =>
  process.env.NODE_ENV === 'production' && typeof document !== 'undefined'
    ? document.location.origin
    : process.env.EXPO_PUBLIC_STAND_IN || 'http://localhost:8090';

const base = () => process.env.EXPO_PUBLIC_API_HOST || standIn();

// Read when asked for, since each test worker has a backend of its own.
export const Environment = {
  /** A deployment names its API; without one the app runs on the stand-in backend. */
  get isOnStandIn() {
    return !process.env.EXPO_PUBLIC_API_HOST;
  },
  get API_HOST() {
    return base();
  },
  /** Takes over some reads under high load. */
  get API_HOST_HP() {
    return process.env.EXPO_PUBLIC_API_HOST_HP || base();
  },
  get VELMORA_AUTH() {
    return process.env.EXPO_PUBLIC_VELMORA_AUTH || '';
  },
  get CHECK_MAINTENANCE_API() {
    return process.env.EXPO_PUBLIC_CHECK_MAINTENANCE_API || `${base()}/maintenance.json`;
  },
  get CHECK_BOOKING_API() {
    return process.env.EXPO_PUBLIC_CHECK_BOOKING_API || `${base()}/booking-config.json`;
  },
  get WEB_HOST() {
    return process.env.EXPO_PUBLIC_WEB_HOST || base();
  },
  /** Paths below it begin with "/images/", see `PATH_IMAGE`. */
  get API_IMAGE_HOST() {
    return process.env.EXPO_PUBLIC_API_IMAGE_HOST || base();
  },
  get POS_IMAGE_HOST() {
    return process.env.EXPO_PUBLIC_POS_IMAGE_HOST || base();
  },
  get PXA_CHECK_IN() {
    return process.env.EXPO_PUBLIC_PXA_CHECK_IN || `${base()}/checkin`;
  },
  get PXA_CHECK_IN_AUTH() {
    return process.env.EXPO_PUBLIC_PXA_CHECK_IN_AUTH || '';
  },
  /** Only "1" is production. */
  get IS_PRODUCTION() {
    return process.env.EXPO_PUBLIC_IS_PRODUCTION || '';
  },
  get BUILD_VERSION_DATE() {
    return process.env.EXPO_PUBLIC_BUILD_VERSION_DATE || '';
  },

  /** Digits only, as it is dialled. */
  get SUPPORT_PHONE() {
    return process.env.EXPO_PUBLIC_SUPPORT_PHONE || '05000000000';
  },
  get SUPPORT_PHONE_TEXT() {
    return process.env.EXPO_PUBLIC_SUPPORT_PHONE_TEXT || '050-0000-0000';
  },
  /** Home of the brand site, which also has the inquiry form. */
  get BRAND_HOST() {
    return process.env.EXPO_PUBLIC_BRAND_HOST || base();
  },
  get APP_STORE_PAGE() {
    return process.env.EXPO_PUBLIC_APP_STORE_PAGE || '';
  },
  get X_PAGE() {
    return process.env.EXPO_PUBLIC_X_PAGE || 'https://x.com/';
  },
  get FACEBOOK_PAGE() {
    return process.env.EXPO_PUBLIC_FACEBOOK_PAGE || 'https://www.facebook.com/';
  },
  get INSTAGRAM_PAGE() {
    return process.env.EXPO_PUBLIC_INSTAGRAM_PAGE || 'https://www.instagram.com/';
  },
  /** Sender of our mails, which customers are asked to let through. */
  get NO_REPLY_ADDRESS() {
    return process.env.EXPO_PUBLIC_NO_REPLY_ADDRESS || 'no-reply@velmora.example';
  },

  /** Has the pages "/maps", "/maps/search/" and "/maps/dir/". */
  get MAP_SERVICE_HOST() {
    return process.env.EXPO_PUBLIC_MAP_SERVICE_HOST || 'https://www.google.com';
  },
  get MAP_REVIEW_PAGE() {
    return process.env.EXPO_PUBLIC_MAP_REVIEW_PAGE || 'https://search.google.com/local/writereview';
  },
  /** Bookings that came from the map service are reported to it, by this API host for real. */
  get PRODUCTION_API_HOST() {
    return process.env.EXPO_PUBLIC_PRODUCTION_API_HOST || '';
  },
  get CONVERSION_ENDPOINT() {
    return process.env.EXPO_PUBLIC_CONVERSION_ENDPOINT || '';
  },
  get CONVERSION_DEBUG_ENDPOINT() {
    return process.env.EXPO_PUBLIC_CONVERSION_DEBUG_ENDPOINT || `${base()}/conversion`;
  },
  get CONVERSION_PARTNER_ID() {
    return process.env.EXPO_PUBLIC_CONVERSION_PARTNER_ID || '';
  },

  /** Addresses that contain it are pages of the card-payment provider. */
  get CARD_PAYMENT_PAGE_HOST() {
    return process.env.EXPO_PUBLIC_CARD_PAYMENT_PAGE_HOST || `${base()}/card-payment`;
  },
  get PAYPAY_TEST_LINK() {
    return process.env.EXPO_PUBLIC_PAYPAY_TEST_LINK || `${base()}/paypay`;
  },

  /** Reservation numbers in links are encrypted with keys made of these two. */
  get RESERVATION_ID_KEY_PHRASE() {
    return process.env.EXPO_PUBLIC_RESERVATION_ID_KEY_PHRASE || '';
  },
  get RESERVATION_ID_IV_PHRASE() {
    return process.env.EXPO_PUBLIC_RESERVATION_ID_IV_PHRASE || '';
  },
  /** Without it every quick registration gets a password of its own. */
  get QUICK_REGISTRATION_PASSWORD() {
    return process.env.EXPO_PUBLIC_QUICK_REGISTRATION_PASSWORD || '';
  },
  /** Stands where the backend expects the mail address of a guest. */
  get GUEST_PLACEHOLDER_EMAIL() {
    return process.env.EXPO_PUBLIC_GUEST_PLACEHOLDER_EMAIL || 'guest@velmora.example';
  },
  /** Drawn on the member card while its number is not known. */
  get SAMPLE_MEMBERS_CARD_NO() {
    return process.env.EXPO_PUBLIC_SAMPLE_MEMBERS_CARD_NO || '0000000000000';
  },

  /** Web configurations (JSON) of the projects that take diagnostic records. */
  get LOG_STORE_PRODUCTION() {
    return process.env.EXPO_PUBLIC_LOG_STORE_PRODUCTION || '';
  },
  get LOG_STORE_DEVELOPMENT() {
    return process.env.EXPO_PUBLIC_LOG_STORE_DEVELOPMENT || '';
  },
};
