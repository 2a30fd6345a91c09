import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import dayjs from 'dayjs';
import { View } from 'react-native';

// The requests ask it who is signed in.
import '@/data/store/store';
import { productsById } from '@/data/booking/reservationUpdate';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { UpdateBookingFromCalendar } from '@/features/reservation/calendar/UpdateBookingFromCalendar';
import type { CalendarChangeParams } from '@/features/reservation/calendar/useCalendarChange';
import { ConfirmUpdateBooking } from '@/features/reservation/confirmChange/ConfirmUpdateBooking';
import { navigationRef } from '@/navigation/navigationRef';
import { Dimens } from '@/resources/metrics';
import type { ShopId, ShopNo } from '@/types/base';

const Stack = createNativeStackNavigator();

/** A reservation of tomorrow, as the screen is given it. */
function sampleParams(): CalendarChangeParams {
  const target_date = dayjs(getCurrentTimeJP().date).add(1, 'day').format('YYYY-MM-DD');
  const start = { target_date, reservation_start_time: '15:00', treatment_minutes: 60 };
  const shop = { shop_id: '1301' as ShopNo, shop_name: '新宿西口店' };
  const shop_id = 41 as ShopId;
  const products = [
    {
      product_id: 23101060,
      category_type: 'BODY',
      treatment_minutes: 60,
      menu_name: 'もみほぐし60分',
    },
  ];
  return {
    title: '日時の変更',
    dataDetail: { ...shop, shop_business_start_time: '10:00' },
    paramReservation: { ...start, shop_id, number_of_customers: 1, therapist_name: '指名しない' },
    dataModify: {
      ...start,
      shop_id,
      shop_name: shop.shop_name,
      max_pax: 1,
      reservations: [
        {
          reservation_code: 'R9001',
          nomination_type: 'NONE',
          nomination_name: '指名しない',
          menu_name: products[0].menu_name,
          product_ids: productsById(products),
          reservation_products: products,
        },
      ],
    },
  };
}

/** No screen leads there yet: here it can be tried, up to the last look at a change. */
export function ChangeCalendarSample() {
  return (
    <View style={{ height: Dimens.screenHeight }}>
      <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen
            name="UpdateBookingCalendar"
            component={UpdateBookingFromCalendar as React.ComponentType}
            initialParams={sampleParams()}
          />
          <Stack.Screen
            name="ConfirmUpdateBooking"
            component={ConfirmUpdateBooking as React.ComponentType}
          />
        </Stack.Navigator>
      </NavigationContainer>
    </View>
  );
}
