import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { dispatch } from '@/data/access';
import { confirmBooking } from '@/data/api/booking';
import { getReservationDetail } from '@/data/api/reservations';
import { getDataReservationDetail, setBookingConfig } from '@/data/store/actions/stack';
import { showAlert } from '@/data/util/popups';
import { sleep } from '@/data/util/timing';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { chosenTime } from '@/testing/booking';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { ExtensionOffer } from '@/types/reservation';
import { offerLazyParts } from '@/ui/lazyPart';

import { readReservation } from '../detail/reservation.rules';
import { extendedReservation } from './extension.rules';

jest.mock('@/platform/map', () => jest.requireActual('@/testing/map'));
jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    CompleteBooking: jest.requireActual('../detail/CompleteBooking').CompleteBooking,
  }),
);

const UPDATE = 'reservations/reservation_update';
const TAKEN = 'treatment_menu/tm_update_booking_extend';
const OFFER = 'treatment_menu/tm_get_booking_extend';
const LATER = '開始時間を変えずに延長';

const isShown = (text: string | RegExp) => screen.findByText(text);
const updates = async () => (await backend.requests(UPDATE)).map(({ body }) => body as any);

const book = async (params: object = {}, products?: Record<string, string>) => {
  await signIn();
  dispatch(setBookingConfig({ is_show_popup_extend: 1 }));
  const { dataApiConfirmBooking: body } = chosenTime(2);
  const reservations = body.reservations.map((person) => ({
    ...person,
    product_ids: products ?? person.product_ids,
  }));
  const answer = await confirmBooking({ ...body, reservations });
  const { id } = answer!.data.reservations![0];
  dispatch(getDataReservationDetail({}));
  await openScreen('CompleteBooking', {
    reservationsID: { id },
    from: 'create_booking',
    ...params,
  });
  return id;
};

test('an offer that comes late does not lie over the question whether to cancel', async () => {
  const release = await backend.hold(OFFER);
  await book();
  await press(/キャンセルする/);
  await isShown('はい');
  await act(release);
  expect(screen.queryByText(LATER)).toBeNull();
});

test('an offer waits for the answer to what was asked before it', async () => {
  await book();
  await isShown(LATER);
  await act(async () => showAlert({ title: '来店受付', message: '本文' }));
  expect(screen.queryByText(LATER)).toBeNull();
  await press('OK');
  await isShown(LATER);
});

test('half an hour more goes to the body, is sent once, and shows on the page', async () => {
  const id = await book({}, { 23101: '23101045', 23102: '23102015' });
  await isShown('現在のご予約: 1/7  15:00~16:00');
  await press(LATER);
  await isShown('2027/01/07 15:00~16:30');
  expect(await updates()).toEqual([]);
  await pressTwice('はい');
  await isShown(/施術分数が延長されました/);
  await press('OK');
  await idle();
  expect((await screen.findAllByText('90 分'))[0]).toBeTruthy();
  expect(await updates()).toMatchObject([
    {
      treatment_minutes: 90,
      reservation_start_time: '15:00',
      extend_suggest_popup: true,
      extend_premium_mattress: false,
      reservations: Array(2).fill({
        product_ids: { 23101075: '23101075', 23102015: '23102015' },
      }),
    },
  ]);
  await waitFor(async () =>
    expect((await backend.requests(TAKEN)).map(({ body }) => body)).toEqual([
      { reservation_id: id },
    ]),
  );
});

test.each([
  ['with its reason', { ErrorDetail: '満席です。' }, '満席です。'],
  ['without one', {}, /他のお客様 からのご予約が入ったため/],
])('a refusal %s is told, and the booking stays as it was', async (_, body, text) => {
  const id = await book();
  await press(LATER);
  await backend.next(UPDATE, { status: 400, body });
  await press('はい');
  await isShown(text);
  const detail = (await getReservationDetail(id))!.data;
  expect(detail.reservations?.[0].reservation_products?.[0].treatment_minutes).toBe(60);
  expect(await backend.requests(TAKEN)).toEqual([]);
});

test.each([
  ['the mattress, where it may be offered', '1', 'オプションを追加する'],
  ['nothing otherwise', '0', undefined],
])('when the time is full: %s', async (_, showExtendPremium, button) => {
  const data_premium_mattress = {
    is_applicable_premium_mattresses: true,
    extend_start_time_before: '15:00',
    extend_end_time_before: '16:00',
  };
  await backend.next(OFFER, { body: { data: null, data_premium_mattress } });
  const id = await book({ showExtendPremium });
  await waitFor(async () => expect(await backend.requests(OFFER)).toHaveLength(1));
  await idle();
  if (!button) {
    expect(screen.queryByText('追加しない')).toBeNull();
    return;
  }
  await press(button);
  await press('はい');
  await isShown('オプション（プレミアムマットレス）が追加されました。');
  // What the offer leaves out stays as it is booked.
  expect(await updates()).toMatchObject([
    {
      reservation_start_time: '15:00',
      treatment_minutes: 60,
      extend_premium_mattress: true,
      reservations: Array(2).fill({
        if_use_premium_mattress: 1,
        product_ids: { 23101060: '23101060' },
      }),
    },
  ]);
  const { data } = (await getReservationDetail(id))!;
  expect(data.reservations?.[1].if_use_premium_mattress).toBe('true');
});

test('a treatment that begins earlier at night stays on its business day', () => {
  const reservation = readReservation({
    reservations: [{ treatment_start_datetime: '2027-01-06 25:30:00', reservation_products: [] }],
  })!;
  const offer: ExtensionOffer = {
    extend_start_time_before: '25:00',
    extend_end_time_before: '26:30',
    treatment_minutes: 90,
  };
  expect(extendedReservation(reservation, offer, '1')).toMatchObject({
    target_date: '2027-01-06',
    reservation_start_time: '25:00',
  });
});

test('a questionnaire waits until the offer is declined, and comes once', async () => {
  const popup = { id: 9, type: '5', state_name_id: '26', btclose_status: 1, display_type: 1 };
  const others = [{ Popup: { ...popup, type: 3 } }, { Popup: { ...popup, state_name_id: 18 } }];
  await backend.next('popups/get_all_old_popup', { body: [...others, { Popup: popup }], times: 9 });
  offerLazyParts(async () => jest.requireActual('@/features/campaign/popups/PopupSurveyComponent'));
  await book();
  await press(LATER);
  // The phone's back key leads to the offer, then out of it.
  await fireEvent(await isShown('はい'), 'requestClose');
  await isShown(LATER);
  expect(screen.queryByLabelText('アンケートに答える')).toBeNull();
  await fireEvent(screen.getByText(LATER), 'requestClose');
  const picture = await screen.findByLabelText('アンケートに答える');
  // Nobody reads faster.
  await act(() => sleep(350));
  await pressOn(picture);
  await waitFor(() => expect(front().place).toBe('SurveyScreenV2'));
  expect(front().params).toEqual({ survey_category_id: undefined, popup_id: 9 });
  await waitFor(async () =>
    expect(await backend.requests('popups/update_status_display')).toHaveLength(1),
  );
});
