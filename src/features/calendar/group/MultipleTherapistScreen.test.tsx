import { act, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn } from '@/testing/hands';
import { inOwnTime } from '@/testing/ownTime';
import { front } from '@/testing/screens';
import type { NominationChoice, NominationList } from '@/types/therapist';

import type { GroupParams } from './useGroupNomination';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    MultipleTherapistScreen: jest.requireActual('./MultipleTherapistScreen')
      .MultipleTherapistScreen,
  }),
);

const CHECK = 'reservations/verify_reservable_therapists';
const LIST = 'reservations/get_reservable_therapists';
const UPDATE = 'reservations/reservation_update';
const GO_ON = '予約内容を確認する';

const therapist = (therapist_id: number, therapist_name: string, therapist_gender: 1 | 2) => ({
  therapist_id,
  therapist_type: 'PERSONAL' as const,
  therapist_name,
  therapist_gender,
  nomination_fee: 300,
  number_of_favorite: '3',
});
const therapists = {
  nomination_list: [
    { therapist_type: 'NONE', therapist_name: '指名しない', nomination_fee: 0 },
    { therapist_type: 'MALE', therapist_name: '男性', nomination_fee: 100 },
    therapist(5, '佐藤', 1),
    therapist(6, '森', 2),
    { therapist_type: 'PERSONAL', therapist_id: 7 },
  ] as NominationChoice[],
  male_therapist_count: 1,
} satisfies NominationList;

const booking = {
  query: 'shop_id=43&target_date=2027-01-08',
  dataApiConfirmBooking: {
    shop_id: 43,
    shop_no: '1303',
    target_date: '2027-01-08',
    reservation_start_time: '11:00',
    max_pax: 2,
    reservations: [{ members_card_no: '1' }, { members_card_no: '2' }],
  },
  searchCondition: { reservableTimeItem: { product_ids: '23101060', treatment_minutes: 60 } },
};

const open = async (params: Partial<GroupParams> = {}) => {
  await render(<App />);
  await act(async () =>
    NavigationHelper.navigate('MultipleTherapistScreen', {
      data: booking,
      data_therapist: therapists,
      ...params,
    }),
  );
};
const row = (name: string) => screen.getByRole('button', { name: new RegExp(`^${name}`) });
const choose = (name: string) => pressOn(row(name));
const goOnButton = () => screen.getByRole('button', { name: GO_ON });

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  await signIn();
});

test('each person chooses in turn, within what is left, and the booking goes on with it', async () => {
  await open();
  expect(screen.getByText('2027/1/08 11:00')).toBeOnTheScreen();
  expect(goOnButton()).toBeDisabled();
  await choose('男性');
  expect(screen.getByText('1人目 : 男性 (+100円)')).toBeOnTheScreen();
  expect(row('男性')).toBeDisabled();
  expect(row('佐藤')).toBeDisabled();
  await choose('森');
  await press('1人目');
  expect(row('男性')).toBeEnabled();
  expect(row('森')).toBeDisabled();

  await backend.next(CHECK, { body: {} });
  await press(GO_ON);
  await waitFor(() => expect(front().place).toBe('ConfirmBooking'));
  expect(front().params).toMatchObject({
    fromMultiTP: true,
    dataApiConfirmBooking: {
      reservations: [
        { members_card_no: '1', nomination_type: 'MALE', nomination_fee: 100 },
        { members_card_no: '2', nomination_type: 'PERSONAL', therapist_id: 6 },
      ],
    },
  });
  const [{ query }] = await backend.requests(CHECK);
  expect(query).toMatchObject({ 'therapist_ids[]': ['MALE', '6'] });
});

test('therapists booked by somebody else meanwhile are named, and the list is read again', async () => {
  await open();
  await choose('佐藤');
  await choose('指名しない');
  const taken = [{ therapist_id: '5', therapist_name: '佐藤', nomination_fee: 300 }];
  await backend.next(CHECK, { status: 400, body: { ErrorDetail: { therapists: taken } } });
  await press(GO_ON);
  expect(await screen.findByText('1人目: 佐藤(+300円)')).toBeOnTheScreen();

  const nomination_list = therapists.nomination_list.filter((one) => one.therapist_id !== 5);
  await backend.next(LIST, { body: { nomination_list } });
  await press('OK');
  await waitFor(() => expect(screen.queryByText('佐藤')).toBeNull());
  expect(goOnButton()).toBeDisabled();
  expect(row('男性')).toBeEnabled();
});

test('a lost connection is no conflict', async () => {
  await open();
  await choose('佐藤');
  await choose('森');
  await backend.next(CHECK, { fail: 'cut' });
  await press(GO_ON);
  expect(await screen.findByText(/確認できませんでした/)).toBeOnTheScreen();
  expect(screen.getByText('1人目 : 佐藤 (+300円)')).toBeOnTheScreen();
});

test('the therapist of the home card is chosen for the first person', async () => {
  // The home doesn't know whether it is a man or a woman.
  const { therapist_gender: _, ...record } = therapist(5, '佐藤', 1);
  await open({ fromTopScreen: 'fromTopScreen', tpSelected: [record] });
  expect(await screen.findByText('1人目 : 佐藤 (+300円)')).toBeOnTheScreen();
  expect(screen.getByRole('tab', { name: '2人目', selected: true })).toBeOnTheScreen();
  expect(row('男性')).toBeDisabled();
  expect(screen.getByText('次へ')).toBeOnTheScreen();
});

test('whoever is quicker than the choice from the home keeps their own', async () => {
  await inOwnTime(async (pass) => {
    await open({ fromTopScreen: 'fromTopScreen', tpSelected: [therapist(5, '佐藤', 1)] });
    await choose('森');
    await pass(600);
  });
  expect(screen.getByText('1人目 : 森 (+300円)')).toBeOnTheScreen();
  expect(screen.queryByText(/: 佐藤/)).toBeNull();
});

test('a favourite counts at once, and a refusal is told', async () => {
  await open();
  const heart = () => pressOn(screen.getAllByLabelText(/^お気に入り/).at(-1)!);
  const release = await backend.hold('therapists/add_therapist_favorite', { body: {} });
  await heart();
  expect(await screen.findByText('お気に入り 4')).toBeOnTheScreen();
  await waitFor(async () =>
    expect(await backend.requests('therapists/add_therapist_favorite')).toMatchObject([
      { body: [{ therapist_id: 6, mst_shop_id: 43, status: 1 }] },
    ]),
  );
  await act(release);
  await backend.next('therapists/add_therapist_favorite', {
    status: 400,
    body: { ErrorDetail: '登録できません' },
  });
  await heart();
  expect(await screen.findByText('登録できません')).toBeOnTheScreen();
  expect(screen.getByText('お気に入り 4')).toBeOnTheScreen();
});

describe('a reservation', () => {
  const change = async (answer: object) => {
    const person = {
      reservation_id: 900,
      product_ids: '' as const,
      therapist_type_modify: 'NONE' as const,
      reward_items: [{ name: '500円引き' }],
    };
    await open({
      from: 'modify',
      reservationsID: { id: 900 },
      data: { shop_id: 43, max_pax: 1, reservations: [person] } as GroupParams['data'],
    });
    await backend.next(CHECK, { body: {} });
    await backend.next(UPDATE, answer);
    await press(GO_ON);
  };
  const done = () =>
    expect(front()).toMatchObject({
      place: 'CompleteBooking',
      params: { reservationsID: { id: 900 } },
    });

  test('is changed and shown', async () => {
    await change({ body: { data: [{ reservation_id: 900 }] } });
    await waitFor(done);
    expect((await backend.requests(CHECK))[0].query).toMatchObject({ reservation_id: '900' });
  });

  test('is shown after the notice of released coupons, also when that is closed', async () => {
    await change({ body: { data: [{ reservation_id: 900, reward_error: true }] } });
    await screen.findByText('500円引き');
    expect(front().place).toBe('MultipleTherapistScreen');
    await pressOn(await screen.findByLabelText('閉じる'));
    await waitFor(done);
  });

  test('stays as it is after a refusal', async () => {
    await change({ status: 400, body: { ErrorDetail: { therapist_id: ['満席です'] } } });
    expect(await screen.findByText('満席です')).toBeOnTheScreen();
    expect(front().place).toBe('MultipleTherapistScreen');
  });
});
