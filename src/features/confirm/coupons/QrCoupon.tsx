import { useIsFocused } from '@react-navigation/native';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import type { Id, ShopId } from '@/types/base';
import type { CheckoutCoupon } from '@/types/coupon';
import { page } from '@/ui/look';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';
import { LoadingComponent } from '@/ui/UiKit';

import { CouponScanner } from './CouponScanner';
import { ModalQRCoupon } from './ModalQRCoupon';
import { useCouponScan } from './useCouponScan';

interface Props {
  mstShopId: ShopId;
  /** What is booked or ordered. */
  productId: Id[];
  /** Closes the scanner. */
  onShowQR: () => void;
  onCouponQr: (coupons: CheckoutCoupon[]) => void;
}

/** Adds a shop's coupon by its code. */
export function QrCoupon({ mstShopId, productId, onShowQR, onCouponQr }: Props) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const isFocused = useIsFocused();
  const { onBarCodeRead, isLoading, refusal, goOn } = useCouponScan({
    mstShopId,
    productId,
    onAdded: (coupons) => {
      onShowQR();
      onCouponQr(coupons);
    },
  });

  return (
    <View style={styles.screen}>
      <CouponScanner
        onCode={onBarCodeRead}
        isActive={isFocused}
        onClose={onShowQR}
        top={top}
        bottom={bottom}
      />
      {isLoading && <LoadingComponent />}
      {refusal !== undefined && (
        <ScreenPopup onBack={goOn} onBeside={goOn}>
          <ModalQRCoupon isNoticeError message={refusal} onPress={goOn} onClose={goOn} />
        </ScreenPopup>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
});
