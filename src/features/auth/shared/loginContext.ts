import type { LoginAction } from '@/resources/constants/links';
import type { Flag, Id, ShopNo } from '@/types/base';
import type { ShopChannel } from '@/types/shop';

/**
 * Where a login was asked for and what is needed to go on there. It travels through the login and
 * registration screens as their parameters and is nowhere else.
 */
export interface LoginContext {
  loginAction?: LoginAction;
  /** The shop being booked; its `shop_id` is the shop's number. */
  dataDetail?: ShopChannel & { shop_id?: ShopNo };
  searchCondition?: object;
  searchConditonObj?: object;
  target_time_confirm?: string;
  dataApiConfirmBooking?: { target_date?: string; reservation_start_time?: string };
  paramReservation?: object;
  applyToSCIin15minutes?: Flag;
  fromScreen?: string;
  /** The menu, when it was chosen before the login. */
  menuShopInfo?: object;
  /** Each person of the booking has a nomination of their own. */
  fromMultiTP?: boolean;
  /** Parameters of the cancel-waiting screens. */
  shop_detail?: object;
  paramsTop?: { new_id?: Id; shop_no?: ShopNo };
  data_therapist?: object;
  /** All parameters with which the login was first asked for. */
  data_params?: LoginContext;
  reservationId?: Id;
  paramWebview?: { url_redirect?: string };
  redirectScreenParams?: object;
}

const registrationFields = [
  'loginAction',
  'dataDetail',
  'searchCondition',
  'target_time_confirm',
  'dataApiConfirmBooking',
  'applyToSCIin15minutes',
  'fromScreen',
  'menuShopInfo',
  'fromMultiTP',
  'shop_detail',
  'data_therapist',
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

/** What the login screen hands to the registration roads. */
export const forwardedContext = (params?: LoginContext) => pick(params, loginFields);

/** What one step of a registration hands to the next. */
export const registrationContext = (params?: LoginContext) => pick(params, registrationFields);
