import { StyleSheet } from 'react-native';

import { Colors } from '@/resources/colors';
import { t } from '@/resources/translator';
import { ScannerView } from '@/ui/ScannerView';
import { Icon, IconButton } from '@/ui/UiKit';

interface Props {
  onCode: (text: string) => void;
  isActive: boolean;
  onClose: () => void;
  /** Room for the phone's own bars. */
  top?: number;
  bottom?: number;
}

/** The camera that reads a coupon's code, until it is closed. */
export function CouponScanner({ onClose, top = 0, bottom = 0, ...camera }: Props) {
  return (
    <>
      <ScannerView {...camera} hint={t('TopScreen.please_read_qr_code_coupon')} bottom={bottom} />
      <IconButton
        accessibilityLabel={t('PopupReview.closePopup')}
        onPress={onClose}
        style={[styles.close, { top: top + 8 }]}
      >
        <Icon name="close" size={34} weight={3} color={Colors.imperialRed} />
      </IconButton>
    </>
  );
}

const styles = StyleSheet.create({
  close: {
    position: 'absolute',
    right: 12,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
