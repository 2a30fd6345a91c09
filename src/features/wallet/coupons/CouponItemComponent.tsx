import { useStyles } from '@/data/store/hooks';
import { CouponCover, CouponFace } from '@/features/confirm/coupons/CouponFace';
import { periodText } from '@/features/confirm/coupons/picker.rules';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import type { CouponListEntry } from '@/types/coupon';
import { hairline, surface } from '@/ui/look';
import { Touchable } from '@/ui/UiKit';

import { benefitOf, coversOf, pictureOf } from './coupon.rules';

/** Guests are reported with an empty id; the press adds that of a customer. */
const guest = { customer_id: '' };

/** One of the customer's coupons; what can't be used now doesn't open. */
export function CouponItemComponent({ item }: { item: CouponListEntry }) {
  const styles = useStyles(sheet);
  const { Coupon: coupon = {} } = item;
  const covers = coversOf(coupon);
  return (
    <Touchable
      once
      disable={covers.length > 0}
      onPress={() => NavigationHelper.navigate('CouponDetailScreen', { item })}
      eventName={AnalyticsName.CouponScreen.CouponUse}
      eventParam={guest}
      style={[styles.row, styles.whole]}
    >
      <CouponFace
        picture={pictureOf(coupon)}
        pictureStyle={styles.picture}
        validity={periodText(coupon.start_date, coupon.expiration_date)}
        hasEnd={!!coupon.expiration_date}
        name={coupon.name}
        benefit={benefitOf(coupon)}
        isCovered={covers.length > 0}
      />
      {covers.map((cover) => (
        <CouponCover key={cover.label} {...cover} pictureStyle={styles.picture} />
      ))}
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 104,
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    borderBottomWidth: 1,
    borderBottomColor: hairline,
    backgroundColor: surface,
  },
  // The covers darken it enough.
  whole: { opacity: 1 },
  picture: { width: '23%', height: '91%', marginLeft: 16 },
});
