import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { CouponList, CouponSelection } from '@/data/booking/coupons';
import { useLoading } from '@/data/requests/useLoading';
import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { ground, hairline, surface } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import {
  EmptyState,
  Icon,
  LoadingComponent,
  MainButton,
  SecondaryButton,
  Text,
  IconButton,
} from '@/ui/UiKit';

import { CouponRow } from './CouponRow';
import { overallRow, singleRow, tapOverall, tapSingle } from './picker.rules';

interface Props {
  list: CouponList;
  choice: CouponSelection;
  onChange: (choice: CouponSelection) => void;
  /** For which coupons are looked at. */
  day: string;
  canApply: boolean;
  onApply: () => void;
  onScan: () => void;
  onClose: () => void;
  onRefresh: () => unknown;
  refreshing: boolean;
}

/** The coupons on offer, with the chosen ones among them. */
export function CouponPicker({
  list: { singleCoupon, overallCoupon },
  choice,
  onChange,
  day,
  canApply,
  onApply,
  onScan,
  onClose,
  onRefresh,
  refreshing,
}: Props) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const { isLoading, load } = useLoading();
  const isEmpty = singleCoupon.length + overallCoupon.length === 0;
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('ReservationsPayment.availableCoupons')}
        </Text>
        <IconButton
          accessibilityLabel={t('PopupReview.closePopup')}
          onPress={onClose}
          style={styles.close}
        >
          <Icon name="close" size={24} color={Colors.grey} />
        </IconButton>
      </View>

      {isEmpty ? (
        <EmptyState
          image={Images.ICON_COUPON}
          title={t('TopScreen.no_coupon_title')}
          button={t('Coupon.reload')}
          onPress={() => load(async () => onRefresh())}
          style={styles.empty}
        />
      ) : (
        <ScrollView
          refreshControl={
            <RefreshControl refreshing={refreshing} onRefresh={() => void onRefresh()} />
          }
          contentContainerStyle={styles.list}
        >
          <Group title={t('ReservationsPayment.singleApplicationCoupon')}>
            {singleCoupon.map((one) => (
              <CouponRow
                key={`${one.id} ${one.MstProducts?.id}`}
                coupon={one}
                state={singleRow(one, choice, day)}
                onPress={() => onChange(tapSingle(choice, one))}
              />
            ))}
          </Group>
          <Group title={t('ReservationsPayment.overallApplicableCoupon')}>
            {overallCoupon.map((one) => (
              <CouponRow
                key={String(one.id)}
                coupon={one}
                state={overallRow(one, choice, day)}
                onPress={() => onChange(tapOverall(choice, one))}
              />
            ))}
          </Group>
          <View style={styles.rule} />
        </ScrollView>
      )}

      <View style={[styles.footer, { paddingBottom: bottom + 12 }]}>
        <MainButton
          icon="ticket"
          label={t('ReservationsPayment.apply')}
          disable={!canApply}
          onPress={onApply}
          eventName={AnalyticsName.ShopDetailAction.TopScreen.scoCouponUse}
        />
        <SecondaryButton icon="camera" label={t('ReservationsPayment.qrCoupon')} onPress={onScan} />
      </View>
      {isLoading && <LoadingComponent />}
    </View>
  );
}

function Group({ title, children }: { title: string; children: ReactNode[] }) {
  const styles = useStyles(sheet);
  if (children.length === 0) return null;
  return (
    <>
      <Text accessibilityRole="header" style={styles.group}>
        {title}
      </Text>
      {children}
    </>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  header: {
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: hairline,
    backgroundColor: surface,
  },
  title: { fontSize: textSize(17), fontWeight: 'bold' },
  close: {
    position: 'absolute',
    right: 8,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  empty: { flex: 1 },
  list: { paddingVertical: 16 },
  group: {
    marginTop: 4,
    marginBottom: 10,
    marginHorizontal: 16,
    fontSize: textSize(15),
    fontWeight: 'bold',
  },
  rule: { height: 1, marginTop: 6, marginHorizontal: 16, backgroundColor: hairline },
  footer: {
    gap: 10,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
});
