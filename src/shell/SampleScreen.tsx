import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { CalendarScreen } from '@/features/calendar/month/CalendarScreen';
import { OrdersScreen } from '@/features/history/orders/OrdersScreen';
import { FavoriteScreen } from '@/features/search/lists/FavoriteScreen';
import { SearchByConditionAllScreen } from '@/features/search/lists/SearchByConditionAllScreen';
import { MapFullShop } from '@/features/shop/map/MapFullShop';
import { CouponScreen } from '@/features/wallet/legacy/CouponScreen';
import { ViewBarCode } from '@/features/wallet/legacy/ViewBarCode';
import { Dimens } from '@/resources/metrics';

const Stack = createNativeStackNavigator();
const GALLERY_MARGIN = 16;

/** One screen to which no other leads yet, in a frame as large as the window. */
function SampleScreen({ screen, params }: { screen: ComponentType<never>; params: object }) {
  return (
    <View style={{ height: Dimens.screenHeight, marginHorizontal: -GALLERY_MARGIN }}>
      <NavigationIndependentTree>
        <NavigationContainer documentTitle={{ enabled: false }}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen
              name="Sample"
              component={screen as ComponentType}
              initialParams={params}
            />
          </Stack.Navigator>
        </NavigationContainer>
      </NavigationIndependentTree>
    </View>
  );
}

const place = { latitude: '35.6909', longitude: 139.6989, address: '東京都新宿区西新宿1-12-5' };

export const MapSample = () => (
  <SampleScreen screen={MapFullShop} params={{ dataDetailImage: place }} />
);

export const ShopTypesSample = () => (
  <SampleScreen screen={SearchByConditionAllScreen} params={{}} />
);

/** These show what belongs to the customer who is signed in to the app. */
export const FavoriteShopsSample = () => (
  <Provider store={store}>
    <SampleScreen screen={FavoriteScreen} params={{}} />
  </Provider>
);

export const VisitsSample = () => (
  <Provider store={store}>
    <SampleScreen screen={OrdersScreen} params={{}} />
  </Provider>
);

export const CouponsSample = () => (
  <Provider store={store}>
    <SampleScreen screen={CouponScreen} params={{}} />
  </Provider>
);

export const CardPageSample = () => (
  <Provider store={store}>
    <SampleScreen screen={ViewBarCode} params={{}} />
  </Provider>
);

export const MonthCalendarSample = () => (
  <SampleScreen
    screen={CalendarScreen}
    params={{
      shop_no: '1301',
      dataDetail: { shop_name: '新宿西口店' },
      paramReservation: {
        shop_id: 41,
        target_date: getCurrentTimeJP().date,
        minutes_interval: 5,
        treatment_minutes: 60,
        number_of_customers: 1,
        business_start_time: '10:00',
      },
    }}
  />
);
