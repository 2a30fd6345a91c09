import type { Order } from '@/types/reservation';

import { sameNomination } from './bookAgain';
import {
  cardStart,
  plannedMinutes,
  treatedBy,
  treatedFaces,
  wishedNames,
} from './cards/cards.rules';
import { calendarEntryOf, chargesOf } from './details/details.rules';
import { offeredTherapists } from './entries/offer.rules';
import { favouritesToAdd, therapistLines, toggledRate, visitText } from './order.rules';
import { familyNames, isEditable, verdictOf } from './orders/orders.rules';

const line = (id: number | undefined, more: object = {}) => ({
  TherapistNomination: {
    mst_therapist_id: id,
    therapist_name: `山田\u3000${id}`,
    show_web: 1,
    contract_type: '1',
    is_favorite: 0,
    ...more,
  },
});

test('a start is told on the business day, and only when it is whole', () => {
  expect(visitText('2026-03-05 25:30:00')).toBe('3月05日(木) 25:30');
  expect(visitText('2026-03-05 25:30', 'YYYY年M月DD日')).toBe('2026年3月05日(木) 25:30');
  expect(cardStart('2024-05-08 14:30:00')).toBe('05月08日 (水) 14:30~');
  for (const start of [undefined, '', '2026-03-05']) {
    expect([visitText(start), cardStart(start)]).toEqual(['', '']);
  }
});

test('the calendar has a treatment after midnight on the next morning', () => {
  const entry = calendarEntryOf({
    shop_name: '新宿西口店',
    number_of_customers: 2,
    treatment_start_datetime: '2026-03-05 25:30',
  });
  expect(entry?.title).toBe('Reservation at 新宿西口店 for 2名');
  expect(entry?.startDate.toISOString()).toBe('2026-03-05T16:30:00.000Z');
  expect(entry?.endDate.toISOString()).toBe('2026-03-05T18:30:00.000Z');
  expect(calendarEntryOf({})).toBeUndefined();
});

test('hidden prices leave only the fees and coupons', () => {
  const order: Order = {
    total_sub_total: 12345,
    OrderDetails: [
      {
        product_name: 'もみほぐし60分',
        sales_price: 2980,
        ...line(1, { nomination_type: '1', nomination_fee: 300 }),
      },
      { product_name: '足つぼ15分', ...line(1, { nomination_type: 4 }) },
      { product_name: '頭ほぐし', TherapistNomination: null as never },
      { product_name: '肩ほぐし', TherapistNomination: { therapist_name: '石田' } },
    ],
    OrderDetailRewardItem: [
      { receipt_name: '200円引き', unit: '2', reward_item_value: 200 },
      { name: 'ポイント', unit: 1, reward_item_value: 50 },
    ],
  };
  const amounts = (shown: Order) => chargesOf(shown).map(({ amount }) => amount);
  const rest = ['300円', '- 200円', '50pt付与'];
  expect(amounts(order)).toEqual(['12,345円', '2,980円', '0円', '0円', '0円', ...rest]);
  const hidden = ['****円', '****円', '****円', '****円', '****円', ...rest];
  expect(amounts({ ...order, setting_price_display: '1' })).toEqual(hidden);
  expect(amounts({})).toEqual(['0円']);
});

test('the same verdict again takes it back, the other one replaces it', () => {
  const rated = (rate?: string): Order => ({ Review: rate === undefined ? undefined : { rate } });
  expect([undefined, '', '0', '1', '2'].map((rate) => toggledRate(rated(rate), '1'))).toEqual([
    '1',
    '1',
    '1',
    '0',
    '1',
  ]);
  expect(toggledRate(rated('1'), '2')).toBe('2');
  expect(toggledRate({ Review: null as never }, '2')).toBe('2');
});

test('therapists become favourites once each, and never those without an id', () => {
  const order: Order = {
    mst_shop_id: 41,
    OrderDetails: [
      line(1),
      line(1),
      line(2, { is_favorite: 1 }),
      line(3, { contract_type: '5' }),
      line(4, { show_web: '0' }),
      line(undefined),
      {},
    ],
  };
  expect(therapistLines(order)).toHaveLength(5);
  expect(favouritesToAdd(order)).toEqual(
    [1, 3, 4].map((id) => ({ status: 1, therapist_id: id, mst_shop_id: 41 })),
  );
  expect(offeredTherapists(order).map((one) => one.mst_therapist_id)).toEqual([1]);
  expect(favouritesToAdd({ OrderDetails: [] })).toEqual([]);
});

test('cards name whom each person asked for and had', () => {
  expect(wishedNames({ therapists: [], nomination_type: 'PERSONAL', therapist_name: '' })).toEqual([
    '情報なし',
  ]);
  const persons = [
    { nomination_type: 'PERSONAL', therapist_name: ' 石田 ', therapist_image: 'a.png', gender: 1 },
    { nomination_type: 'FEMALE', therapist_name: '上野', therapist_image: 'b.png', gender: 2 },
    { nomination_type: 'NONE' },
  ] as const;
  // Who has no entry counts all the same.
  const therapists = [...persons, null];
  expect(wishedNames({ therapists })).toEqual([' 石田 ', '女性指定', 'なし', '情報なし']);
  expect(plannedMinutes({ reservation_products: null as never })).toBe(0);
  const order = { Therapists: therapists };
  expect(treatedBy(order)).toEqual(['個人指名(石田)', '女性指定(上野)', 'なし()', '()']);
  const faces = treatedFaces(order).map(({ image }) => image);
  expect(faces).toEqual(['a.png', undefined, undefined, undefined]);
});

test('a nomination is taken over for the next time', () => {
  const had = { mst_therapist_id: 7, therapist_name: '石田', nomination_fee: 300, gender: 1 };
  expect(sameNomination({ ...had, nomination_type: 'PERSONAL' })).toEqual({
    therapist_type: 'PERSONAL',
    therapist_id: 7,
    therapist_name: '石田',
    nomination_fee: 300,
    therapist_gender: 1,
  });
  const byType = (type?: string) => sameNomination({ ...had, nomination_type: type as 'MALE' });
  const anybody = { therapist_id: null, nomination_fee: 0 };
  expect(byType('MALE')).toMatchObject({ ...anybody, therapist_name: '男性' });
  for (const type of [undefined, 'OTHER']) {
    expect(byType(type)).toMatchObject({ ...anybody, therapist_type: 'NONE' });
  }
});

test('older reviews have a rank, and can be changed once unless they come from the app', () => {
  const verdicts = [{ rank: 4 }, { rank: '2' }, { rate: '0', rank: 3 }, { rate: '2', rank: 1 }, {}];
  expect(verdicts.map((Review) => verdictOf({ Review }))).toEqual(['2', '1', '1', '2', undefined]);
  const Review = { created: '2026-03-01', modified: '2026-03-01' };
  expect(isEditable({ Review })).toBe(true);
  expect(isEditable({ Review: { ...Review, is_review_app: '1' } })).toBe(false);
  expect(isEditable({ Review: { ...Review, modified: '2026-03-02' } })).toBe(false);
  const OrderDetails = [
    line(1),
    { TherapistNomination: { therapist_name: '佐藤\u3000花子' } },
    { TherapistNomination: {} },
  ];
  expect(familyNames({ OrderDetails })).toBe('山田, 佐藤');
});
