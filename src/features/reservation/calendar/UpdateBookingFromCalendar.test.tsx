import { act, screen, waitFor } from '@testing-library/react-native';

import { confirmBooking } from '@/data/api/booking';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { NominationType } from '@/types/therapist';

import { changeOf } from '../change/change.rules';
import { readReservation } from '../detail/reservation.rules';
import { readDetail } from '../detail/useReservation';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    UpdateBookingCalendar: jest.requireActual('./UpdateBookingFromCalendar')
      .UpdateBookingFromCalendar,
  }),
);

const MENU = 'treatment_menu/get_product_name_of_shop_by_ids';
const CALENDAR = 'reservations/get_data_calendar';
const TIMES = 'treatment_menu/get_all_times_of_shop';
const THERAPISTS = 'reservations/get_reservable_therapists';

const WITH_FOOT = { 23101: '23101045', 23102: '23102015' };

/** Thursday at 15:00, for an hour; companions have a menu of their own. */
async function open(persons = 1, nomination_type: NominationType = 'NONE') {
  await signIn();
  const booking = chosenTime(persons).dataApiConfirmBooking;
  const [first, ...others] = booking.reservations;
  const companions = others.map((other) => ({ ...other, product_ids: WITH_FOOT }));
  const reservations = [{ ...first, nomination_type }, ...companions];
  const answer = await confirmBooking({ ...booking, reservations });
  const reservation = readReservation((await readDetail(answer!.data.reservations![0].id))!)!;
  await openScreen('UpdateBookingCalendar', {
    title: '日時の変更',
    dataModify: changeOf(reservation),
    dataDetail: reservation.shop,
    paramReservation: {
      shop_id: reservation.first.mst_shop_id,
      target_date: reservation.date,
      reservation_start_time: reservation.time,
      treatment_minutes: reservation.minutes,
      number_of_customers: persons,
      therapist_name: '指名しない',
    },
  });
  await screen.findByText('90分');
  await idle();
}

const confirmed = async () => {
  await waitFor(() => expect(front().place).toBe('ConfirmUpdateBooking'));
  return front().params.dataUpdate as any;
};

test('a time of another day goes to the last look, without the nomination that was switched off', async () => {
  await open(1, 'MALE');
  expect((await backend.requests(CALENDAR)).at(-1)?.query.nomination_type).toBe('MALE');
  await press('指名しない');
  await waitFor(async () =>
    expect((await backend.requests(CALENDAR)).at(-1)?.query.nomination_type).toBe('NONE'),
  );
  await idle();
  await backend.next(TIMES, { status: 500 });
  await pressOn(await screen.findByLabelText(/^1月8日 13:00/));
  await press('OK');
  await pressOn(await screen.findByLabelText(/^1月8日 13:00/));
  await pressOn(await screen.findByRole('button', { name: '13:05' }));
  const update = await confirmed();
  expect(update).toMatchObject({
    target_date: '2027-01-08',
    reservation_start_time: '13:05',
    treatment_minutes: 60,
    reservations: [{ nomination_type: 'NONE', nomination_fee: 0, therapist_id: '' }],
  });
  expect(Object.values(update.reservations[0].product_ids)).toEqual(['23101060']);
  expect(update.isModifyTreatment).toBeUndefined();
});

test('another length brings its menu', async () => {
  await open(2);
  await press('90分');
  expect(await confirmed()).toMatchObject({
    target_date: '2027-01-07',
    reservation_start_time: '15:00',
    treatment_minutes: 90,
    isModifyTreatment: true,
    reservations: [
      { menu_name: expect.stringContaining('90分'), product_ids: { 23101090: '23101090' } },
      { product_ids: { 23101075: '23101075', 23102015: '23102015' } },
    ],
  });
  expect((await backend.requests(MENU))[0].query.selected_product_ids).toBe('23101090');
});

test('without the courses of the shop only the booked length goes on', async () => {
  await backend.next('treatment_menu/tm_available_body_courses_minutes', { status: 500 });
  await open();
  await press('90分');
  await press('OK');
  expect(front().place).toBe('UpdateBookingCalendar');
  await press('60分');
  expect((await confirmed()).reservations[0].menu_name).toBeTruthy();
});

test('one customer nominates in the sheet, a group on its own screen', async () => {
  // The press comes before the therapists.
  const woman = { therapist_type: 'FEMALE', therapist_name: '女性', nomination_fee: 0 };
  const release = await backend.hold(THERAPISTS, { body: { nomination_list: [woman] } });
  await open();
  await press('指名あり');
  await act(release);
  await press(/^女性/);
  await press('検索');
  expect(await confirmed()).toMatchObject({ reservations: [{ nomination_type: 'FEMALE' }] });

  await backend.reset();
  await open(2);
  await press('指名あり');
  await waitFor(() => expect(front().place).toBe('MultipleTherapistScreen'));
  expect(front().params).toMatchObject({
    from: 'modify',
    data: { shop_no: '1301', reservations: [{ therapist_type_modify: 'NONE' }, {}] },
  });
});
