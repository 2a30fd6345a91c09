import { all, call, fork, put, select, type SagaGenerator } from 'typed-redux-saga';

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
import { hasSameShops, searchTime } from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { soon, twice } from '@/data/util/patience';
import { getMetaDataLog, logFireStoreWithCollections } from '@/data/util/remoteLog';
import { listOf, recordOf } from '@/data/util/response';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { serviceAt } from '@/data/util/serviceLevel';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';
import type { CouponListEntry } from '@/types/coupon';
import type { FlagHighLoad, HomeData, RootState } from '@/types/state';

import { getChatListAction, updateChatIntervalValueAction } from '../actions/chat';
import {
  goBy,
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
import { asRecord, couponReads, isTold, read, readFlags, readList } from './read';
import { sagaGetAreaByShopAvailableAndProvinceJp } from './search';
import { loadCheckIn, loadReservationBadge } from './shops';
import { sagaGetTherapistSuggest, sagaGetTPHistory } from './therapists';

const { Done, Loading, Refreshing } = Constant.LoadingType;
const FAILED = 'failed' as const;
type HomeLoad = ReturnType<typeof getAllDataForHomeScreen>['payload'];
const whole = (state: RootState) => state;

/** Fills the home screen and the tab bar, the most wanted first. */
export function* sagaGetAllNeedHome({ payload }: { payload: HomeLoad }) {
  yield* put(updateStatusMaintainHighLoad(Loading));
  if (yield* sagaCheckAppMaintaint()) {
    yield* put(updateStatusMaintainHighLoad(Done));
    return;
  }
  yield* markLoading(payload);
  // At the top of the home, where it moves all else, and wanted at the counter.
  yield* fork(loadCheckIn);
  const highload = yield* loadDisplayFlags();
  yield* loadFeatureFlags();
  yield* loadLogFlags();
  yield* loadHomeData(highload);
  yield* put(updateStatusMaintainHighLoad(Done));
  if (serviceAt(highload.top_flag_high_load).isOverrun) return;

  yield* loadWaitingCancel();
  yield* loadReservationBadge();
  const bookingConfig = yield* read(checkBookingConfig);
  if (bookingConfig) yield* put(setBookingConfig(bookingConfig));
  yield* sagaGetTPHistory();
  yield* sagaGetAreaByShopAvailableAndProvinceJp();
  yield* sagaGetNotificationInfo();
  yield* put(getChatListAction());
}

/** Reads and stores the state of the service; true while it is in maintenance. */
export function* sagaCheckAppMaintaint(): SagaGenerator<boolean> {
  const status = asRecord(yield* read(() => soon(checkMaintenanceStatus())));
  if (Object.keys(status).length === 0) {
    yield* put(updateMaintenanceStatus({}));
    return false;
  }
  // Unknown after a start without an answer, and after a logout.
  const isLevelKnown = (yield* select(whole)).stack.highloadFlag?.app_status !== undefined;
  if (!isLevelKnown) yield* put(goBy(status));
  const maintaint_status = !!serviceAt(status.app_status).isInMaintenance;
  yield* put(updateMaintenanceStatus({ ...status, maintaint_status }));
  return maintaint_status;
}

const withoutShops = (home: HomeData): HomeData => ({
  ...home,
  available_shops: undefined,
  part_shops: undefined,
  suggest_shops: undefined,
  recommended_shops: undefined,
  newly_opened_shops: undefined,
});

/** What is known of the home still holds, but free times and prices only for the search they answer. */
function stillKnown({ auth, stack: { dataHome, paramsLoadHome: search } }: RootState): HomeData {
  const { search: asked, highload, top_flag_high_load } = dataHome;
  if (!asked) return dataHome;
  if (!sameId(asked.customer_id, getCustomerID(auth))) return { highload, top_flag_high_load };
  return hasSameShops(asked, search) ? dataHome : withoutShops(dataHome);
}

/** A refresh doesn't take the shops away from under the finger; the cards know what they answer. */
function* markLoading({ loading, isUnasked = false }: HomeLoad) {
  const state = yield* select(whole);
  const { dataHome } = state.stack;
  const known = stillKnown(state);
  const shops = loading === Refreshing && known.search ? dataHome : known;
  // Whoever waits for the load whose place this one takes goes on waiting.
  const awaited = dataHome.isUnasked ? Done : dataHome.loading;
  yield* put(
    updateDataHomeScreen({
      ...shops,
      loading: awaited === Loading ? Loading : loading,
      isUnasked: isUnasked && !awaited,
    }),
  );
}

function* loadDisplayFlags(): SagaGenerator<FlagHighLoad> {
  const answer = yield* readFlags(checkFlagHighLoad);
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
  if (serviceAt(level).isBusy && !NavigationHelper.isAboveTabs()) {
    NavigationHelper.open(['BottomTabs', 'TopScreen']);
  }
  return highload;
}

function* loadFeatureFlags() {
  const status = Number((yield* readFlags(getFutureFlags))?.status ?? NaN);
  const known = (yield* select(whole)).stack.featureFlags?.status;
  // Without an answer the screens in the customer's hands must not be exchanged.
  yield* put(updateFeatureFlags({ status: Number.isNaN(status) ? (known ?? 1) : status }));
}

function* loadLogFlags() {
  const flags = (yield* read(() => soon(checkFlagLogApp())))?.data;
  RuntimeFlags.app_coupon_logs_flag = isTrue(flags?.app_coupon_logs_flag);
  RuntimeFlags.crash_app_logs_flag = isTrue(flags?.crash_app_logs_flag);
}

function* loadHomeData(highload: FlagHighLoad) {
  const { auth, stack } = yield* select(whole);
  const conditions = {
    ...stack.paramsLoadHome,
    // The app may have lain since yesterday, with another tab in front.
    ...searchTime(),
    customer_id: getCustomerID(auth),
    members_card_no: getMemberCardNo(auth),
    is_apply_220: stack.featureFlags?.status,
  };
  const isNewest = couponReads.begin();
  const { shops, coupons } = yield* all({
    shops: call(() => recordOf(getAllDataHome(conditions)).catch(() => undefined)),
    coupons: loadCoupons(conditions.customer_id),
    // Beside the rest, which they would push down later.
    therapists: sagaGetTherapistSuggest(),
  });
  const home = stillKnown(yield* select(whole));
  yield* put(
    updateDataHomeScreen({
      ...(shops ? { ...withoutShops(home), ...shops } : home),
      // The answer has it only while there is something to tell; without one the service's state holds.
      top_flag_high_load: (shops ?? highload).top_flag_high_load,
      hasFailed: !shops && isTold(home.isUnasked, home.available_shops, home.hasFailed),
      search: conditions,
      ...(coupons && isNewest() && couponsAfter(coupons, home)),
      highload,
      loading: Done,
    }),
  );
}

function couponsAfter(read: CouponListEntry[] | typeof FAILED, home: HomeData) {
  if (read !== FAILED) return { coupons: read, couponsFailed: false };
  const { coupons, couponsFailed, isUnasked } = home;
  return { coupons: coupons ?? [], couponsFailed: isTold(isUnasked, coupons, couponsFailed) };
}

/** The customer's coupons, with a note in the remote log while the server asks for it. */
function* loadCoupons(
  customer_id: Id,
): SagaGenerator<CouponListEntry[] | typeof FAILED | undefined> {
  const isLogged = RuntimeFlags.app_coupon_logs_flag;
  const metaData = isLogged ? yield* call(getMetaDataLog) : {};
  let outcome: { data: string } | { error_message: string };
  let coupons: CouponListEntry[] | typeof FAILED | undefined;
  try {
    coupons = yield* call(() => listOf(getCoupons()));
    outcome = { data: JSON.stringify(coupons ?? []) };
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
  const { auth, stack } = yield* select(whole);
  const customer = getCustomerID(auth);
  if (!customer) return;
  const offers = yield* readList(() => twice(() => getDataWaitingCancel(customer)));
  yield* put(updateWaitingCancelModal(offers ?? stack.waitingCancel ?? []));
}
