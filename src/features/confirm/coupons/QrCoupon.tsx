import { useIsFocused } from '@react-navigation/native';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles, useTheme } from '@/data/store/hooks';
import { openSettings } from '@/platform/links';
import { CodeScanner } from '@/platform/scanner';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id, ShopId } from '@/types/base';
import type { CheckoutCoupon } from '@/types/coupon';
import { page } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { popupColors } from '@/ui/popup/colors';
import { Backdrop, PopupWindow } from '@/ui/popup/parts';
import { ScanFrame } from '@/ui/ScanFrame';
import { Icon, LoadingComponent, MainButton, Text, Touchable } from '@/ui/UiKit';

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
      <CodeScanner onCode={onBarCodeRead} isActive={isFocused} fallback={<NoCamera />}>
        <ScanFrame />
        <View style={[styles.band, { paddingBottom: bottom + 18 }]}>
          <Text style={styles.bandText}>{t('TopScreen.please_read_qr_code_coupon')}</Text>
        </View>
      </CodeScanner>
      <Touchable
        accessibilityLabel={t('PopupReview.closePopup')}
        onPress={onShowQR}
        style={[styles.close, { top: top + 8 }]}
      >
        <Icon name="close" size={34} weight={3} color={Colors.imperialRed} />
      </Touchable>
      {isLoading && <LoadingComponent />}
      <PopupError visible={refusal !== undefined} message={refusal} onClose={goOn} />
    </View>
  );
}

/** The way to the permission. */
function NoCamera() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.noCamera}>
      <Icon name="camera" size={52} weight={1.5} color={Colors.persimmon} />
      <Text style={styles.noCameraText}>{t('Request.message_camera')}</Text>
      <MainButton
        label={t('TopScreen.openSetting')}
        onPress={() => openSettings().catch(() => undefined)}
      />
    </View>
  );
}

interface PopupErrorProps {
  visible: boolean;
  message?: string;
  onClose: () => void;
}

function PopupError({ visible, message, onClose }: PopupErrorProps) {
  const colors = popupColors(useTheme());
  return (
    <Modal visible={visible} onRequestClose={onClose}>
      <PopupWindow>
        <Backdrop color={colors.backdrop} onPress={onClose} />
        <ModalQRCoupon isNoticeError message={message} onPress={onClose} onClose={onClose} />
      </PopupWindow>
    </Modal>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  band: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    paddingTop: 18,
    paddingHorizontal: 16,
    backgroundColor: Colors.bgBlackTransparent,
  },
  bandText: { textAlign: 'center', fontSize: textSize(15), color: Colors.white },
  close: {
    position: 'absolute',
    right: 12,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  noCamera: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 32 },
  noCameraText: { textAlign: 'center', fontSize: textSize(15), lineHeight: textSize(25) },
});
