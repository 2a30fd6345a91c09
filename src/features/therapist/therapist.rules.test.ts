import '@/data/store/store';
import { dispatch } from '@/data/access';
import { therapistCalendar } from '@/data/booking/weekCalendar';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { formatTime } from '@/data/util/businessTime';
import { countNumberFavorite, withFavourite } from '@/data/util/favouriteTherapists';
import type { NominationChoice } from '@/types/therapist';

import { dayKind, isLongComment, treatmentBand } from './card/card.rules';
import { preselect } from './picker/picker.rules';
import { thumbOf } from './thumb';

it.each([
  [undefined, '~4,999件'],
  [4999, '~4,999件'],
  ['5000', '5,000件~'],
  [49999, '45,000件~'],
  [50000, '50,000件以上'],
])('%s treatments are %s', (total, band) => {
  expect(treatmentBand(total)).toBe(band);
});

it('colours a holiday as such, whatever the weekday', () => {
  expect(dayKind('2027-01-09', ['2027-01-09'])).toBe('holiday');
  expect(dayKind('2027-01-09')).toBe('saturday');
  expect(isLongComment('あ'.repeat(30))).toBe(false);
});

it.each([
  [1, '3', 4],
  [0, '0', 0],
  [0, undefined, 0],
  [1, undefined, 1],
] as const)('a change to %s makes %s fans %s', (status, before, after) => {
  expect(countNumberFavorite(status, before)).toBe(after);
});

describe('a favourite in a list', () => {
  const at = (mst_shop_id: number | undefined, is_favorite = 0) => ({
    therapist_id: '7',
    mst_shop_id,
    is_favorite,
    number_of_favorite: '2',
  });
  const add = { status: 1, therapist_id: 7, mst_shop_id: 42 } as const;

  it('is the therapist at that shop', () => {
    const list = [at(41), at(42), at(42)];
    expect(withFavourite(list, add).map((entry) => entry.is_favorite)).toEqual([0, 1, 0]);
    expect(list[1].is_favorite).toBe(0);
    // Entries that don't name their shop belong to that of the list.
    const unnamed = [at(undefined), at(undefined)];
    expect(withFavourite(unnamed, add, 42).map((entry) => entry.is_favorite)).toEqual([1, 0]);
    expect(withFavourite(unnamed, add, 41)).toBe(unnamed);
  });

  it('is counted once, however often the heart is pressed', () => {
    const [once] = withFavourite([at(42)], add);
    expect(once.number_of_favorite).toBe(3);
    expect(withFavourite([once], add)[0].number_of_favorite).toBe(3);
  });
});

describe('the choice for a new list of therapists', () => {
  const person = (therapist_id: number | string): NominationChoice => ({
    therapist_type: 'PERSONAL',
    therapist_id,
  });
  const male: NominationChoice = { therapist_type: 'MALE', therapist_id: null };
  const [a, b, gone] = [person(1), person(2), person(9)];
  const given = { listTherapist: [male, a, b], therapistHistory: [] };

  it.each([
    ['the former one, as far as it is there', [], { therapistHistory: [b, gone, male] }, [b, male]],
    ['nobody, not the preferred', [a], { therapistHistory: [gone], dataTPDefault: b }, []],
    ['the preferred therapist', [], { dataTPDefault: person('2') }, [b]],
    ['what is still there', [gone, a], { dataTPDefault: gone }, [a]],
    ['the same while there is no list', [gone], { listTherapist: [] }, [gone]],
  ])('is %s', (_, before, more, after) => {
    expect(preselect(before, { ...given, ...more })).toEqual(after);
  });
});

it('draws a thumb as long as what is seen of all', () => {
  expect(thumbOf(100, 400, 0)).toEqual({ length: 25, place: 0 });
  expect(thumbOf(100, 400, 300)).toEqual({ length: 25, place: 75 });
  expect(thumbOf(100, 4000, 9999, 20)).toEqual({ length: 20, place: 80 });
  expect(thumbOf(100, 100, 0)).toBeUndefined();
});

it.each([
  ['14:07', '14:05'],
  ['25:38', '25:35'],
  ['14:7', '14:7'],
  [undefined, ''],
])('a start at %s is asked for as %s', (time, start) => {
  expect(formatTime(time)).toBe(start);
});

it('books a therapist from the search of the home, which may have passed', () => {
  dispatch(
    updateParamsLoadHome({
      target_date: '2027-01-07',
      reservation_start_time: '14:07',
      treatment_minutes: 90,
    }),
  );
  const therapist = {
    therapist_id: 7,
    therapist_name: '石田',
    nomination_fee: 300,
    shopId: 41,
    shopNo: '1301',
    businessStartTime: '10:00',
    record: { shop_name: '新宿西口店' },
  };
  expect(therapistCalendar(therapist, { onGrid: true, topAction: 'TOP_CALENDAR' })).toEqual({
    paramReservation: {
      shop_id: 41,
      target_date: '2027-01-07',
      minutes_interval: 5,
      treatment_minutes: 90,
      product_ids: '23101060',
      nomination_type: 'PERSONAL',
      therapist_id: 7,
      number_of_customers: 1,
      reservation_start_time: '14:05',
      business_start_time: '10:00',
      listTherapist: [{ therapist_id: 7, therapist_type: 'PERSONAL' }],
      topAction: 'TOP_CALENDAR',
    },
    tpDefault: {
      therapist_id: 7,
      therapist_type: 'PERSONAL',
      therapist_name: '石田',
      nomination_fee: 300,
    },
    dataDetail: { shop_name: '新宿西口店', therapist_id: 7, mst_shop_id: 41 },
    shop_no: '1301',
  });
  dispatch(updateParamsLoadHome({ target_date: '2027-01-05' }));
  expect(therapistCalendar(therapist).paramReservation).toMatchObject({
    target_date: '2027-01-06',
    reservation_start_time: '10:02',
  });
});
