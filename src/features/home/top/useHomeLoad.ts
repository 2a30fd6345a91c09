import { useCallback, useEffect, useEffectEvent, useRef } from 'react';

import { getState } from '@/data/access';
import { hasPickedPlace } from '@/data/shops/position';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { getDataCoach } from '@/data/store/actions/coach';
import {
  getAllDataForHomeScreen,
  setUpdateApp,
  updateParamsLoadHome,
} from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { retryHome } from '@/data/store/loadHome';
import {
  after5Minute,
  businessNow,
  compareChangeParamsLoadHome,
  getCurrentTimeJP,
  isDataReservationHistory,
} from '@/data/util/businessTime';
import { isTrue, sameId } from '@/data/util/compare';
import { useVisit } from '@/data/util/useClock';
import { addForegroundListener } from '@/platform/appState';
import { now } from '@/platform/clock';
import { isOnline } from '@/platform/network';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';
import type { LoadState, ParamsLoadHome } from '@/types/state';

import { useHomePosition } from './useHomePosition';

const { LoadingType, DataHistoy } = Constant;
const USUAL_MINUTES = DataHistoy.TREATMENT_DEFAULT;

/** Decides when the home's data is loaded: for new conditions, another customer, or stale times. */
export function useHomeLoad() {
  const dispatch = useAppDispatch();
  const visit = useVisit();
  const focused = visit > 0;
  const condition = useAppSelector((state) => state.stack.paramsLoadHome);
  const customerId = useAppSelector((state) => state.auth.userInfo?.customer_id);
  const position = useHomePosition();
  const { isLocated, getCurrentLocation, getConnectInternet } = position;

  const loaded = useRef<Partial<ParamsLoadHome> & { customer_id?: Id }>({});
  const loadedAt = useRef(getCurrentTimeJP());
  /** A refresh has gone back to the usual course; the next visit loads for it. */
  const owesLoad = useRef(false);

  /** A search for a time that has passed goes on as one for now. */
  const load = useCallback(
    (loading: LoadState, more: Partial<ParamsLoadHome> = {}, isUnasked = false) => {
      const change = { ...more, ...(isDataReservationHistory() && businessNow()) };
      // Not as a new search, which would load once more and empty the home under the finger.
      loaded.current = { ...loaded.current, ...change };
      loadedAt.current = getCurrentTimeJP();
      dispatch(updateParamsLoadHome(change));
      dispatch(getAllDataForHomeScreen({ loading, isUnasked }));
    },
    [dispatch],
  );

  useLastCourse();
  useNewCustomer(customerId);

  useEffect(() => {
    void getCurrentLocation(hasPickedPlace());
    return getConnectInternet();
  }, [getCurrentLocation, getConnectInternet]);

  useEffect(() => {
    if (!focused || !owesLoad.current) return;
    owesLoad.current = false;
    loaded.current = {};
  }, [focused]);

  useEffect(() => {
    // Other tabs show the home's shops too: whoever is there already when the phone has found its
    // position, or signs in from there, would wait for them in vain.
    const { latitude: before, target_date, customer_id } = loaded.current;
    const isFound = before === 0 && condition.latitude !== 0;
    const isNewCustomer = !!customerId && !sameId(customerId, customer_id);
    const isAwaited = !target_date || isFound || isNewCustomer;
    if ((!focused && !isAwaited) || !isLocated) return;
    if (!compareChangeParamsLoadHome(condition, loaded.current, customerId)) return;
    loaded.current = { ...getState().stack.paramsLoadHome, customer_id: customerId };
    load(LoadingType.Loading);
  }, [condition, customerId, focused, isLocated, load]);

  useEffect(() => {
    if (visit && after5Minute(loadedAt.current)) load(LoadingType.Loading);
  }, [load, visit]);

  const lookAgain = useEffectEvent(() => void position.lookAgain());
  useEffect(() => {
    if (visit) lookAgain();
  }, [visit]);

  const onRefresh = useCallback(async () => {
    owesLoad.current ||= getState().stack.paramsLoadHome.treatment_minutes !== USUAL_MINUTES;
    load(LoadingType.Refreshing, { treatment_minutes: USUAL_MINUTES });
    getCurrentLocation(hasPickedPlace());
    dispatch(getDataCoach());
    dispatch(setUpdateApp(String(now().getTime())));
    dispatch(updateParamsLoadHome({ isConnect: await isOnline() }));
  }, [dispatch, getCurrentLocation, load]);

  const onRetry = useCallback(() => retryHome(() => load(LoadingType.Refreshing)), [load]);

  /** What comes by itself doesn't change the conditions by which the screen in front goes. */
  const repeat = () => {
    const loading = LoadingType.Refreshing;
    if (focused) load(loading, {}, true);
    else dispatch(getAllDataForHomeScreen({ loading, isUnasked: true }));
  };

  const comeBack = useEffectEvent(async () => {
    dispatch(getUserInfoAction());
    // A visit to the home looks for the phone itself. Other tabs show the shops around it, too.
    if (focused) return;
    const before = getState().stack.paramsLoadHome.latitude;
    await position.lookAgain();
    const { latitude } = getState().stack.paramsLoadHome;
    if (latitude !== before && latitude !== loaded.current.latitude) repeat();
  });
  useEffect(() => addForegroundListener(() => void comeBack()), []);

  // What could not be loaded without a connection comes with it.
  const { isConnect } = condition;
  const wasOffline = useRef(false);
  const goOnline = useEffectEvent(repeat);
  useEffect(() => {
    if (isConnect && wasOffline.current) goOnline();
    wasOffline.current = !isConnect;
  }, [isConnect]);

  return { ...position, onRefresh, onRetry, repeat };
}

/** Starts the search with the course the customer had last, once a run and after each login. */
function useLastCourse() {
  const dispatch = useAppDispatch();
  // Looked at as they arrive: right after a login they are still those of the visitor.
  const flags = useAppSelector((state) => state.stack.flagHighLoad);
  useEffect(() => {
    const isApplied = getState().stack.paramsLoadHome.first_update_last_treatment;
    if (isApplied || !isTrue(flags?.flag_show_shop_suggestion)) return;
    dispatch(
      updateParamsLoadHome({
        treatment_minutes: Number(flags?.last_treatment_minutes) || USUAL_MINUTES,
        first_update_last_treatment: true,
      }),
    );
  }, [dispatch, flags]);
}

/** Another customer begins with the usual conditions. */
function useNewCustomer(customerId: Id | undefined) {
  const dispatch = useAppDispatch();
  const known = useRef(customerId);
  useEffect(() => {
    if (known.current === customerId) return;
    known.current = customerId;
    dispatch(
      updateParamsLoadHome({
        ...businessNow(),
        treatment_minutes: USUAL_MINUTES,
        number_of_customers: DataHistoy.NUMPBER_PERSON_DEFAULT,
      }),
    );
    dispatch(getDataCoach());
  }, [customerId, dispatch]);
}
