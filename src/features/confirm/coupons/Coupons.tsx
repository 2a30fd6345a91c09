import { useState, type ReactNode } from 'react';
import { Modal, ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles } from '@/data/store/hooks';
import { type CouponSelection, getRewardItem } from '@/data/util/coupons';
import { useLoading } from '@/data/util/useLoading';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id, ShopId } from '@/types/base';
import type { CheckoutCoupon } from '@/types/coupon';
import { ground, hairline, surface } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import {
  EmptyState,
  Icon,
  LoadingComponent,
  MainButton,
  SecondaryButton,
  Text,
  Touchable,
} from '@/ui/UiKit';

import { CouponRow } from './CouponRow';
import {
  type CouponList,
  isEmptyChoice,
  overallRow,
  referenceDate,
  singleRow,
  tapOverall,
  tapSingle,
} from './picker.rules';
import { QrCoupon } from './QrCoupon';

const SCAN_QR = 'SCAN_QR';

interface Props {
  visible: boolean;
  listCoupon?: CouponList | null;
  /** What the caller has applied. The same object as long as nothing has changed. */
  coupon?: CouponSelection | null;
  /** A scanned coupon comes with an origin and leaves the picker open. */
  onCoupons: (choice: CouponSelection, origin?: typeof SCAN_QR) => void;
  onClose: () => void;
  /** Loads the list again. */
  onRefresh: () => unknown;
  refreshing?: boolean;
  /** One of `OPTION_COUPON`; says for which day coupons are looked at. */
  from?: string;
  date_booking?: string;
  mstShopId: ShopId;
  productId: Id[];
}

const copyOf = (coupon: Props['coupon']): CouponSelection => ({
  singleCoupon: coupon?.singleCoupon ?? [],
  overallCoupon: coupon?.overallCoupon ?? null,
});

/** Chooses the coupons of a booking or a payment. Nothing changes until they are applied. */
export function Coupons({ visible, coupon, onClose, ...rest }: Props) {
  const [isScanning, setScanning] = useState(false);
  return (
    <Modal
      visible={visible}
      statusBarTranslucent
      navigationBarTranslucent
      animationType="slide"
      onRequestClose={() => (isScanning ? setScanning(false) : onClose())}
    >
      <Picker
        {...rest}
        coupon={coupon}
        onClose={onClose}
        isScanning={isScanning}
        setScanning={setScanning}
      />
    </Modal>
  );
}

interface PickerProps extends Omit<Props, 'visible'> {
  isScanning: boolean;
  setScanning: (isScanning: boolean) => void;
}

function Picker({
  listCoupon,
  coupon,
  onCoupons,
  onClose,
  onRefresh,
  refreshing = false,
  from = '',
  date_booking,
  mstShopId,
  productId,
  isScanning,
  setScanning,
}: PickerProps) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const { isLoading, load } = useLoading();

  // A new choice of the caller's replaces what has been edited here.
  const [held, setHeld] = useState({ from: coupon, choice: copyOf(coupon) });
  const choice = held.from === coupon ? held.choice : copyOf(coupon);
  const edit = (next: CouponSelection) => setHeld({ from: coupon, choice: next });

  const day = referenceDate(from, date_booking);
  const { singleCoupon = [], overallCoupon = [] } = listCoupon ?? {};
  const isEmpty = singleCoupon.length + overallCoupon.length === 0;

  if (isScanning) {
    return (
      <QrCoupon
        mstShopId={mstShopId}
        productId={productId}
        onShowQR={() => setScanning(false)}
        onCouponQr={(added: CheckoutCoupon[]) => {
          void onRefresh();
          onCoupons(getRewardItem(added), SCAN_QR);
        }}
      />
    );
  }

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('ReservationsPayment.availableCoupons')}
        </Text>
        <Touchable
          accessibilityLabel={t('PopupReview.closePopup')}
          onPress={onClose}
          style={styles.close}
        >
          <Icon name="close" size={24} color={Colors.grey} />
        </Touchable>
      </View>

      {isEmpty ? (
        <EmptyState
          image={Images.ICON_COUPON}
          title={t('TopScreen.no_coupon_title')}
          button="再読み込み"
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
                onPress={() => edit(tapSingle(choice, one))}
              />
            ))}
          </Group>
          <Group title={t('ReservationsPayment.overallApplicableCoupon')}>
            {overallCoupon.map((one) => (
              <CouponRow
                key={String(one.id)}
                coupon={one}
                state={overallRow(one, choice, day)}
                onPress={() => edit(tapOverall(choice, one))}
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
          disable={isEmptyChoice(choice) && isEmptyChoice(coupon)}
          onPress={() => {
            onClose();
            onCoupons(choice);
          }}
          eventName={AnalyticsName.ShopDetailAction.TopScreen.scoCouponUse}
          style={styles.button}
        />
        <SecondaryButton
          icon="camera"
          label={t('ReservationsPayment.qrCoupon')}
          onPress={() => setScanning(true)}
          style={styles.button}
        />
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
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
  button: { minHeight: 48, borderRadius: 24 },
});
