import { StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Environment } from '@/resources/environment';
import { widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { CheckoutCoupon } from '@/types/coupon';
import { hairline, radius, surface } from '@/ui/look';
import { Touchable } from '@/ui/UiKit';

import { CouponCover, CouponFace } from './CouponFace';
import { benefit, type RowState, startText, validityText } from './picker.rules';

interface Props {
  coupon: CheckoutCoupon;
  state: RowState;
  onPress: () => void;
}

/** One coupon to choose. */
export function CouponRow({ coupon, state, onPress }: Props) {
  const styles = useStyles(sheet);
  const { isSelected, isUnusable, isDisabled, isDimmed, isScheduled } = state;
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityLabel={coupon.name}
      accessibilityState={{ checked: isSelected, disabled: isDisabled || isScheduled }}
      disable={isDisabled || isScheduled}
      onPress={onPress}
      style={[
        styles.row,
        isUnusable && styles.unusable,
        isSelected && styles.selected,
        isScheduled && styles.scheduled,
      ]}
    >
      <CouponFace
        picture={`${Environment.POS_IMAGE_HOST}${coupon.image_file_name1}`}
        pictureStyle={styles.picture}
        validity={validityText(coupon)}
        hasEnd={!!coupon.end_date_of_validity}
        name={coupon.name}
        benefit={benefit(coupon)}
        isCovered={isScheduled}
      />
      {isDimmed && !isScheduled && <View style={styles.dim} />}
      {isScheduled && (
        <CouponCover
          isAnnounced
          label={t('TopScreen.coupon_delivery')}
          badge={t('Coupon.usableFrom', { date: startText(coupon) })}
          pictureStyle={styles.picture}
        />
      )}
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 96,
    marginHorizontal: 16,
    marginBottom: 10,
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: 2,
    borderRadius: radius.card,
    borderColor: hairline,
    backgroundColor: surface,
  },
  selected: { borderColor: Colors.imperialRed },
  unusable: { backgroundColor: 'rgba(0,0,0,0.16)' },
  scheduled: { opacity: 1 },
  picture: { width: widthPercentageToDP(25), height: '100%' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.14)' },
});
