import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { updateDataShopSuggest, updateTherapistsSuggest } from '@/data/store/actions/stack';
import { App } from '@/testing/App';
import { signIn } from '@/testing/customer';
import { pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { ShopSuggestion } from '@/types/shop';

import { ShopRecommendComponent } from './ShopRecommendComponent';
import { TherapistsSuggest } from './TherapistsSuggest';

const mockSections = () => (
  <>
    <TherapistsSuggest />
    <ShopRecommendComponent />
  </>
);
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({ TopScreen: () => mockSections() }),
);

const suggestion: ShopSuggestion = {
  id: 900,
  shop_id: 41 as ShopSuggestion['shop_id'],
  shop_no: '1301' as ShopSuggestion['shop_no'],
  shop_name: '新宿西口店',
  suggest_minutes: 60,
  reservation_customer_number: 2,
  nomination_type: 'MALE',
  nomination_fee: 100,
  app_top_dispflg: 1,
  srt: [
    { suggest_start_datetime: '2027-01-06 00:00:00', times: ['09:00', '18:00'] },
    { suggest_start_datetime: '2027-01-07 00:00:00', times: [] },
  ],
};

test('a suggested time is booked with its conditions, unless it has passed', async () => {
  await signIn();
  const hidden = { ...suggestion, id: 901, shop_name: '渋谷店', app_top_dispflg: '0' };
  dispatch(updateDataShopSuggest({ shopSuggest: [suggestion, hidden] }));
  await render(<App />);
  expect(screen.getByText(/男性指名/)).toHaveTextContent(/\(100円\)/);
  expect(screen.queryByText('渋谷店')).toBeNull();
  expect(screen.queryByText('09:00')).toBeNull();
  expect(screen.queryByText('2027/1/7(木)')).toBeNull();

  await pressOn(screen.getByText('18:00'));
  await waitFor(() => expect(front().place).toMatch(/ConfirmBooking|ChooseMenuScreen|MenuShop/));
  const { blockSuggest, dataApiConfirmBooking: request } = front().params as any;
  expect(blockSuggest).toBe(900);
  expect(request).toMatchObject({ shop_id: 41, shop_no: '1301', target_date: '2027-01-06' });
  expect(request.reservations).toHaveLength(2);
  expect(request.reservations[1]).toMatchObject({
    nomination_type: 'MALE',
    nomination_fee: 100,
    product_ids: { 23101: '23101060' },
  });
});

test("a suggested therapist is nominated in the shop's week", async () => {
  await act(async () => {
    dispatch(
      updateTherapistsSuggest([
        {
          id: 1,
          therapist_id: 77,
          therapist_name: '森',
          mst_shop_id: 41 as never,
          shop_no: '1301' as never,
        },
      ]),
    );
  });
  await render(<App />);
  await pressOn(screen.getByLabelText('森 指名して予約'));
  await waitFor(() => expect(front().place).toBe('TopScreen › WeekCalendarTopScreen'));
  expect(front().params).toMatchObject({
    shop_no: '1301',
    tpDefault: { therapist_id: 77, therapist_type: 'PERSONAL', therapist_name: '森' },
    paramReservation: { shop_id: 41, number_of_customers: 1, nomination_type: 'PERSONAL' },
    eventTrackingType: 'tp_match_nomination_complete',
  });
});
