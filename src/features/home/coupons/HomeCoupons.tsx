import { useCallback } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { CouponTab } from '@/features/wallet/coupons/CouponTab';
import type { ScreenProps } from '@/types/routes';

import { headerHeight, listInsets } from '../header/heights';
import { useHeaderScroll } from '../reserve/useHeaderScroll';
import { useHomeShared } from '../top/HomeContext';

interface Params {
  goToTab: 'CouponTab';
  /** Opened by a link or after a login. From then on the tab takes the codes of links. */
  reActionOnPressTab: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CouponTab: Params;
  }
}

/** The coupons below the home's header. */
export function HomeCoupons({ route }: ScreenProps<Params>) {
  const { scrollY, onRefresh } = useHomeShared();
  const scroll = useHeaderScroll(route.params);
  const hasTicker = useAppSelector(
    (state) => state.coach.show && isTrue(selectHighload(state).flag_show_coach_mask),
  );
  const show = useCallback(() => scrollY.setValue(0), [scrollY]);
  return (
    <CouponTab
      header={{ height: headerHeight(hasTicker), ...listInsets({ hasTicker }), show }}
      scroll={scroll}
      onRefresh={onRefresh}
      takesLinkCode={!!route.params?.reActionOnPressTab}
    />
  );
}
