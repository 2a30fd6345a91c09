import { useTheme } from '@/data/store/hooks';
import { ModalQRCoupon } from '@/features/confirm/coupons/ModalQRCoupon';
import { Colors } from '@/resources/colors';
import { selectValueWithTheme } from '@/resources/styles';
import { t } from '@/resources/translator';

interface AddedProps {
  /** The coupon's; some answers don't tell it. */
  name?: string;
  onPress: () => void;
}

export function CouponAdded({ name, onPress }: AddedProps) {
  return (
    <ModalQRCoupon
      isNoticeSuccess
      title={t('AddCoupon.done')}
      subTitle={t('AddCoupon.added')}
      rewardName={name}
      colorBgMessage={selectValueWithTheme(useTheme(), Colors.whiteSmoke, Colors.blackRussian)}
      onPress={onPress}
    />
  );
}
