import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { createDynamicStyle } from '@/resources/styles';
import type { CouponListEntry } from '@/types/coupon';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { NavBar } from '@/ui/UiKit';

import { coversOf } from './coupon.rules';
import { CouponDetailComponent } from './CouponDetailComponent';

interface Params {
  /** From the customer's list, a link or a notice. */
  item: CouponListEntry;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CouponDetailScreen: Params;
  }
}

/** A coupon, to be shown at the counter. */
export function CouponDetailScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const item = route.params?.item ?? {};
  // A notice doesn't say what has become of its coupon since, which customers may have more than once.
  const known = useAppSelector(({ stack }) => {
    const own = stack.dataHome.coupons?.filter(({ Coupon }) => sameId(Coupon?.id, item.Coupon?.id));
    const isUsable = ({ Coupon = {} }: CouponListEntry) => coversOf(Coupon).length === 0;
    return own?.find((one) => one === item) ?? own?.find(isUsable) ?? own?.[0];
  });
  return (
    <View style={styles.screen}>
      <NavBar />
      <CouponDetailComponent item={known ?? item} />
    </View>
  );
}

const sheet = createDynamicStyle({ screen: { flex: 1, backgroundColor: page } });
