import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { View } from 'react-native';

import { getState } from '@/data/access';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { BuyItemScreen } from '@/features/payment/purchase/BuyItemScreen';
import { AnalyticsName } from '@/resources/analyticsName';
import type { ScreenProps } from '@/types/routes';

import { headerHeight } from '../header/heights';
import { useHeaderScroll } from '../reserve/useHeaderScroll';

interface Params {
  goToTab: string;
  /** Opened by a link or a login; a press in the strip is reported there. */
  reActionOnPressTab: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    TicketComboTab: Params;
  }
}

/** The home's tab of what can be bought. */
export function TicketComboTab({ route }: ScreenProps<Params>) {
  const scroll = useHeaderScroll(route.params);
  const hasTicker = useAppSelector(
    (state) => state.coach.show && isTrue(selectHighload(state).flag_show_coach_mask),
  );

  const isFocused = useIsFocused();
  const isOpened = !!route.params?.reActionOnPressTab;
  useEffect(() => {
    if (!isFocused || !isOpened) return;
    logEvent(AnalyticsName.ServiceTicket.topTicket, {
      customer_id: getCustomerID(getState().auth),
    });
  }, [isFocused, isOpened]);

  return (
    <BuyItemScreen route={{ ...route, params: undefined }} disableNavbar scroll={scroll}>
      <View style={{ height: headerHeight(hasTicker) - 16 }} />
    </BuyItemScreen>
  );
}
