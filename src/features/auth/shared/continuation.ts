import { dispatch, getState } from '@/data/access';
import { checkReservationDuplicate } from '@/data/api/booking';
import { continueBooking } from '@/data/booking/bookingParams';
import { afterAsking, type WaitingRoute } from '@/data/booking/waiting';
import {
  joinShop,
  openComboTickets,
  openCompletedBooking,
  openCoupons,
  openFavoriteShops,
  openHome,
  openMyPage,
  openNews,
  openPointHistory,
  openPurchase,
  openServiceTickets,
  openSettingEmail,
  openTab,
  openUserInfo,
  openUserSetting,
  openWebPage,
  openWeekCalendarOfTab,
} from '@/data/destinations';
import { onPressShopDetail } from '@/data/shops/openShop';
import { popUpQrLogin } from '@/data/store/actions/stack';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import type { RouteName } from '@/navigation/routeNames';
import { unlessLeft } from '@/navigation/unlessLeft';
import { KEY_LOGIN_ACTION, type LoginAction } from '@/resources/constants/links';
import type { DuplicateReservation } from '@/types/booking';
import type { BookingContact, BookingParams, BookingRequest } from '@/types/bookingRequest';
import type { UserInfo } from '@/types/state';

import { carriedBooking, type LoginContext } from './loginContext';

/** My page slides in once the home is there. */
const HOME_STANDS_AFTER = 200;

interface Login {
  context: LoginContext;
  /** What the booking screens are told of the person. */
  contact: Partial<BookingContact>;
  /** The parameters with which a booking goes on. */
  booking: BookingParams;
  accessToken?: string;
}

type Continuation = (login: Login) => unknown;
type Continuations = Partial<Record<LoginAction, Continuation>>;

const toTabs = () => NavigationHelper.navigate('BottomTabs');

/** Where nothing else was asked for. A coupon that was scanned before the login shows up now. */
function openStart(): void {
  toTabs();
  const { qrCodeCoupon, isFromQR } = getState().stack.dataQr;
  if (!isFromQR || !qrCodeCoupon) return;
  openCoupons();
  dispatch(popUpQrLogin({ isFromQR: false }));
}

function resumeBooking({ booking }: Login): void {
  toTabs();
  continueBooking(booking);
}

function resumeNomination({ context, contact }: Login): void {
  const { data_params, data_therapist, tpSelected, fromTopScreen } = context;
  const request = data_params?.dataApiConfirmBooking;
  // Begun for a guest: what the menus cost is asked with the card.
  const { members_card_no } = contact;
  const reservations = request?.reservations?.map((person) => ({ ...person, members_card_no }));
  openHome();
  NavigationHelper.navigate('MultipleTherapistScreen', {
    data: { ...data_params, ...contact, dataApiConfirmBooking: { ...request, reservations } },
    data_therapist,
    tpSelected,
    fromTopScreen,
  });
}

const toAlert =
  (route: WaitingRoute): Continuation =>
  ({ context }) => {
    toTabs();
    NavigationHelper.navigate(route, context.shop_detail);
  };

/** Only now it can be known whether the customer waits at this shop already. */
const toAlertOfCustomer =
  (route: WaitingRoute): Continuation =>
  ({ context: { shop_detail = {} } }) => {
    toTabs();
    const { dataConfirmBooking: request } = shop_detail as { dataConfirmBooking?: BookingRequest };
    return afterAsking(request?.shop_id, (oldReservation) => {
      const change = oldReservation && {
        modify: true,
        oldReservation,
        flagAddReservationWaiting: false,
        // On the screen of several times those of the request stay.
        timeSelected: undefined,
        timeEndSetting: undefined,
      };
      NavigationHelper.navigate(route, { ...shop_detail, ...change });
    });
  };

const forGuests = {
  CONFIRM_BOOKING: resumeBooking,
  SHOP_DETAIL_CONFIRM: resumeBooking,
  CALENDAR_CONFIRM: resumeBooking,
  TOP_CALENDAR: resumeBooking,
  MULTIPLE_THERAPIST: resumeNomination,
  SET_ALERT: toAlert('NotificationSettingScreen'),
} satisfies Continuations;

const forNewMembers = {
  ...forGuests,
  CONFIRM_ALERT: toAlert('NotificationConfirmationScreen'),
} satisfies Continuations;

/** A reservation of the customer at the time being booked, or null. */
async function findDuplicate({ context, accessToken }: Login) {
  const { target_date = '', reservation_start_time = '' } = context.dataApiConfirmBooking ?? {};
  if (!accessToken) return null;
  const answer = await checkReservationDuplicate(reservation_start_time, target_date);
  const found: DuplicateReservation | undefined = answer?.data?.data;
  if (!found || !isTrue(found.isMessage)) return null;
  const { message, reservation_id, isConfirm } = found;
  return { message, reservation_id, isConfirm };
}

/** Goes on with the booking, or back to choosing, where the customer is asked about the other one. */
const unlessBooked =
  (chooseAgain: (login: Login, params: object) => unknown): Continuation =>
  async (login) => {
    const showConfirmModify = await unlessLeft(findDuplicate(login)).catch(() => {
      openStart();
      return null;
    });
    if (showConfirmModify === undefined) return undefined;
    if (!showConfirmModify) return resumeBooking(login);
    return chooseAgain(login, { showConfirmModify, paramsShop: login.booking });
  };

function openWeekCalendar(params: object): void {
  toTabs();
  openWeekCalendarOfTab(params);
}

const aboveHome =
  (route: RouteName): Continuation =>
  ({ context }) => {
    openHome();
    NavigationHelper.navigate(route, context.redirectScreenParams);
  };

/** Back to the screen that asked, over everything that the login has opened. */
function leaveLogin(): void {
  const routes = navigationRef.getRootState()?.routes ?? [];
  const login = routes.findIndex(({ name }) => name === 'LoginScreen');
  if (login > 0) NavigationHelper.pop(routes.length - login);
}

/** One for each reason to sign in: without it the login would end on the home. */
const forCustomers: Record<LoginAction, Continuation> = {
  ...forNewMembers,
  SET_ALERT: toAlertOfCustomer('NotificationSettingScreen'),
  CONFIRM_ALERT: toAlertOfCustomer('NotificationConfirmationScreen'),
  SHOP_DETAIL_CONFIRM: unlessBooked(({ context: { dataDetail } }, params) => {
    // The shop may be booked on the web, or not be found out about.
    toTabs();
    return onPressShopDetail({
      shop_no: dataDetail?.shop_no,
      url_type: dataDetail?.url_type,
      url_for_booking_online_sp: dataDetail?.url_for_booking_online_sp,
      params,
    });
  }),
  CALENDAR_CONFIRM: unlessBooked((_, params) => openWeekCalendar({ ...params, tpDefault: null })),
  TOP_CALENDAR: unlessBooked((_, params) =>
    openWeekCalendar({ ...params, actionCallback: null, tpDefault: null }),
  ),

  MYPAGE: () => {
    openHome();
    setTimeout(openMyPage, HOME_STANDS_AFTER);
  },
  SERVICE_TICKETS: () => {
    openHome();
    const customer = getCustomerID(getState().auth);
    setTimeout(() => openServiceTickets(customer, 'Profile'), HOME_STANDS_AFTER);
  },
  USER_SETTING: openUserSetting,
  PURCHASE: openPurchase,
  HISTORY_POINT: openPointHistory,
  USER_INFO: openUserInfo,
  [KEY_LOGIN_ACTION.COMBO_TICKET]: openComboTickets,
  SETTING_EMAIL: openSettingEmail,
  NEARBY_AND_FAVORITE_SHOP: openFavoriteShops,
  THERAPIST_FAVORITE: () => {
    openHome();
    openTab('TopScreen', ['TherapistFavoriteScreen']);
  },
  BOOKING_TODAY_SCREEN: aboveHome('BookingToday'),
  CALENDAR_SCREEN_V2: aboveHome('CalendarScreenV2'),
  GAME_BINGO: () => {
    toTabs();
    NavigationHelper.navigate('BingoScreen');
  },
  FAVORITE_SHOP: leaveLogin,
  TOP_MY_PAGE: openStart,
  LOGIN_QR_CODE: openStart,

  COMPLETE_BOOKING: ({ context: { reservationId } }) => {
    openHome();
    if (reservationId) openCompletedBooking(reservationId);
  },
  ADD_CUSTOMERS: ({ context }) =>
    joinShop(getCustomerID(getState().auth), context.paramsTop?.shop_no),
  NEWS_DETAIL: ({ context }) => {
    toTabs();
    return openNews(context.paramsTop?.new_id, { reload: true });
  },
  OPEN_WEBVIEW: ({ context, accessToken }) => {
    const uri = context.data_params?.paramWebview?.url_redirect;
    openHome();
    if (uri && accessToken) openWebPage(uri, accessToken);
  },
};

async function proceed(continuations: Continuations, login: Login): Promise<void> {
  const { loginAction } = login.context;
  const go = loginAction && Object.hasOwn(continuations, loginAction) && continuations[loginAction];
  await (go ? go(login) : openStart());
}

const contactOf = (customer: UserInfo) => ({
  phone_no: customer.phone_no,
  email_address: customer.email,
  birth_date: customer.birth_date,
  members_card_no: customer.members_card_no,
  gender: customer.gender,
  customer_name: customer.name,
});

/** Back to where the login was asked for. Ends when everything it has to ask is answered. */
export function continueAfterLogin(
  context: LoginContext,
  customer: UserInfo,
  accessToken: string,
): Promise<void> {
  const contact = contactOf(customer);
  const booking = {
    ...carriedBooking(context),
    ...contact,
    searchConditonObj: context.searchConditonObj,
    paramReservation: context.paramReservation,
    shop_no: context.dataDetail?.shop_no,
  };
  return proceed(forCustomers, { context, contact, booking, accessToken });
}

/** The same for someone who has just registered. */
export function continueAfterRegistration(
  context: LoginContext,
  customer: UserInfo,
): Promise<void> {
  const contact = contactOf(customer);
  const booking = { ...carriedBooking(context), ...contact };
  return proceed(forNewMembers, { context, contact, booking });
}

/** Who books without an account, as checked by the server. */
export interface Guest {
  customer: { last_name_kanji: string; first_name_kanji: string; email: string };
  posCustomer: {
    last_name_furigana: string;
    first_name_furigana: string;
    phone_no: string;
    /** "1985-3-1" */
    birth_date: string;
    gender: UserInfo['gender'];
  };
}

/** The same for a guest, who chooses the menu anew. */
export function continueAsGuest(
  context: LoginContext,
  { customer, posCustomer }: Guest,
): Promise<void> {
  const { email, ...names } = customer;
  const contact = {
    ...names,
    email_address: email,
    ...posCustomer,
    birth_date: posCustomer.birth_date
      .split('-')
      .map((part) => part.padStart(2, '0'))
      .join('-'),
  };
  const { menuShopInfo: _, ...carried } = carriedBooking(context);
  const booking = { ...carried, ...contact, bookingAny: true };
  return proceed(forGuests, { context, contact, booking });
}
