import type { Coupon } from '@/types/coupon';

import { benefitOf, coversOf, refusalOf, shownGroups, valueText } from './coupon.rules';

test.each<[Coupon, string | undefined]>([
  [{ unit: 1, value_coupon: '100' }, '100ポイント'],
  [{ unit: '2', value_coupon: '最大 1,000' }, '最大1,000円引き'],
  [{ unit: 3, value_coupon: '2' }, 'ポイント2倍'],
  [{ unit: 2 }, '円引き'],
  [{ unit: 4, value_coupon: '2' }, undefined],
  [{}, undefined],
])('%j brings %s', (coupon, text) => {
  expect(benefitOf(coupon)?.join('')).toBe(text);
});

test('a notice, which has only the parts, names the value too', () => {
  const parts = { unit: '2', value_coupon: '500' };
  expect([{ ...parts, value: '500円OFF' }, parts, {}].map(valueText)).toEqual([
    '500円OFF',
    '500円引き',
    '',
  ]);
});

test.each<[Coupon, string[]]>([
  [{}, []],
  [{ is_apply: 1, is_expired: '0', already_used: false }, []],
  [{ is_apply: null }, []],
  [{ is_apply: '0', apply_text: '4/1より利用可能' }, ['配信予定 4/1より利用可能']],
  [
    { is_apply: 0, already_used: 1, used_date: '2027-01-02' },
    ['配信予定', '使用済み 2027-01-02使用済み'],
  ],
  [
    {
      is_expired: true,
      already_used: true,
      expiration_date: '2027-01-01',
      used_date: '2027-01-02',
    },
    ['期限切れ 2027-01-01期限切れ'],
  ],
  [{ is_expired: true }, ['期限切れ']],
])('%j is covered by %j', (coupon, covers) => {
  const texts = coversOf(coupon).map(({ label, badge }) =>
    [label, badge].filter(Boolean).join(' '),
  );
  expect(texts).toEqual(covers);
});

test('a refusal loses only its first line break', () => {
  const notAdded = 'このQRではクーポンを追加することができません。';
  expect([[{ message: 'A\nB\nC' }], [{}], [], undefined].map(refusalOf)).toEqual([
    'AB\nC',
    notAdded,
    '',
    '',
  ]);
});

test('only groups of a prefecture are shown', () => {
  const groups = [13, '10000', 20000, undefined, 0, '27'].map((pref_id) => ({ pref_id }));
  expect(shownGroups(groups).map(({ pref_id }) => pref_id)).toEqual([13, '27']);
});
