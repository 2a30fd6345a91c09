import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { clearAllDataStack, updateParamsLoadHome } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { PlaceName } from '@/navigation/routeNames';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    TherapistFavoriteScreen: jest.requireActual('./TherapistFavoriteScreen')
      .TherapistFavoriteScreen,
    ShowAllTherapistScreen: jest.requireActual('./ShowAllTherapistScreen').ShowAllTherapistScreen,
  }),
);

const ALL = 'therapists/get_all_therapist_favorites';
const CALENDAR = 'TopScreen › WeekCalendarTopScreen';
const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));

beforeEach(() => {
  dispatch(clearAllDataAuth());
  dispatch(clearAllDataStack());
  dispatch(updateParamsLoadHome({ target_date: '2027-01-05', reservation_start_time: '14:00' }));
});

test.each<[PlaceName, string, string, true | undefined]>([
  ['TherapistFavoriteScreen', '石田', CALENDAR, true],
  ['TherapistFavoriteScreen', '石田 カレンダー予約', CALENDAR, undefined],
  ['TherapistFavoriteScreen', '石田 今すぐ予約', 'BookingToday', undefined],
  ['ShowAllTherapistScreen', '石田', CALENDAR, undefined],
])('%s: %s leads to %s', async (list, control, place, ofAllShops) => {
  await signIn();
  await openScreen(list);
  if (control === '石田') {
    await press(control);
    await press('OK');
  } else {
    await pressOn(await screen.findByLabelText(control));
  }
  await isAt(place);
  expect(front().params.tpDefault).toMatchObject({ therapist_id: 4101 });
  expect(front().params.flagShowListShop).toBe(ofAllShops);
  // Yesterday's search has moved on.
  const [{ query }] = await backend.requests(ALL);
  expect(query).toEqual({ target_date: '2027-01-06' });
});

test('shops that are booked on the web open their page', async () => {
  await signIn();
  const uri = 'https://example.com/1391';
  await backend.next(ALL, {
    body: {
      data: [
        {
          therapist_id: 8901,
          therapist_name: '空港の人',
          url_type: '2',
          url_for_booking_online_sp: uri,
        },
      ],
    },
  });
  await openScreen('TherapistFavoriteScreen');
  await press('空港の人');
  await waitFor(() => expect(front().params).toEqual({ uri }));
});

test('the last favourite that was taken out can be put back, and guests have none', async () => {
  await signIn();
  const ishida = { therapist_id: 4101, therapist_name: '石田', mst_shop_id: 41, is_favorite: 1 };
  await backend.next(ALL, { body: { data: [ishida] } });
  await openScreen('TherapistFavoriteScreen');
  await pressOn(await screen.findByLabelText('お気に入り 石田'));
  await backend.next(ALL, { body: { data: [] }, times: 2 });
  await openScreen('ShowAllTherapistScreen');
  await act(async () => NavigationHelper.goBack());
  await waitFor(async () => expect(await backend.requests(ALL)).toHaveLength(3));
  expect(screen.getByLabelText('お気に入り 石田')).not.toBeSelected();

  await act(async () => void dispatch(clearAllDataAuth()));
  const asked = (await backend.requests(ALL)).length;
  await screen.findByText('お気に入りセラピストが設定されていません。');
  expect(await backend.requests(ALL)).toHaveLength(asked);
});
