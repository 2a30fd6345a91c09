import { act, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { View } from 'react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { dataTPHistory, updateParamsLoadHome } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { NominationChoice } from '@/types/therapist';

import { showTherapistCard } from './card/ModalInfoTherapist';
import { ModalSelectTherapists, type SelectTherapistsProps } from './picker/ModalSelectTherapists';

let mockPicker: Partial<SelectTherapistsProps> | undefined;
const mockChosen = jest.fn();

/** A screen that has opened the sheet. */
function MockOpener() {
  const [isOpen, setOpen] = useState(true);
  return (
    <View>
      {!!mockPicker && (
        <ModalSelectTherapists
          modalIsVisible={isOpen}
          setModalIsVisible={setOpen}
          callBackSelectTherapist={mockChosen}
          {...mockPicker}
        />
      )}
    </View>
  );
}

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ChoosePerson: () => <MockOpener />,
    TherapistCardScreen: jest.requireActual('./card/TherapistCardScreen').TherapistCardScreen,
  }),
);

const DETAIL = 'therapist_card_detail.json';
const FAVOURITE = 'therapists/add_therapist_favorite';
const ishida = { therapistId: 4101, shopNo: '1301', shopId: 41 };

const isAt = (place: string) => waitFor(() => expect(front().place).toBe(place));
const isGone = (text: string) => waitFor(() => expect(screen.queryByText(text)).toBeNull());
const favourites = async () => (await backend.requests(FAVOURITE)).map(({ body }) => body);
const heart = () => screen.getAllByLabelText(/^お気に入り/);

beforeEach(() => {
  mockPicker = undefined;
  mockChosen.mockReset();
  dispatch(clearAllDataAuth());
  dispatch(updateParamsLoadHome({ target_date: '2027-01-07', reservation_start_time: '14:00' }));
});

describe('a therapist’s card', () => {
  const open = async (props: Partial<Parameters<typeof showTherapistCard>[0]> = {}) => {
    await render(<App />);
    await act(async () => showTherapistCard({ ...ishida, ...props }));
  };

  test('leads to the calendar of all shops where the therapist works', async () => {
    await open({ bookingSource: 'tp_match' });
    await screen.findByText('石田');
    expect(screen.queryByLabelText(/^お気に入り/)).toBeNull();
    await press('カレンダー予約');
    await isGone('石田');
    await isAt('TopScreen › WeekCalendarTopScreen');
    expect(front().params).toMatchObject({
      paramReservation: { shop_id: 41, therapist_id: 4101, target_date: '2027-01-07' },
      tpDefault: { therapist_name: '石田', nomination_fee: 300 },
      dataDetail: { mst_shop_id: 41, therapist_id: 4101 },
      flagShowListShop: true,
      showChoosePerson: '0',
      eventTrackingType: 'complete_res_from_tp_card_calendar',
      eventTrackingParam: { tpcard_open_from: 'tp_match' },
    });
  });

  test('leaves the booking to its opener, after it has closed', async () => {
    const openCalendar = jest.fn();
    await open({ openCalendar });
    await screen.findByText('石田');
    await press('カレンダー予約');
    expect(openCalendar).toHaveBeenCalledTimes(1);
    await isGone('石田');
    expect(front().place).toBe('TopScreen › ReserveTab');
  });

  test('opens a day on which the therapist works', async () => {
    await backend.next('therapists/get_therapist_calendar_entry', {
      body: {
        data: [
          { date: '2027-01-08', is_entry: false },
          { date: '2027-01-09', is_entry: true },
        ],
      },
    });
    await open();
    await pressOn(await screen.findByLabelText('1/9 入店予定あり'));
    await isAt('CalendarScreenV2');
    expect(front().params).toMatchObject({
      dataShop: { id: 41, shop_id: '1301' },
      tpDefault: { therapist_id: 4101, therapist_type: 'PERSONAL', therapist_name: '石田' },
      searchCondition: { target_date: '2027-01-09' },
    });
  });

  test('tells who it is also when their days can’t be read, which can be tried again', async () => {
    await backend.next('therapists/get_therapist_calendar_entry', { status: 500 });
    await open();
    await screen.findByText('石田');
    await press('もう一度読み込む');
    expect((await screen.findAllByLabelText(/入店予定あり$/)).length).toBeGreaterThan(0);
    expect(screen.queryByText('読み込めませんでした')).toBeNull();
  });

  test('closes when it can’t be loaded, and leaves the screen below', async () => {
    await backend.next(DETAIL, { status: 500 });
    await render(<App />);
    await act(async () => NavigationHelper.navigate('BookingToday'));
    await act(async () => showTherapistCard(ishida));
    await isGone('施術実績');
    expect(front().place).toBe('BookingToday');
  });

  test('as a screen it goes back when it can’t be loaded', async () => {
    await backend.next(DETAIL, { status: 500 });
    await render(<App />);
    await act(async () =>
      NavigationHelper.navigate('TherapistCardScreen', {
        dataTpCard: { therapist_id: 4101, shop_no: '1301', shop_id: 41 },
      }),
    );
    await isAt('ChatListScreen');
  });

  test('changes the favourites everywhere at once, and back when it is refused', async () => {
    await signIn();
    dispatch(dataTPHistory([{ therapist_id: 4101, mst_shop_id: 41, is_favorite: 1 }]));
    const isListed = () => getState().stack.dataTPHistory[0]?.is_favorite;
    await open();
    await screen.findByText('石田');
    const release = await backend.hold(FAVOURITE, {
      status: 400,
      body: { ErrorDetail: '登録できません' },
    });
    await pressOn(heart()[0]);
    expect(isListed()).toBe(0);
    expect(heart()[0]).not.toBeSelected();
    await act(release);
    await screen.findByText('登録できません');
    expect(isListed()).toBe(1);
    expect(await favourites()).toEqual([[{ status: 0, therapist_id: 4101, mst_shop_id: 41 }]]);
  });

  test('stores no favourite for a customer who has signed out meanwhile', async () => {
    await signIn();
    await open();
    await screen.findByText('石田');
    const release = await backend.hold(FAVOURITE, { body: {} });
    await pressOn(heart()[0]);
    await waitFor(async () => expect(await favourites()).toHaveLength(1));
    await act(async () => void dispatch(clearAllDataAuth()));
    await act(release);
    await idle();
    expect(getState().stack.dataTPHistory).toEqual([]);
  });
});

describe('the choice among therapists', () => {
  const person = (therapist_id: number, therapist_name: string, gender: 1 | 2) => ({
    therapist_id,
    therapist_type: 'PERSONAL' as const,
    therapist_name,
    therapist_gender: gender,
    gender,
    nomination_fee: 300,
    card_public_info_flag: 1,
    number_of_favorite: '2',
  });
  const list: NominationChoice[] = [
    { therapist_id: null, therapist_type: 'NONE', therapist_name: '指名しない' },
    {
      therapist_id: null,
      therapist_type: 'MALE',
      therapist_name: '男性',
      nomination_fee: 100,
    },
    person(4101, '石田', 1),
    person(4102, '上野', 2),
    // Without a name it isn't offered.
    { ...person(4103, '', 2) },
  ];
  const open = async (more: Partial<SelectTherapistsProps> = {}) => {
    mockPicker = { listTherapist: list, shopId: 41, shopDetail: { shop_no: '1301' }, ...more };
    await render(<App />);
    await act(async () => NavigationHelper.navigate('ChoosePerson'));
  };

  test('hands back the choice with all men and women of the list', async () => {
    const searchConditions = { targetDate: '2027-01-07' };
    await open({ searchConditions });
    await press('上野');
    await press('男性\u3000指定料: 100 円');
    await press('検索');
    expect(mockChosen).toHaveBeenCalledWith(
      [list[3], list[1]],
      [4101],
      [4102, 4103],
      searchConditions,
    );
    await press('指名しない');
    await press('検索');
    expect(mockChosen.mock.lastCall?.[0]).toEqual([{ therapist_id: null, therapist_type: 'NONE' }]);
    await press('戻る');
    await isGone('石田');
    expect(mockChosen).toHaveBeenCalledTimes(2);
  });

  test('hides all prices of a shop that doesn’t show them', async () => {
    await open({ shopDetail: { shop_no: '1301', setting_price_display: 1 } });
    await screen.findByText('男性\u3000指定料: **** 円');
    expect(screen.getAllByText('**** 円')).toHaveLength(2);
    expect(screen.queryByText(/300/)).toBeNull();
  });

  test('counts a new favourite and shows a refusal inside the sheet', async () => {
    await signIn();
    await open();
    await backend.next(FAVOURITE, { status: 400, body: { ErrorDetail: '登録できません' } });
    await pressOn(heart()[0]);
    await screen.findByText('登録できません');
    await press('OK');
    await isGone('登録できません');
    await idle();
    await pressOn(heart()[0]);
    await screen.findByText('お気に入り 3');
    expect(await favourites()).toHaveLength(2);
  });

  test('makes way for a calendar that a card has opened', async () => {
    await open();
    await pressOn(await screen.findByLabelText('石田さんのカードを見る'));
    await screen.findByText('施術実績');
    await idle();
    await press('カレンダー予約');
    await isAt('WeekCalendarTopScreen');
    await isGone('上野');
  });
});
