import { navigationRef } from '@/navigation/navigationRef';
import type { LoginAction } from '@/resources/constants/links';
import type { Id, ShopNo } from '@/types/base';
import type { BookingParams } from '@/types/bookingRequest';
import type { NominationChoice } from '@/types/therapist';

/** What stays of a booking on its way through a login; the customer's contact is new then. */
const bookingFields = [
  'dataDetail',
  'searchCondition',
  'target_time_confirm',
  'dataApiConfirmBooking',
  'applyToSCIin15minutes',
  'fromScreen',
  'menuShopInfo',
  'fromMultiTP',
  'callBackUpdateParam',
  'offer',
  'modifyAlert',
  'oldReservation',
  'draft',
] as const satisfies readonly (keyof BookingParams)[];

type CarriedBooking = Pick<BookingParams, (typeof bookingFields)[number]>;

/**
 * Where a login was asked for and what is needed to go on there. It travels through the login and
 * registration screens as their parameters and is nowhere else.
 */
export interface LoginContext extends CarriedBooking {
  loginAction?: LoginAction;
  searchConditonObj?: object;
  paramReservation?: object;
  /** Parameters of the cancel-waiting screens. */
  shop_detail?: object;
  paramsTop?: { new_id?: Id; shop_no?: ShopNo };
  data_therapist?: object;
  /** Whom a group has wanted on the home. */
  tpSelected?: NominationChoice[];
  fromTopScreen?: string;
  /** All parameters with which the login was first asked for. */
  data_params?: BookingParams & { query?: string; paramWebview?: { url_redirect?: string } };
  reservationId?: Id;
  paramWebview?: { url_redirect?: string };
  redirectScreenParams?: object;
}

const registrationFields = [
  ...bookingFields,
  'loginAction',
  'shop_detail',
  'data_therapist',
  'tpSelected',
  'fromTopScreen',
  'data_params',
] as const;

const loginFields = [
  ...registrationFields,
  'searchConditonObj',
  'paramReservation',
  'paramsTop',
] as const;

function pick(params: LoginContext = {}, fields: readonly (keyof LoginContext)[]): LoginContext {
  return Object.fromEntries(
    fields.filter((field) => params[field]).map((field) => [field, params[field]]),
  );
}

export const carriedBooking = (params: CarriedBooking): CarriedBooking =>
  pick(params, bookingFields);

/** What the login screen hands to the registration screens. */
export const forwardedContext = (params?: LoginContext) => pick(params, loginFields);

/** What one step of a registration hands to the next. */
export const registrationContext = (params?: LoginContext) => pick(params, registrationFields);

/** With all parameters that the login was first asked for. */
export const loginContext = (params: LoginContext = {}): LoginContext => ({
  ...params,
  data_params: params.data_params ?? params,
});

/**
 * What the login below was asked for. It stays in force while the customer looks for a way in, such as
 * a new password.
 */
export const askedForLogin = () =>
  navigationRef.getRootState()?.routes.findLast(({ name }) => name === 'LoginScreen')?.params as
    | LoginContext
    | undefined;
