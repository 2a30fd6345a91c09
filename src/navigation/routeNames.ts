import type { BottomState } from '@/types/state';

/**
 * The names of all routes, navigator by navigator. The navigators in the shell are built from these
 * lists, and `paths.ts` finds its way through them.
 */

/** Screens to which no other leads, over the tabs and in the home's stack; see `shell/samples.ts`. */
const sideRoutes = [
  'ShowImageBooking',
  'ConfirmEmailRegistration',
  'MemberInfo',
  'ChangeNameUser',
  'ChangeGenderUserScreen',
  'ChangeDOBUserScreen',
  'ChangeMailUserScreen',
  'ChangePasswordScreen',
  'ChangePhoneNumberScreen',
  'ChangeAddressScreen',
  'DeleteAccountUserScreen',
  'PrivacyScreen',
  'CardMemberScreen',
  'BuyChargePointScreen',
  'SelectMethodPaymentScreen',
  'SelectMoneyScreen',
  'ListHistoryResendScreen',
  'NotifiReviewScreen',
  'ViewCampaign',
  'NewsScreen',
  'NewDetailScreen',
  'SurveyScreen',
  'QuestionSurvey',
] as const;
const homeSideRoutes = [
  'TermOfUseScreen',
  'PolicyScreenMP',
  'InfoEmailNewsScreen',
  'SettingEmailStepDefaultOff',
  'PaymentScreen',
  'AddPaymentScreen',
] as const;

export const mainRoutes = [
  'BottomTabs',
  'ChooseMenuScreen',
  'ScanQRCodeScreen',
  'WebViewScreen',
  'GmoWebViewScreen',
  'LoginScreen',
  'ListImage',
  'MapFullShop',
  'ListPolicy',
  'ChoosePerson',
  'ConfirmScreen',
  'LoginInfoRegister',
  'ConfirmBooking',
  'ModifyBooking',
  'RequestRegister',
  'NotifiNewScreen',
  'CompleteBooking',
  'ChooseLogin',
  'NotificationSettingScreen',
  'NotificationConfirmationScreen',
  'CancelBooking',
  'RegistryScreen',
  'UserInfoRegister',
  'AuthenCodeRegister',
  'CompleteRegister',
  'SMScodeScreen',
  'EmailAdressChange',
  'ForgotPasswordScreen',
  'ForgotEmailScreen',
  'ChangeEmailScreen',
  'LoginTroubleScreen',
  'VerifyEmailSuccess',
  'AuthenCode',
  'NewPassRegistration',
  'CompletePassRegistration',
  'CFCodeChangeEmail',
  'ConfirmNewEmail',
  'BuyGiftCardScreen',
  'HistoryRegisterPointScreen',
  'CompletePaymentScreen',
  'SearchOfModifyScreen',
  'ReviewPageScreen',
  'ShopDetailCancel',
  'ShopDetailV2Cancel',
  'SelectMoneyPointAndGiftCardScreen',
  'CalendarScreenCancel',
  'WeekCalendarCancel',
  'SecurityGmo',
  'ReservationsPaymentComponent',
  'CompleteReservationsPayment',
  'ChatDetailScreen',
  'ReviewPageSecondScreen',
  'VerifySMSScreen',
  'ComboTicketComponent',
  'ReceiveServiceTicketScreen',
  'MultipleTherapistScreen',
  'TherapistRankingCancel',
  'MenuShop',
  'MenuDetailScreen',
  'SurveyScreenV2',
  'ConfirmUpdateBooking',
  'UpdatePersonBooking',
  'UserVerifyBookingScreen',
  'BookingToday',
  'CalendarScreenV2',
  'ShopDetailV2',
  'BingoScreen',
  'WeekCalendarTopScreen',
  'CalendarScreenTopScreen',
  'UpdateBookingCalendar',
  ...sideRoutes,
] as const;

export const homeRoutes = [
  'TopScreen',
  'ShopDetailTopScreen',
  'ShopDetailV2TopScreen',
  'ProfileScreen',
  'BuyItemScreen',
  'AccountSettingScreen',
  'RuleAndPrivatePolicyScreen',
  'DetailProfileScreen',
  'HelpAndSupportScreen',
  'OutGroupScreen',
  'VerifyCodePhoneScreen',
  'ReviewScreen',
  'ActiveCodePhoneScreen',
  'ChangeGenderMypageScreen',
  'HistoryPointScreen',
  'CouponDetailScreen',
  'TreatmentCustomizeScreen',
  'CalendarScreenTopScreen',
  'WeekCalendarTopScreen',
  'WeekCalendarSearchShopsTabScreen',
  'SettingEmailIntentionOff',
  'SettingEmailNotificationOn',
  'ShopAllScreen',
  'MapScreen',
  'NotifiNewScreen',
  'LawScreen',
  'WebViewScreen',
  'TherapistRankingTopScreen',
  'CoachScreen',
  'CouponByShop',
  'ShowAllTherapistScreen',
  'TherapistFavoriteScreen',
  'NearbyAndFavoriteShopScreen',
  'SearchShopsScreen',
  'SearchMapScreen',
  'UpdateBookingCalendarHome',
  ...homeSideRoutes,
] as const;

export const searchRoutes = [
  'SearchShopsTabScreen',
  'TherapistRankingSearchShopsTabScreen',
  'SearchShopsScreen',
  'ProvincesScreen',
  'SearchScreen',
  'SearchMapScreen',
  'ShopDetailSearchScreen',
  'ShopDetailV2SearchScreen',
  'CalendarScreenSearchScreen',
  'WeekCalendarSearchScreen',
  'NotifiNewScreen',
  'TherapistRankingSearchScreen',
  'ShopDetailSearchShopsTabScreen',
  'ShopDetailV2SearchShopsTabScreen',
  'WeekCalendarSearchShopsTabScreen',
  'LocationOffMapScreen',
] as const;

export const historyRoutes = [
  'HistoryBookingScreen',
  'PastTreatmentDetailsScreen',
  'ReviewPageScreen',
  'ReviewPageSecondScreen',
  'ShopDetailHistoryBookingScreen',
  'ShopDetailV2HistoryBookingScreen',
  'CalendarScreenHistoryBookingScreen',
  'WeekCalendarHistoryBookingScreen',
  'WeekCalendarTopScreen',
  'NotifiNewScreen',
  'TherapistRankingHistoryBookingScreen',
  'UpdateBookingCalendarHistory',
] as const;

export const notificationRoutes = [
  'NotificationScreen',
  'NotifiCoupon',
  'NotifiCampain',
  'NotifiNewScreen',
  'CouponDetailScreen',
  'ShopDetail',
  'ShopDetailV2',
  'CalendarScreenNotificationScreen',
  'WeekCalendarNotificationScreen',
  'WeekCalendarTopScreen',
  'TherapistRankingNotificationScreen',
  'ShopDetailNotificationScreen',
  'ShopDetailV2NotificationScreen',
] as const;

export const messageRoutes = [
  'ChatListScreen',
  'ChatListShop',
  'ShopDetailChatListScreen',
  'ShopDetailV2ChatListScreen',
  'ChatDetailScreen',
  'TherapistRankingChatListScreen',
  'TherapistCardScreen',
] as const;

/**
 * Screens that end something: swiping back would repeat it. And those that pay, which nobody leaves in
 * the middle of a payment.
 */
export const withoutBackGesture: readonly string[] = [
  'BuyGiftCardScreen',
  'ReservationsPaymentComponent',
  'BookingToday',
  'CancelBooking',
  'HistoryRegisterPointScreen',
  'CompletePaymentScreen',
  'CompleteReservationsPayment',
  'ReceiveServiceTicketScreen',
];

export const screenKeys = [
  'WebViewScreen',
  'LoginScreen',
  'ForgotPasswordScreen',
  'AuthenCode',
  'NewPassRegistration',
  'CompletePassRegistration',
  'RegistryScreen',
  'ConfirmScreen',
  'ForgotEmailScreen',
  'ChangeEmailScreen',
  'LoginTroubleScreen',
  'VerifyEmailSuccess',
  'RequestRegister',
  'UserInfoRegister',
  'LoginInfoRegister',
  'AuthenCodeRegister',
  'EmailAdressChange',
  'SMScodeScreen',
  'CompleteRegister',
  'CFCodeChangeEmail',
  'ConfirmNewEmail',
  'ChooseLogin',
  'TherapistRanking',
  'ShowAllTherapistScreen',
  'TherapistCardScreen',
  'TherapistFavoriteScreen',
  'ShopDetail',
  'ListImage',
  'MapFullShop',
  'ShopDetailV2',
  'ChoosePerson',
  'CalendarScreen',
  'WeekCalendar',
  'MultipleTherapistScreen',
  'CalendarScreenV2',
  'MenuShop',
  'MenuDetailScreen',
  'ChooseMenuScreen',
  'ConfirmBooking',
  'CompleteBooking',
  'VerifySMSScreen',
  'UserVerifyBookingScreen',
  'ModifyBooking',
  'CancelBooking',
  'SearchOfModifyScreen',
  'ConfirmUpdateBooking',
  'UpdatePersonBooking',
  'UpdateBookingCalendar',
  'NotificationSettingScreen',
  'NotificationConfirmationScreen',
  'ScanQRCodeScreen',
  'BookingTodayScreen',
  'TopScreen',
  'MapScreen',
  'ShopAllScreen',
  'SearchTabScreen',
  'NearbyAndFavoriteShopScreen',
  'SearchShopsScreen',
  'ProvincesScreen',
  'SearchShopsTabScreen',
  'LocationOffMapScreen',
  'ReviewOrder',
  'PastTreatmentDetailsScreen',
  'HistoryBookingScreen',
  'ReviewPageScreen',
  'ReviewPageSecondScreen',
  'HistoryPointScreen',
  'CouponDetailScreen',
  'CouponByShop',
  'BuyGiftCardScreen',
  'BuyItemScreen',
  'HistoryRegisterPointScreen',
  'CompletePaymentScreen',
  'SelectMoneyPointAndGiftCardScreen',
  'SecurityGmo',
  'ReservationsPaymentComponent',
  'CompleteReservationsPayment',
  'ComboTicketComponent',
  'ReceiveServiceTicketScreen',
  'GmoWebViewScreen',
  'ChangeGenderMypageScreen',
  'ListPolicy',
  'ProfileScreen',
  'AccountSettingScreen',
  'DetailProfileScreen',
  'HelpAndSupportScreen',
  'RuleAndPrivatePolicyScreen',
  'OutGroupScreen',
  'TreatmentCustomizeScreen',
  'VerifyCodePhoneScreen',
  'ActiveCodePhoneScreen',
  'SettingEmailIntentionOff',
  'SettingEmailNotificationOn',
  'LawScreen',
  'CoachScreen',
  'NotificationScreen',
  'NotifiCoupon',
  'NotifiCampain',
  'NotifiNewScreen',
  'ChatListScreen',
  'ChatDetailScreen',
  'ChatListShop',
  'SurveyScreenV2',
  'BingoScreen',
  'CouponScreen',
  'ViewBarCode',
  ...sideRoutes,
  ...homeSideRoutes,
] as const;

export type ScreenKey = (typeof screenKeys)[number];
export type RouteName =
  | (typeof mainRoutes)[number]
  | (typeof homeRoutes)[number]
  | (typeof searchRoutes)[number]
  | (typeof historyRoutes)[number]
  | (typeof notificationRoutes)[number]
  | (typeof messageRoutes)[number];

/** Tabs of the home screen. */
export const homeTabs = [
  'ReserveTab',
  'CouponTab',
  'ExperienceTab',
  'TicketComboTab',
  'QrCodeBooking',
] as const;
export type HomeTab = (typeof homeTabs)[number];

/** Each bottom tab is named after the first screen of its stack. */
export const tabStacks = {
  TopScreen: homeRoutes,
  SearchScreen: searchRoutes,
  SearchShopsTabScreen: searchRoutes,
  HistoryBookingScreen: historyRoutes,
  NotificationScreen: notificationRoutes,
  ChatListScreen: messageRoutes,
} as const satisfies Record<BottomState['routeName'], readonly string[]>;
export type TabRoot = keyof typeof tabStacks;

/** What opens within a tab. */
export type PlaceIn<Tab extends TabRoot> =
  | (typeof tabStacks)[Tab][number]
  | (Tab extends 'TopScreen' ? HomeTab : never);
/** Whatever can be opened. */
export type PlaceName = RouteName | HomeTab;
/** The whole way to a place, from the root. */
export type PlacePath =
  | readonly [(typeof mainRoutes)[number]]
  | {
      [Tab in TabRoot]: readonly ['BottomTabs', Tab] | readonly ['BottomTabs', Tab, PlaceIn<Tab>];
    }[TabRoot];

/** Screens that open in several tabs: kind + the name of the tab's first screen. */
const kinds = [
  'ShopDetailV2',
  'ShopDetail',
  'CalendarScreen',
  'WeekCalendar',
  'TherapistRanking',
] as const;
export type ScreenKind = (typeof kinds)[number];
/** What follows the kind: the tab, or "Cancel" over the tabs. */
export type ShownIn = TabRoot | 'Cancel';

const otherNames = {
  BookingToday: 'BookingTodayScreen',
  ReviewScreen: 'ReviewOrder',
  SearchMapScreen: 'MapScreen',
  SearchScreen: 'SearchTabScreen',
  UpdateBookingCalendarHome: 'UpdateBookingCalendar',
  UpdateBookingCalendarHistory: 'UpdateBookingCalendar',
} as const satisfies Record<string, ScreenKey>;

type RouteWithScreen =
  | ScreenKey
  | keyof typeof otherNames
  | `${(typeof kinds)[number]}${TabRoot | 'Cancel'}`;

export function screenKeyOf(route: RouteWithScreen): ScreenKey {
  const known = screenKeys.find((key) => key === route);
  const other = (otherNames as Partial<Record<string, ScreenKey>>)[route];
  return known ?? other ?? kinds.find((kind) => route.startsWith(kind))!;
}
