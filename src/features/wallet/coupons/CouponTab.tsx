import { useEffect, useState, type ComponentProps } from 'react';
import { Animated, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { CouponScanner } from '@/features/confirm/coupons/CouponScanner';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { hairline, page, radius, surface } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { Spinner } from '@/ui/Spinner';
import { SecondaryButton, EmptyState, LoadState, Retry } from '@/ui/UiKit';

import { CouponItemComponent } from './CouponItemComponent';
import { useCouponAdding } from './useCouponAdding';
import { useCouponList } from './useCouponList';

interface Props {
  /** The home's header, which lies over the tab and follows its list. */
  header: { height: number; top: number; spacer: number; show: () => void };
  scroll: ComponentProps<typeof Animated.ScrollView>;
  /** Loads the home anew. */
  onRefresh: () => unknown;
  takesLinkCode: boolean;
}

/** The customer's coupons, and the camera that adds more. */
export function CouponTab({ header, scroll, onRefresh, takesLinkCode }: Props) {
  const styles = useStyles(sheet);
  const isMember = useAppSelector(({ auth }) => !!getCustomerID(auth));
  const [isScanning, setScanning] = useState(false);
  const { coupons, status, hasFailed, isLoading, isRefreshing, reload } = useCouponList();
  const { isFocused, onBarCodeRead } = useCouponAdding({
    takesLinkCode,
    onAdded: () => setScanning(false),
    onChange: reload,
  });

  const showsCamera = isScanning && isMember;
  const { show } = header;
  // Nothing scrolls there that would bring the header back.
  useEffect(() => {
    if (showsCamera && isFocused) show();
  }, [isFocused, show, showsCamera]);

  if (showsCamera) {
    return (
      <View style={[styles.camera, { paddingTop: header.height }]}>
        <View style={styles.picture}>
          <CouponScanner
            onCode={onBarCodeRead}
            isActive={isFocused}
            onClose={() => setScanning(false)}
          />
        </View>
        {isLoading && <Busy />}
      </View>
    );
  }

  return (
    <View style={[styles.tab, { paddingTop: header.top }]}>
      <Animated.ScrollView
        {...scroll}
        scrollEventThrottle={16}
        refreshControl={
          <RefreshControl
            refreshing={isRefreshing}
            onRefresh={() => void onRefresh()}
            progressViewOffset={40}
            colors={[Colors.persimmon]}
            tintColor={Colors.persimmon}
          />
        }
        contentContainerStyle={styles.content}
      >
        <View style={{ height: header.spacer }} />
        <LoadState
          status={status}
          onRetry={reload}
          empty={
            <EmptyState
              image={Images.ICON_COUPON}
              title={t('TopScreen.no_coupon_title')}
              button={t('Coupon.reload')}
              onPress={onRefresh}
            />
          }
        >
          {hasFailed && <Retry onPress={reload} style={styles.failure} />}
          {coupons?.map((item, index) => (
            <CouponItemComponent key={`${item.Coupon?.id} ${index}`} item={item} />
          ))}
        </LoadState>
      </Animated.ScrollView>
      {isLoading && !!coupons && <Busy />}
      {isMember && (
        <View style={styles.footer}>
          <SecondaryButton
            icon="camera"
            label={t('ReservationsPayment.qrCoupon')}
            onPress={() => setScanning(true)}
            eventName={AnalyticsName.CouponScreen.CouponCamera}
          />
        </View>
      )}
    </View>
  );
}

/** Over the end of what stands above it. */
function Busy() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.loading}>
      <View aria-busy style={styles.disc}>
        <Spinner color={Colors.persimmon} />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  tab: { flex: 1, backgroundColor: page },
  content: { flexGrow: 1 },
  failure: { paddingHorizontal: 16 },
  loading: { height: 0, alignItems: 'center', justifyContent: 'flex-end', pointerEvents: 'none' },
  disc: {
    marginBottom: 12,
    padding: 10,
    borderRadius: radius.pill,
    backgroundColor: surface,
    boxShadow: '0 1px 6px rgba(0,0,0,0.25)',
  },
  footer: {
    height: 75,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: page,
  },
  camera: { flex: 1, backgroundColor: page },
  picture: { flex: 1 },
});
