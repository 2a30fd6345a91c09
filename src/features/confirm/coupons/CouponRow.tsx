import { Image, StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { CheckoutCoupon } from '@/types/coupon';
import { hairline, quietText, radius, surface } from '@/ui/look';
import { Icon, ImageView, Text, Touchable } from '@/ui/UiKit';

import { benefit, type RowState, startText, validityText } from './picker.rules';

interface Props {
  coupon: CheckoutCoupon;
  state: RowState;
  onPress: () => void;
}

/** One coupon to choose. */
export function CouponRow({ coupon, state, onPress }: Props) {
  const styles = useStyles(sheet);
  const { isSelected, isUnusable, isDisabled, isDimmed } = state;
  const [before, amount, after] = benefit(coupon);
  const hasEnd = !!coupon.end_date_of_validity;
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityLabel={coupon.name}
      accessibilityState={{ checked: isSelected, disabled: isDisabled || state.isScheduled }}
      disable={isDisabled || state.isScheduled}
      onPress={onPress}
      style={[
        styles.row,
        isUnusable && styles.unusable,
        isSelected && styles.selected,
        state.isScheduled && styles.scheduled,
      ]}
    >
      <ImageView
        source={{ uri: `${Environment.POS_IMAGE_HOST}${coupon.image_file_name1}` }}
        imageDefault={Images.BG_IMG_NO}
        resizeMode="contain"
        style={styles.picture}
      />
      <View style={[styles.texts, state.isScheduled && styles.belowBadge]}>
        <View style={[styles.validity, !hasEnd && styles.centred]}>
          <Icon name="clock" size={13} color={Colors.grey} />
          <Text style={styles.validityText}>{validityText(coupon)}</Text>
        </View>
        <Text numberOfLines={1} style={styles.name}>
          {coupon.name}
        </Text>
        <Text numberOfLines={1} style={styles.benefit}>
          {before}
          <Text style={styles.amount}>{amount}</Text>
          {after}
        </Text>
      </View>
      {isDimmed && !state.isScheduled && <View style={styles.dim} />}
      {state.isScheduled && <Scheduled start={startText(coupon)} />}
    </Touchable>
  );
}

/** Covers a coupon that is announced. */
function Scheduled({ start }: { start: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.cover}>
      <View style={styles.corner} />
      <Text style={styles.announced}>{t('TopScreen.coupon_delivery')}</Text>
      <View style={styles.badge}>
        <Text style={styles.badgeText}>{` ${start}より利用可能`}</Text>
      </View>
      <View style={styles.picture}>
        <Image source={Images.ICON_BLOCK} resizeMode="contain" style={styles.block} />
      </View>
    </View>
  );
}

const CORNER = 62;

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
  texts: { flex: 1, justifyContent: 'center', gap: 3, paddingVertical: 8, paddingHorizontal: 10 },
  belowBadge: { paddingTop: 32 },
  validity: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  centred: { justifyContent: 'center' },
  validityText: { fontSize: textSize(12), color: quietText },
  name: { fontSize: textSize(15), lineHeight: textSize(20), fontWeight: 'bold' },
  benefit: {
    fontSize: textSize(13),
    lineHeight: textSize(28),
    fontWeight: 'bold',
    color: Colors.imperialRed,
  },
  amount: { fontSize: textSize(20), fontWeight: 'bold', color: Colors.imperialRed },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.14)' },
  cover: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
  corner: {
    position: 'absolute',
    top: 0,
    left: 0,
    borderTopWidth: CORNER,
    borderRightWidth: CORNER,
    borderTopColor: Colors.darkOrange,
    borderRightColor: 'transparent',
  },
  announced: {
    position: 'absolute',
    top: 13,
    left: -9,
    width: CORNER,
    textAlign: 'center',
    fontSize: 11,
    lineHeight: 15,
    fontWeight: 'bold',
    color: Colors.white,
    transform: [{ rotate: '-44deg' }],
  },
  badge: {
    position: 'absolute',
    top: 6,
    right: 6,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderRadius: radius.field,
    backgroundColor: Colors.bgBlackTransparent,
  },
  badgeText: { fontSize: textSize(12), color: Colors.white },
  block: { width: 34, height: 34, margin: 'auto' },
});
