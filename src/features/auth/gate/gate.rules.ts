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
  const price = isForTickets ? '（クーポン・アプリ会員価格）' : '（アプリ会員価格）';
  return [
    { name: 'registration', label: '新規会員登録', price, opens: 'RegistryScreen' },
    { name: 'login', label: 'ログインする', price: '（アプリ会員価格）', opens: 'LoginScreen' },
    ...(isForGuests
      ? [
          {
            name: 'guest',
            label: 'ログインせずに予約する',
            price: '（通常価格）',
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
