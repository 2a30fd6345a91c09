import dayjs from 'dayjs';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { coversOf } from '@/features/wallet/coupons/coupon.rules';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Coupon } from '@/types/coupon';
import { field, font, quietText, radius } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { KnownPart } from './KnownPart';

/** What can be shown at the counter. */
export function CouponsPane({ isReduced }: { isReduced: boolean }) {
  const styles = useStyles(sheet);
  const stored = useAppSelector(({ stack }) => stack.dataHome.coupons);
  const hasFailed = useAppSelector(({ stack }) => !!stack.dataHome.couponsFailed);
  const coupons = (stored ?? [])
    .flatMap(({ Coupon }) => Coupon ?? [])
    .filter((coupon) => coversOf(coupon).length === 0);
  if (isReduced) return <Text style={styles.text}>{t('HighLoad.coupons')}</Text>;
  return (
    <KnownPart
      isKnown={!!stored}
      hasFailed={hasFailed}
      isEmpty={coupons.length === 0}
      none={
        <View>
          <Text style={styles.none}>{t('Home.no_coupon')}</Text>
          <Text style={styles.none}>{t('Home.no_coupon_sub')}</Text>
        </View>
      }
    >
      {coupons.map((coupon, index) => (
        <CouponItemComponent key={index} coupon={coupon} />
      ))}
    </KnownPart>
  );
}

function CouponItemComponent({ coupon }: { coupon: Coupon }) {
  const styles = useStyles(sheet);
  const end = dayjs(coupon.expiration_date ?? '');
  return (
    <View style={styles.coupon}>
      <View style={styles.texts}>
        <Text numberOfLines={3} style={styles.name}>
          {coupon.name}
        </Text>
        <Text numberOfLines={1} style={styles.value}>
          {coupon.value}
        </Text>
      </View>
      {end.isValid() && (
        <View style={styles.date}>
          <Text style={styles.month}>{`${end.month() + 1}月`}</Text>
          <Text style={styles.day}>{`${end.date()}日まで`}</Text>
        </View>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  text: { fontSize: font.body, lineHeight: 24 },
  none: { textAlign: 'center', fontSize: font.body, lineHeight: 24 },
  coupon: { ...field, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: font.body, fontWeight: 'bold' },
  value: { fontSize: font.small, color: quietText },
  date: {
    width: 68,
    overflow: 'hidden',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: Colors.crimson,
    borderRadius: radius.field,
  },
  month: {
    alignSelf: 'stretch',
    paddingVertical: 3,
    textAlign: 'center',
    fontSize: font.small,
    fontWeight: 'bold',
    color: Colors.white,
    backgroundColor: Colors.crimson,
  },
  day: { paddingVertical: 6, fontSize: font.small },
});
