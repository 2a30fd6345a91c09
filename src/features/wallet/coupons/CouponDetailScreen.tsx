import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import type { CouponListEntry } from '@/types/coupon';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { NavBar } from '@/ui/UiKit';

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
  return (
    <View style={styles.screen}>
      <NavBar />
      <CouponDetailComponent item={route.params?.item ?? {}} />
    </View>
  );
}

const sheet = createDynamicStyle({ screen: { flex: 1, backgroundColor: page } });
