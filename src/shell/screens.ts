/**
 * The screens behind the home, each under its key. A key without a line here shows the placeholder.
 *
 * They all come in one file, after the home: of two files the bundler would put what both use into the
 * one that every start loads. A screen's module runs only when it is opened.
 */
export { WebViewScreen } from '@/features/links/WebViewScreen';
export { LocationOffMapScreen } from '@/features/search/position/LocationOffMapScreen';
export { MapScreen } from '@/features/search/map/MapScreen';
export { NearbyAndFavoriteShopScreen } from '@/features/search/nearby/NearbyAndFavoriteShopScreen';
export { ProvincesScreen } from '@/features/search/results/ProvincesScreen';
export { SearchShopsScreen } from '@/features/search/results/SearchShopsScreen';
export { SearchShopsTabScreen } from '@/features/search/tab/SearchShopsTabScreen';
export { ChoosePerson } from '@/features/calendar/choosePerson/ChoosePerson';
export { CalendarScreen } from '@/features/calendar/month/CalendarScreen';
export { MapFullShop } from '@/features/shop/map/MapFullShop';
export { CalendarScreenV2 } from '@/features/calendar/day/CalendarScreenV2';
export { CalendarBooking as WeekCalendar } from '@/features/calendar/week/CalendarBooking';
export { ShopContent as ShopDetail } from '@/features/shop/v1/ShopContent';
export { ShopContentV2 as ShopDetailV2 } from '@/features/shop/v2/ShopContentV2';
export { ListImage } from '@/features/shop/photos/ListImage';
export { ShowAllTherapistScreen } from '@/features/therapist/favourites/ShowAllTherapistScreen';
export { TherapistFavoriteScreen } from '@/features/therapist/favourites/TherapistFavoriteScreen';
export { TherapistRanking } from '@/features/therapist/ranking/TherapistRanking';
export { TherapistCardScreen } from '@/features/therapist/card/TherapistCardScreen';
export { ScanQRCodeScreen } from '@/features/today/checkIn/ScanQRCodeScreen';
export { BookingTodayScreen } from '@/features/today/earliest/BookingTodayScreen';
export { MultipleTherapistScreen } from '@/features/calendar/group/MultipleTherapistScreen';
export { LoginScreen } from '@/features/auth/login/LoginScreen';
export { AuthenCode } from '@/features/auth/authenCode/AuthenCode';
export { ForgotPasswordScreen } from '@/features/auth/passwordReissue/ForgotPasswordScreen';
export { NewPassRegistration } from '@/features/auth/passwordReissue/NewPassRegistration';
export { CompletePassRegistration } from '@/features/auth/passwordReissue/CompletePassRegistration';
export { CompleteRegister } from '@/features/auth/completeRegister/CompleteRegister';
export { RegistryScreen } from '@/features/auth/registry/RegistryScreen';
export { UserInfoRegister } from '@/features/auth/userInfoRegister/UserInfoRegister';
export { AuthenCodeRegister } from '@/features/auth/activation/AuthenCodeRegister';
export { EmailAdressChange } from '@/features/auth/activation/EmailAdressChange';
export { SMScodeScreen } from '@/features/auth/activation/SMScodeScreen';
export { ConfirmScreen } from '@/features/auth/cardMember/ConfirmScreen';
export { LoginInfoRegister } from '@/features/auth/cardMember/LoginInfoRegister';
export { ChangeEmailScreen } from '@/features/auth/emailBySms/ChangeEmailScreen';
export { ForgotEmailScreen } from '@/features/auth/emailBySms/ForgotEmailScreen';
export { CFCodeChangeEmail } from '@/features/auth/emailBySms/CFCodeChangeEmail';
export { ConfirmNewEmail } from '@/features/auth/emailBySms/ConfirmNewEmail';
export { VerifyEmailSuccess } from '@/features/auth/emailBySms/VerifyEmailSuccess';
export { LoginTroubleScreen } from '@/features/auth/loginTrouble/LoginTroubleScreen';
export { ChooseMenuScreen } from '@/features/menu/choose/ChooseMenuScreen';
export { MenuDetailScreen } from '@/features/menu/detail/MenuDetailScreen';
export { MenuShop } from '@/features/menu/menuShop/MenuShop';
export { NotificationSettingScreen } from '@/features/waiting/condition/NotificationSettingScreen';
export { NotificationConfirmationScreen } from '@/features/waiting/result/NotificationConfirmationScreen';
export { ConfirmBooking } from '@/features/confirm/booking/ConfirmBooking';
export { VerifySMSScreen } from '@/features/confirm/guest/VerifySMSScreen';
export { CompleteBooking } from '@/features/reservation/detail/CompleteBooking';
export { ConfirmUpdateBooking } from '@/features/reservation/confirmChange/ConfirmUpdateBooking';
export { UpdatePersonBooking } from '@/features/reservation/persons/UpdatePersonBooking';
export { ModifyBooking } from '@/features/reservation/modify/ModifyBooking';
export { SearchOfModifyScreen } from '@/features/reservation/modify/SearchOfModifyScreen';
export { UserVerifyBookingScreen } from '@/features/reservation/find/UserVerifyBookingScreen';
export { UpdateBookingFromCalendar as UpdateBookingCalendar } from '@/features/reservation/calendar/UpdateBookingFromCalendar';
export { CancelBooking } from '@/features/reservation/cancelled/CancelBooking';
export { HistoryBookingScreen } from '@/features/history/list/HistoryBookingScreen';
export { PastTreatmentDetailsScreen } from '@/features/history/details/PastTreatmentDetailsScreen';
export { TreatmentCustomizeScreen } from '@/features/mypage/treatment/TreatmentCustomizeScreen';
export { ListPolicy } from '@/features/mypage/policies/ListPolicy';
export { RuleAndPrivatePolicyScreen } from '@/features/mypage/policies/RuleAndPrivatePolicyScreen';
export { LawScreen } from '@/features/mypage/policies/LawScreen';
export { HelpAndSupportScreen } from '@/features/mypage/help/HelpAndSupportScreen';
export { CoachScreen } from '@/features/mypage/guides/CoachScreen';
export { OutGroupScreen } from '@/features/mypage/withdrawal/OutGroupScreen';

// What else the first picture can do without, see `LazyParts`.
export { PopupWaitingCancel } from '@/features/waiting/offer/PopupWaitingCancel';
export { CoachComponent } from '@/ui/CoachComponent';
export { MemberCardFace } from '@/ui/MemberCardFace';
export { HighLoadPanel } from '@/features/home/highLoad/HighLoadPanel';
export { ModalStoreRegistration } from '@/features/home/membership/ModalStoreRegistration';
export { ReceiveServiceTicket } from '@/features/payment/tickets/ReceiveServiceTicket';
export { ShopRecommendComponent } from '@/features/home/suggest/ShopRecommendComponent';
export { QrcodeBooking } from '@/features/home/walkIn/QrcodeBooking';
export { ExperienceTab } from '@/features/home/scanner/ExperienceTab';
export { SearchByLocationComponent } from '@/features/home/place/SearchByLocationComponent';
export { SearchConditions } from '@/features/home/header/SearchConditions';
export { ShopSections } from '@/features/home/shops/ShopSections';
export { TherapistsSuggest } from '@/features/home/suggest/TherapistsSuggest';
export { TherapistSections } from '@/features/home/therapists/TherapistSections';
export { Gallery } from './kit';
