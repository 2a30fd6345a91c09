import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';

import { dispatch, getState } from '@/data/access';
import { getCoupons } from '@/data/api/coupons';
import { useLoading } from '@/data/requests/useLoading';
import { updateDataHomeScreen } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { selectIsRefreshing } from '@/data/store/selectors';
import { couponReads } from '@/data/store/tasks/read';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { getMetaDataLog, logFireStoreWithCollections } from '@/data/util/remoteLog';
import { listOf } from '@/data/util/response';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { useVisit } from '@/data/util/useClock';
import { AnalyticsName } from '@/resources/analyticsName';
import { LoadingType, TABLE_FIRESTORE } from '@/resources/constants/app';
import type { CouponListEntry } from '@/types/coupon';

/** The cards don't change at once under a finger that has just opened the tab. */
const SHOWN_AFTER = 1000;
const FAILED = 'failed' as const;

/** The coupons that came with the home, read anew for each visit to their tab. */
export function useCouponList() {
  const coupons = useAppSelector(({ stack }) => stack.dataHome.coupons);
  const hasFailed = useAppSelector(({ stack }) => !!stack.dataHome.couponsFailed);
  const isRefreshing = useAppSelector(selectIsRefreshing);
  const loading = useAppSelector(({ stack }) => stack.dataHome.loading);
  const level = useAppSelector(({ stack }) => stack.dataHome.top_flag_high_load);
  const visit = useVisit();
  const { isLoading: isReading, load } = useLoading();

  const reload = useCallback(
    () =>
      load(async () => {
        const { auth, stack } = getState();
        const { coupons: known, top_flag_high_load } = stack.dataHome;
        // A home load is bringing them.
        if (!known) return;
        const isNewest = couponReads.begin();
        const read = await listOf(getCoupons(top_flag_high_load)).catch(() => FAILED);
        if (!read?.length || read === FAILED) {
          const customer_id = getCustomerID(auth) || 'guest';
          logEvent(AnalyticsName.CouponScreen.TopNoCoupons, { customer_id });
        }
        await new Promise((resolve) => setTimeout(resolve, SHOWN_AFTER));
        const { dataHome } = getState().stack;
        // Another list than before is newer, or that of another customer.
        if (!isNewest() || dataHome.coupons !== known) return;
        const couponsFailed = read === FAILED;
        const coupons = couponsFailed ? known : (read ?? known);
        dispatch(updateDataHomeScreen({ ...dataHome, coupons, couponsFailed }));
      }),
    [load],
  );

  useEffect(() => {
    if (visit) void reload();
  }, [level, reload, visit]);

  useFocusEvent();
  useListLog(coupons, !loading && !isReading);

  return {
    coupons,
    hasFailed,
    status: statusOf(coupons, hasFailed),
    isLoading: loading === LoadingType.Loading || isReading,
    isRefreshing,
    reload,
  };
}

function statusOf(
  coupons: CouponListEntry[] | undefined,
  hasFailed: boolean,
): 'loading' | 'ready' | 'error' | 'empty' {
  if (!coupons) return 'loading';
  if (coupons.length > 0) return 'ready';
  return hasFailed ? 'error' : 'empty';
}

function useFocusEvent() {
  const isFocused = useIsFocused();
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  useEffect(() => {
    if (isFocused) logEvent(AnalyticsName.OnFocusScreen.TopCouponScreen, { customer_id });
  }, [customer_id, isFocused]);
}

/** Notes what is shown in the remote log while the server asks for it. */
function useListLog(coupons: CouponListEntry[] | undefined, isLoaded: boolean) {
  const isFocused = useIsFocused();
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  useEffect(() => {
    if (!isFocused || !isLoaded || !RuntimeFlags.app_coupon_logs_flag) return;
    const data = JSON.stringify(coupons ?? []);
    void getMetaDataLog().then((metaData) =>
      logFireStoreWithCollections(TABLE_FIRESTORE.TABLE_LOG_SCREEN_COUPONS, {
        ...metaData,
        customer_id,
        data,
      }),
    );
  }, [coupons, customer_id, isFocused, isLoaded]);
}
