import { AnalyticsName } from '@/resources/analyticsName';
import { KEY_LOGIN_ACTION, type LoginAction } from '@/resources/constants/links';
import { t } from '@/resources/translator';

const events = AnalyticsName.ChooseLogin;

type Way = 'registration' | 'login' | 'guest' | 'card' | 'lookup';

export interface Choice {
  name: Way;
  label: string;
  price?: string;
  opens:
    | 'RegistryScreen'
    | 'LoginScreen'
    | 'RequestRegister'
    | 'ConfirmScreen'
    | 'UserVerifyBookingScreen';
}

interface Asked {
  isForGuests: boolean;
  hasLookup: boolean;
  isForTickets: boolean;
}

/** In the order of the screen. */
export function choicesOf({ isForGuests, hasLookup, isForTickets }: Asked): Choice[] {
  const price = t(isForTickets ? 'ChooseLogin.ticketPrice' : 'ChooseLogin.memberPrice');
  return [
    { name: 'registration', label: t('ChooseLogin.registerAnew'), price, opens: 'RegistryScreen' },
    {
      name: 'login',
      label: t('Login.login'),
      price: t('ChooseLogin.memberPrice'),
      opens: 'LoginScreen',
    },
    ...(isForGuests
      ? [
          {
            name: 'guest',
            label: t('ChooseLogin.bookAsGuest'),
            price: t('ChooseLogin.usualPrice'),
            opens: 'RequestRegister',
          } as const,
        ]
      : []),
    { name: 'card', label: t('ChooseLogin.authCard'), opens: 'ConfirmScreen' },
    ...(hasLookup
      ? [
          {
            name: 'lookup',
            label: t('ChooseLogin.reservation_confirmation'),
            opens: 'UserVerifyBookingScreen',
          } as const,
        ]
      : []),
  ];
}

const counted: Partial<Record<LoginAction, Partial<Record<Way | 'cancel', string>>>> = {
  [KEY_LOGIN_ACTION.TOP_MY_PAGE]: {
    cancel: events.topMypageBack,
    registration: events.topRegistration,
    login: events.topMypageLogin,
    card: events.topAuthentification,
  },
  [KEY_LOGIN_ACTION.SHOP_DETAIL_CONFIRM]: {
    cancel: events.shopDetailBack,
    registration: events.shopDetailRegis,
    login: events.shopDetailLogin,
    guest: events.shopDetailNotLogin,
    card: events.shopDetailAuth,
  },
};

/** Only my page and the way from a shop to a booking are counted. */
export const eventOf = (loginAction: LoginAction | undefined, way: Way | 'cancel') =>
  loginAction && counted[loginAction]?.[way];
