import { screenKeys, type ScreenKey } from '@/navigation/routeNames';
import { lazyScreen, type Screen } from '@/ui/lazyScreen';
import { PlaceholderScreen } from '@/ui/PlaceholderScreen';

/** The screens by their keys. A key without an entry shows the placeholder. */
const screens: Partial<Record<ScreenKey, () => Promise<Screen>>> = {
  WebViewScreen: () => import('@/features/links/WebViewScreen').then((m) => m.WebViewScreen),
  LocationOffMapScreen: () =>
    import('@/features/search/position/LocationOffMapScreen').then((m) => m.LocationOffMapScreen),
  MapScreen: () => import('@/features/search/map/MapScreen').then((m) => m.MapScreen),
  NearbyAndFavoriteShopScreen: () =>
    import('@/features/search/nearby/NearbyAndFavoriteShopScreen').then(
      (m) => m.NearbyAndFavoriteShopScreen,
    ),
  ProvincesScreen: () =>
    import('@/features/search/results/ProvincesScreen').then((m) => m.ProvincesScreen),
  SearchShopsScreen: () =>
    import('@/features/search/results/SearchShopsScreen').then((m) => m.SearchShopsScreen),
  SearchShopsTabScreen: () =>
    import('@/features/search/tab/SearchShopsTabScreen').then((m) => m.SearchShopsTabScreen),
  CalendarScreenV2: () =>
    import('@/features/calendar/day/CalendarScreenV2').then((m) => m.CalendarScreenV2),
  ShopDetail: () => import('@/features/shop/v2/ShopContentV2').then((m) => m.ShopContentV2),
  ShopDetailV2: () => import('@/features/shop/v2/ShopContentV2').then((m) => m.ShopContentV2),
  ListImage: () => import('@/features/shop/photos/ListImage').then((m) => m.ListImage),
  TherapistCardScreen: () =>
    import('@/features/therapist/card/TherapistCardScreen').then((m) => m.TherapistCardScreen),
  BookingTodayScreen: () =>
    import('@/features/today/earliest/BookingTodayScreen').then((m) => m.BookingTodayScreen),
  MultipleTherapistScreen: () =>
    import('@/features/calendar/group/MultipleTherapistScreen').then(
      (m) => m.MultipleTherapistScreen,
    ),
  TopScreen: () => import('@/features/home/TopScreen').then((m) => m.TopScreen),
  LoginScreen: () => import('@/features/auth/login/LoginScreen').then((m) => m.LoginScreen),
  AuthenCode: () => import('@/features/auth/authenCode/AuthenCode').then((m) => m.AuthenCode),
  ForgotPasswordScreen: () =>
    import('@/features/auth/passwordReissue/ForgotPasswordScreen').then(
      (m) => m.ForgotPasswordScreen,
    ),
  NewPassRegistration: () =>
    import('@/features/auth/passwordReissue/NewPassRegistration').then(
      (m) => m.NewPassRegistration,
    ),
  CompletePassRegistration: () =>
    import('@/features/auth/passwordReissue/CompletePassRegistration').then(
      (m) => m.CompletePassRegistration,
    ),
  CompleteRegister: () =>
    import('@/features/auth/completeRegister/CompleteRegister').then((m) => m.CompleteRegister),
  RegistryScreen: () =>
    import('@/features/auth/registry/RegistryScreen').then((m) => m.RegistryScreen),
  UserInfoRegister: () =>
    import('@/features/auth/userInfoRegister/UserInfoRegister').then((m) => m.UserInfoRegister),
  AuthenCodeRegister: () =>
    import('@/features/auth/activation/AuthenCodeRegister').then((m) => m.AuthenCodeRegister),
  EmailAdressChange: () =>
    import('@/features/auth/activation/EmailAdressChange').then((m) => m.EmailAdressChange),
  SMScodeScreen: () =>
    import('@/features/auth/activation/SMScodeScreen').then((m) => m.SMScodeScreen),
  ConfirmScreen: () =>
    import('@/features/auth/cardMember/ConfirmScreen').then((m) => m.ConfirmScreen),
  LoginInfoRegister: () =>
    import('@/features/auth/cardMember/LoginInfoRegister').then((m) => m.LoginInfoRegister),
  ChangeEmailScreen: () =>
    import('@/features/auth/emailBySms/ChangeEmailScreen').then((m) => m.ChangeEmailScreen),
  ForgotEmailScreen: () =>
    import('@/features/auth/emailBySms/ForgotEmailScreen').then((m) => m.ForgotEmailScreen),
  CFCodeChangeEmail: () =>
    import('@/features/auth/emailBySms/CFCodeChangeEmail').then((m) => m.CFCodeChangeEmail),
  ConfirmNewEmail: () =>
    import('@/features/auth/emailBySms/ConfirmNewEmail').then((m) => m.ConfirmNewEmail),
  VerifyEmailSuccess: () =>
    import('@/features/auth/emailBySms/VerifyEmailSuccess').then((m) => m.VerifyEmailSuccess),
  LoginTroubleScreen: () =>
    import('@/features/auth/loginTrouble/LoginTroubleScreen').then((m) => m.LoginTroubleScreen),
  ConfirmBooking: () =>
    import('@/features/confirm/booking/ConfirmBooking').then((m) => m.ConfirmBooking),
  VerifySMSScreen: () =>
    import('@/features/confirm/guest/VerifySMSScreen').then((m) => m.VerifySMSScreen),
  CompleteBooking: () =>
    import('@/features/reservation/detail/CompleteBooking').then((m) => m.CompleteBooking),
  CancelBooking: () =>
    import('@/features/reservation/cancelled/CancelBooking').then((m) => m.CancelBooking),
  TreatmentCustomizeScreen: () =>
    import('@/features/mypage/treatment/TreatmentCustomizeScreen').then(
      (m) => m.TreatmentCustomizeScreen,
    ),
  ListPolicy: () => import('@/features/mypage/policies/ListPolicy').then((m) => m.ListPolicy),
};

export const ScreenRegistry = Object.fromEntries(
  screenKeys.map((key) => {
    const load = screens[key];
    return [key, load ? lazyScreen(load) : PlaceholderScreen];
  }),
) as Record<ScreenKey, Screen>;
