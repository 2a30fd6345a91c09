import { useIsFocused } from '@react-navigation/native';
import { Suspense, useDeferredValue, useEffect } from 'react';
import { Animated, View } from 'react-native';

import { openRanking } from '@/data/destinations';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import {
  selectHighload,
  selectIsRefreshing,
  selectShowsNewer,
  selectTherapistsSuggest,
} from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { serviceAt } from '@/data/util/serviceLevel';
import { floatsRanking, RankingBanner } from '@/features/therapist/ranking/RankingBanner';
import { ReservationIncomingComponent } from '@/features/today/incoming/ReservationIncomingComponent';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { createDynamicStyle } from '@/resources/styles';
import type { ScreenProps } from '@/types/routes';
import { ground } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { Spinner } from '@/ui/Spinner';

import { listInsets } from '../header/heights';
import {
  ShopRecommendComponent,
  ShopSections,
  TherapistSections,
  TherapistsSuggest,
} from '../lazyParts';
import { ItemUserProfile } from '../member/ItemUserProfile';
import { ItemBanner } from '../news/ItemBanner';
import { ShopByLocation } from '../recommend/ShopByLocation';
import { Shape } from '../sections/Shape';
import { CheckPermissionComponent, FailureNotice } from '../shops/CheckPermissionComponent';
import { useHomeShared } from '../top/HomeContext';
import { useHasBeen } from '../top/useHasBeen';
import { BookingEntries } from './BookingEntries';
import { FlagHighLoadHomeComponent } from './FlagHighLoadHomeComponent';
import { LinkRow } from './LinkRow';
import { askCouponGuest } from './ModalLogin';
import { useHeaderScroll } from './useHeaderScroll';

const { Loading } = Constant.LoadingType;

const GAP = 20;

// The same elements each time, so that each section is drawn anew for its own news only.
const incoming = <ReservationIncomingComponent gap={GAP} />;
const entries = <BookingEntries />;
const permission = <CheckPermissionComponent />;
const proposals = <ShopByLocation />;
const laterProposals = <ShopByLocation isWaiting />;
const banners = <ItemBanner />;
const profile = <ItemUserProfile />;
const ranking = <RankingBanner onPress={() => openRanking()} />;
const links = <LinkRow />;

interface Params {
  completeBooking: boolean;
  onChangeReserveTab: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ReserveTab: Params;
  }
}

/** The home's first tab: everything that leads to a booking. */
export function ReserveTab({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const { onRefresh, onRetry } = useHomeShared();
  const scroll = useHeaderScroll(route.params);
  const isNewHome = useAppSelector(selectShowsNewer);
  const loading = useAppSelector(({ stack }) => stack.dataHome.loading);
  const isRefreshing = useAppSelector(selectIsRefreshing);
  const isBusy = useAppSelector(
    ({ stack }) => !!serviceAt(stack.dataHome.top_flag_high_load).isBusy,
  );
  const hasFailed = useAppSelector(
    ({ stack }) => !!stack.dataHome.hasFailed || !!stack.dataHome.reservationsFailed,
  );
  // A heading with nothing below it would say that there are no shops.
  const hasShops = useAppSelector(
    ({ stack }) => !stack.dataHome.hasFailed || !!stack.dataHome.available_shops,
  );
  const hasSuggestions = useAppSelector(
    ({ auth, stack }) => !!auth.settingSuggest && !!stack.dataShopSuggest?.shopSuggest,
  );
  const flags = useAppSelector(selectHighload);
  const hasTicker = useAppSelector(({ coach }) => coach.show) && isTrue(flags.flag_show_coach_mask);
  const hasLoaded = useHasBeen(useAppSelector(({ stack }) => !!stack.dataHome.search));
  const hasTherapists = useAppSelector((state) => selectTherapistsSuggest(state).length > 0);
  const hasRanking = isTrue(flags.flag_display_therapist_ranking);
  const floats = floatsRanking(flags);

  const { top, spacer } = listInsets({
    hasTicker,
    hasChips: isNewHome ? undefined : isTrue(flags.type_customer_content_variations),
  });

  // What can be pressed comes at once, together with what lies above it, so that nothing slides away
  // under a finger. Deferred, as then it also waits for the parts that are still being loaded.
  const showsAll = useDeferredValue(hasLoaded, false);
  const showsTherapists = useDeferredValue(hasLoaded && hasTherapists, false);

  useOpenedDirectly(!!(route.params?.completeBooking || route.params?.onChangeReserveTab));
  useCouponGuest();
  useFocusEvent();

  return (
    <View style={[styles.tab, { paddingTop: top }]}>
      <Animated.ScrollView
        {...scroll}
        testID="home"
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        refreshControl={
          <RefreshControl
            refreshing={isRefreshing}
            onRefresh={onRefresh}
            progressViewOffset={40}
            colors={[Colors.persimmon]}
            tintColor={Colors.persimmon}
          />
        }
        style={styles.list}
      >
        <View style={{ height: spacer }} />
        {isBusy ? (
          <FlagHighLoadHomeComponent />
        ) : (
          <View style={styles.sections}>
            {incoming}
            {isNewHome && entries}
            {(isNewHome || !hasShops) && permission}
            {hasFailed && <FailureNotice onRetry={onRetry} />}
            <Suspense>
              {showsTherapists && <TherapistsSuggest />}
              {showsAll ? proposals : laterProposals}
            </Suspense>
            {hasSuggestions && (
              <Suspense>
                <ShopRecommendComponent />
              </Suspense>
            )}
            {isNewHome && showsAll && banners}
            {isNewHome && showsAll && profile}
            {!isNewHome && hasShops && (
              <Suspense fallback={<Shape style={styles.shops} />}>
                <ShopSections />
              </Suspense>
            )}
            {!isNewHome && (
              <Suspense>
                <TherapistSections />
              </Suspense>
            )}
            {hasRanking && !floats && ranking}
            {showsAll && links}
          </View>
        )}
      </Animated.ScrollView>
      {hasRanking && floats && ranking}
      {loading === Loading && (
        <View aria-busy style={styles.loading}>
          <Spinner color={Colors.persimmon} />
        </View>
      )}
    </View>
  );
}

/** Other screens and links come back to this tab, whichever was in front. */
function useOpenedDirectly(isOpened: boolean) {
  const focused = useIsFocused();
  const { onChangeTab } = useHomeShared();
  useEffect(() => {
    if (focused && isOpened) onChangeTab(0, 'ReserveTab');
    // oxlint-disable-next-line react/exhaustive-deps -- only coming here counts
  }, [focused, isOpened]);
}

function useCouponGuest() {
  const focused = useIsFocused();
  const { onChangeTab } = useHomeShared();
  const scanned = useAppSelector(({ stack }) => stack.dataQr);
  const isGuest = useAppSelector(({ auth }) => !getCustomerID(auth));
  const asks = focused && isGuest && !!scanned?.isFromQR && !!scanned.qrCodeCoupon;
  useEffect(() => {
    if (!asks) return;
    onChangeTab(0, 'ReserveTab');
    askCouponGuest();
    // oxlint-disable-next-line react/exhaustive-deps -- one question for each code
  }, [asks, scanned]);
}

function useFocusEvent() {
  const focused = useIsFocused();
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  useEffect(() => {
    if (focused) logEvent(AnalyticsName.OnFocusScreen.TopScreen, { customer_id });
  }, [customer_id, focused]);
}

const sheet = createDynamicStyle({
  tab: { flex: 1, backgroundColor: ground },
  list: { flex: 1 },
  sections: { gap: GAP, paddingBottom: 24 },
  shops: { height: 360 },
  loading: {
    position: 'absolute',
    top: 80,
    left: 0,
    right: 0,
    paddingTop: 60,
    alignItems: 'center',
    pointerEvents: 'none',
  },
});
