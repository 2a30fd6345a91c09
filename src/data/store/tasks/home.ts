import { all, call, put, select, type SagaGenerator } from 'typed-redux-saga';

import {
  checkBookingConfig,
  checkFlagHighLoad,
  checkFlagLogApp,
  checkMaintenanceStatus,
  getFutureFlags,
} from '@/data/api/content';
import { getCoupons } from '@/data/api/coupons';
import { getDataWaitingCancel } from '@/data/api/reservations';
import { getAllDataHome } from '@/data/api/shops';
import { isTrue } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { getMetaDataLog, logFireStoreWithCollections } from '@/data/util/remoteLog';
import { listOf, recordOf } from '@/data/util/response';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';
import type { CouponListEntry } from '@/types/coupon';
import type { FlagHighLoad, LoadState, RootState } from '@/types/state';

import { getChatListAction, updateChatIntervalValueAction } from '../actions/chat';
import {
  setBookingConfig,
  setDataFloagHighLoad,
  updateDataHomeScreen,
  updateFeatureFlags,
  updateMaintenanceStatus,
  updateStatusMaintainHighLoad,
  updateWaitingCancelModal,
  type getAllDataForHomeScreen,
} from '../actions/stack';
import { sagaGetUserInformation } from './customer';
import { sagaGetNotificationInfo } from './notifications';
import { asList, read, asRecord } from './read';
import { sagaGetAreaByShopAvailableAndProvinceJp } from './search';
import { loadCheckIn, loadReservationBadge } from './shops';
import { sagaGetTherapistSuggest, sagaGetTPHistory } from './therapists';

const { Done, Loading } = Constant.LoadingType;
const FAILED = 'failed' as const;
const whole = (state: RootState) => state;

/** Fills the home screen and the tab bar, the most wanted first. */
export function* sagaGetAllNeedHome({ payload }: ReturnType<typeof getAllDataForHomeScreen>) {
  yield* put(updateStatusMaintainHighLoad(Loading));
  if (yield* sagaCheckAppMaintaint()) {
    yield* put(updateStatusMaintainHighLoad(Done));
    return;
  }
  yield* markLoading(payload.loading);
  const highload = yield* loadDisplayFlags();
  yield* loadFeatureFlags();
  yield* loadLogFlags();
  yield* loadHomeData(highload);
  yield* put(updateStatusMaintainHighLoad(Done));
  if (Number(highload.top_flag_high_load) === 3) return;

  yield* loadWaitingCancel();
  yield* loadReservationBadge();
  yield* put(setBookingConfig(yield* read(checkBookingConfig, {})));
  yield* sagaGetTPHistory();
  yield* sagaGetTherapistSuggest();
  yield* sagaGetAreaByShopAvailableAndProvinceJp();
  yield* sagaGetNotificationInfo();
  yield* put(getChatListAction());
}

/** Reads and stores the state of the service; true while it is in maintenance. */
export function* sagaCheckAppMaintaint(): SagaGenerator<boolean> {
  const status = asRecord(yield* read(checkMaintenanceStatus));
  if (Object.keys(status).length === 0) {
    yield* put(updateMaintenanceStatus({}));
    return false;
  }
  const maintaint_status = Number(status.app_status) === 1;
  yield* put(updateMaintenanceStatus({ ...status, maintaint_status }));
  return maintaint_status;
}

/** A refresh keeps the old lists on the screen. */
function* markLoading(loading: LoadState) {
  const { dataHome } = (yield* select(whole)).stack;
  yield* put(updateDataHomeScreen(loading === Loading ? { loading } : { ...dataHome, loading }));
}

function* loadDisplayFlags(): SagaGenerator<FlagHighLoad> {
  const answer = (yield* read(checkFlagHighLoad))?.data;
  const { highloadFlag: status, flagHighLoad: known } = (yield* select(whole)).stack;
  // Without an answer nothing has changed: a booking under way keeps its steps, and the chats go on.
  const flags = asRecord(answer ?? known);
  const highload: FlagHighLoad = {
    ...flags,
    top_flag_high_load: status?.app_status,
    is_reservation_tab: status?.is_reservation_tab,
    is_membership_cert_tab: status?.is_membership_cert_tab,
    is_check_in_tab: status?.is_check_in_tab,
    is_coupon_tab: status?.is_coupon_tab,
  };
  if (answer) yield* put(updateChatIntervalValueAction(Number(flags.chat_call_time) || null));
  yield* put(setDataFloagHighLoad(highload));

  const level = highload.top_flag_high_load;
  yield* sagaGetUserInformation(level);
  // The home also loads by itself, which must not end a booking.
  if ((Number(level) === 2 || Number(level) === 3) && !NavigationHelper.isAboveTabs()) {
    NavigationHelper.open(['BottomTabs', 'TopScreen']);
  }
  return highload;
}

function* loadFeatureFlags() {
  const body = yield* read(getFutureFlags, { data: { status: 1 } });
  const known = (yield* select(whole)).stack.featureFlags?.status;
  // A question that was held back must not exchange the screens in the customer's hands.
  yield* put(updateFeatureFlags({ status: body ? body.data?.status : (known ?? 1) }));
}

function* loadLogFlags() {
  const flags = (yield* read(() => checkFlagLogApp()))?.data;
  RuntimeFlags.app_coupon_logs_flag = isTrue(flags?.app_coupon_logs_flag);
  RuntimeFlags.crash_app_logs_flag = isTrue(flags?.crash_app_logs_flag);
}

function* loadHomeData(highload: FlagHighLoad) {
  const { auth, stack } = yield* select(whole);
  const conditions = {
    ...stack.paramsLoadHome,
    customer_id: getCustomerID(auth),
    members_card_no: getMemberCardNo(auth),
    is_apply_220: stack.featureFlags?.status,
  };
  const { shops, coupons, reservations } = yield* all({
    shops: call(() => recordOf(getAllDataHome(conditions)).catch(() => FAILED)),
    coupons: loadCoupons(conditions.customer_id),
    reservations: loadCheckIn(),
  });
  const { dataHome } = (yield* select(whole)).stack;
  yield* put(
    updateDataHomeScreen({
      ...(shops === FAILED ? { ...dataHome, hasFailed: true } : shops),
      coupons: coupons === FAILED ? (dataHome.coupons ?? []) : coupons,
      couponsFailed: coupons === FAILED,
      reservations,
      highload,
      loading: Done,
    }),
  );
}

/** The customer's coupons, with a note in the remote log while the server asks for it. */
function* loadCoupons(customer_id: Id): SagaGenerator<CouponListEntry[] | typeof FAILED> {
  const isLogged = RuntimeFlags.app_coupon_logs_flag;
  const metaData = isLogged ? yield* call(getMetaDataLog) : {};
  let outcome: { data: string } | { error_message: string };
  let coupons: CouponListEntry[] | typeof FAILED;
  try {
    coupons = (yield* call(() => listOf(getCoupons()))) ?? [];
    outcome = { data: JSON.stringify(coupons) };
  } catch (error) {
    coupons = FAILED;
    outcome = { error_message: error instanceof Error ? error.message : '' };
  }
  if (isLogged) {
    void logFireStoreWithCollections(
      Constant.TABLE_FIRESTORE.TABLE_LOG_FN_SAGA_STACK_GET_COUPONS_TAB,
      { ...metaData, customer_id, ...outcome },
    );
  }
  return coupons;
}

/** Offers for times that other customers have given back. */
function* loadWaitingCancel() {
  const customer = getCustomerID((yield* select(whole)).auth);
  if (!customer) return;
  const body = yield* read(() => getDataWaitingCancel(customer));
  yield* put(updateWaitingCancelModal(asList(body?.data)));
}
