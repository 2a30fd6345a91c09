import { Constant } from '@/resources/constants';

import { cellsOf, eventsOf, newsOf, withoutNomination } from './shopCard.rules';

const { AVAILABLE, PAST, SUGGEST_SHOP } = Constant.ListType;
const NEAR = 'g3_click_reserve_t_n';
const AGAIN = 'g3_click_reserve_t_h';

test.each([
  [
    NEAR,
    AVAILABLE,
    false,
    ['top_time_shop_near', 'top_time_shop_near_complete', 'calendar_nearest_complete'],
  ],
  [
    NEAR,
    SUGGEST_SHOP,
    true,
    [
      'top_time_shop_near_cart',
      'top_time_shop_near_cart_complete',
      'calendar_nearest_cart_complete',
    ],
  ],
  [
    AGAIN,
    PAST,
    false,
    ['top_time_shop_book_again', 'top_time_shop_book_again_complete', 'calendar_history_complete'],
  ],
  ['other', PAST, true, [undefined, undefined, 'calendar_history_cart_complete']],
])('%s in list %s, modal %s', (event, type, withModal, expected) => {
  const { cell, timeComplete, calendarComplete } = eventsOf(event, type, withModal);
  expect([cell, timeComplete, calendarComplete]).toEqual(expected);
});

test('six cells or none', () => {
  expect(cellsOf(['10:00'])).toEqual(['10:00', ...Array(5).fill(undefined)]);
  expect(cellsOf(['1', '2', '3', '4', '5', '6', '7', '8'])).toHaveLength(6);
  expect(cellsOf([])).toEqual([]);
  expect(cellsOf(undefined)).toEqual([]);
});

test('news need a status in words; the link only counts while it is enabled', () => {
  const shop = { store_information_content: '改装中', store_information_link: 'https://a.example' };
  expect(newsOf({ ...shop, store_information_status: '3', store_information_enable: 1 })).toEqual({
    label: '休業中',
    text: '改装中',
    link: 'https://a.example',
  });
  expect(newsOf({ ...shop, store_information_status: '1' })?.link).toBeUndefined();
  expect(newsOf({ ...shop, store_information_status: '0' })).toBeUndefined();
  expect(newsOf({ ...shop, store_information_status: 1 })).toBeUndefined();
});

test('nobody is nominated, whatever the record has', () => {
  const record = {
    reservableTimeItem: { time: '10:00', therapist_id: 5, nomination_type: 'PERSONAL' as const },
    searchConditonObj: {
      targetDate: { targetDateEN: '2027-01-06' },
      coursesMinutes: { treatment_minutes: 60 },
      numberOfCustomers: 1,
      listTherapist: [{ therapist_id: 5, therapist_type: 'PERSONAL' as const }],
    },
  };
  const { listTherapist: _, ...search } = record.searchConditonObj;
  expect(withoutNomination(record)).toMatchObject({
    reservableTimeItem: { time: '10:00', therapist_id: '', nomination_type: 'NONE' },
    searchConditonObj: { listTherapist: [{ therapist_id: '', therapist_type: 'NONE' }] },
  });
  expect(withoutNomination({ searchConditonObj: search as never }).searchConditonObj).toMatchObject(
    {
      listTherapist: [],
    },
  );
});
