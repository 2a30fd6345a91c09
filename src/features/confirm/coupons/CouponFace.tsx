import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { quietText, radius } from '@/ui/look';
import { Icon, ImageView, Text } from '@/ui/UiKit';

/** What a coupon brings: the number, which stands out, and the words around it. */
export type Benefit = readonly [before: string, amount: string, after: string];

interface FaceProps {
  picture: string;
  pictureStyle: StyleProp<ViewStyle>;
  validity: string;
  hasEnd: boolean;
  name?: string;
  benefit?: Benefit;
  /** Leaves room for the badge of a cover. */
  isCovered?: boolean;
}

/** Picture, dates, name and benefit of a coupon, side by side in the row that holds them. */
export function CouponFace({
  picture,
  pictureStyle,
  validity,
  hasEnd,
  name,
  benefit,
  isCovered = false,
}: FaceProps) {
  const styles = useStyles(sheet);
  return (
    <>
      <View style={pictureStyle}>
        <ImageView
          source={{ uri: picture }}
          imageDefault={Images.BG_IMG_NO}
          resizeMode="contain"
          style={styles.picture}
        />
      </View>
      <View style={[styles.texts, isCovered && styles.belowBadge]}>
        <View style={[styles.validity, !hasEnd && styles.centred]}>
          <Icon name="clock" size={13} color={Colors.grey} />
          <Text numberOfLines={1} style={styles.validityText}>
            {validity}
          </Text>
        </View>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {!!benefit && (
          <Text numberOfLines={1} style={styles.benefit}>
            {benefit[0]}
            <Text style={styles.amount}>{benefit[1]}</Text>
            {benefit[2]}
          </Text>
        )}
      </View>
    </>
  );
}

interface CoverProps {
  label: string;
  badge?: string;
  /** Not valid yet, in place of no longer. */
  isAnnounced?: boolean;
  /** As wide as the picture below, in whose middle the sign stands. */
  pictureStyle?: StyleProp<ViewStyle>;
}

/** Darkens a coupon that can't be used now, and says why. */
export function CouponCover({ label, badge, isAnnounced = false, pictureStyle }: CoverProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.cover}>
      <View style={[styles.corner, !isAnnounced && styles.over]} />
      <Text style={styles.cornerText}>{label}</Text>
      {!!badge && (
        <View style={styles.badge}>
          <Text style={styles.badgeText}>{badge}</Text>
        </View>
      )}
      {isAnnounced && (
        <View style={pictureStyle}>
          <Image source={Images.ICON_BLOCK} resizeMode="contain" style={styles.block} />
        </View>
      )}
    </View>
  );
}

const CORNER = 62;
const benefitText = createDynamicValue(Colors.imperialRed, '#FF7A80');

const sheet = createDynamicStyle({
  picture: { width: '100%', height: '100%' },
  texts: { flex: 1, justifyContent: 'center', gap: 3, paddingVertical: 8, paddingHorizontal: 10 },
  belowBadge: { paddingTop: 32 },
  validity: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  centred: { justifyContent: 'center' },
  validityText: { flexShrink: 1, fontSize: textSize(12), color: quietText },
  name: { fontSize: textSize(15), lineHeight: textSize(20), fontWeight: 'bold' },
  benefit: {
    fontSize: textSize(13),
    lineHeight: textSize(28),
    fontWeight: 'bold',
    color: benefitText,
  },
  amount: { fontSize: textSize(20), fontWeight: 'bold', color: benefitText },
  // What the coupon is stays readable below it.
  cover: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.4)' },
  corner: {
    position: 'absolute',
    top: 0,
    left: 0,
    borderTopWidth: CORNER,
    borderRightWidth: CORNER,
    borderTopColor: Colors.darkOrange,
    borderRightColor: 'transparent',
  },
  over: { borderTopColor: Colors.textBlack },
  cornerText: {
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
