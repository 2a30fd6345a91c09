import { act, render, screen, waitFor } from '@testing-library/react-native';

import '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    CalendarScreen: jest.requireActual('./CalendarScreen').CalendarScreen,
  }),
);

const TIMES = 'treatment_menu/get_all_times_of_shop';
const chosen = () =>
  screen.getAllByRole('radio').filter(({ props }) => props.accessibilityState?.checked);

test('books a therapist on a day of the month', async () => {
  await render(<App />);
  await act(async () =>
    NavigationHelper.navigate('CalendarScreenCancel', {
      shop_no: '1301',
      dataDetail: { shop_name: '新宿西口店' },
      paramReservation: {
        shop_id: 41,
        target_date: '2027-01-05',
        minutes_interval: 5,
        treatment_minutes: 60,
        number_of_customers: 1,
      },
    }),
  );
  // What has passed is today, with nobody in particular.
  await screen.findByText('1月06日');
  await waitFor(() => expect(chosen()).toHaveLength(1));
  await pressOn(screen.getByLabelText('1月8日'));
  await press(/^石田/);
  const asked = async () => (await backend.requests(TIMES)).at(-1)?.query;
  await waitFor(async () =>
    expect(await asked()).toMatchObject({
      target_date: '2027-01-08',
      'reservations[0][nomination_type]': 'PERSONAL',
    }),
  );
  const [free] = await screen.findAllByLabelText(/^\d\d:\d\d$/);
  await pressOn(free);
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  expect(front().params.dataApiConfirmBooking).toMatchObject({
    target_date: '2027-01-08',
    shop_id: 41,
    reservation_start_time: free.props.accessibilityLabel,
    reservations: [{ nomination_type: 'PERSONAL', nomination_name: expect.stringMatching('石田') }],
  });
});
