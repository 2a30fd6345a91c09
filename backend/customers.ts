import { couponKinds } from './data/coupons';
import { addDays } from './time';
import type { Customer } from './world';

export type CustomerKey =
  | 'plain'
  | 'royal'
  | 'withoutPhone'
  | 'newTerms'
  | 'blacklisted'
  | 'notActivated'
  | 'newAddress'
  | 'treated'
  | 'quiet'
  | 'brief'
  | 'older'
  | 'newcomer';

type Sketch = {
  key: CustomerKey;
  id: number;
  story: string;
  names: [string, string];
  kana: [string, string];
  email: string;
  record?: Record<string, unknown>;
  rest?: Partial<Customer>;
};

/** They all sign in with "velmora123". */
const PASSWORD = 'velmora123';

/** Of someone who hasn't been to a shop yet. */
const noVisits = {
  number_of_visits: 0,
  treatment_start_datetime: '',
  current_bonus_point: 0,
  current_charge_point: 0,
  current_limited_time_bonus_point: 0,
  expiration_date_of_bonus_point: null,
  expiration_date_of_charge_point: null,
  expiration_date_of_limited_time_bonus_point: null,
  point_expiration_earliest: 0,
  expired: null,
};

const sketches: Sketch[] = [
  {
    key: 'plain',
    id: 90001,
    story: 'plain member with visits, coupons and points',
    names: ['山田', '花子'],
    kana: ['ヤマダ', 'ハナコ'],
    email: 'hanako@example.com',
  },
  {
    key: 'royal',
    id: 90002,
    story: 'royal member',
    names: ['高梨', '誠'],
    kana: ['タカナシ', 'マコト'],
    email: 'makoto@example.com',
    record: {
      gender: 1,
      loyal_member: true,
      member_grade_name: 'ロイヤル会員',
      number_of_visits: 31,
      current_bonus_point: 2480,
      current_charge_point: 12000,
    },
  },
  {
    key: 'withoutPhone',
    id: 90003,
    story: 'member without a phone number and address',
    names: ['小野', '葵'],
    kana: ['オノ', 'アオイ'],
    email: 'aoi@example.com',
    record: {
      phone_no: '00000000000',
      birth_date: '1920-01-01',
      pref_id: null,
      city: '',
      street: '',
      zip_code1: '',
      zip_code2: '',
      ...noVisits,
    },
  },
  {
    key: 'newTerms',
    id: 90004,
    story: 'must accept the new terms before booking',
    names: ['大西', '健太'],
    kana: ['オオニシ', 'ケンタ'],
    email: 'kenta@example.com',
    record: { gender: 1 },
    rest: { termsOpen: true },
  },
  {
    key: 'blacklisted',
    id: 90005,
    story: 'blacklisted',
    names: ['黒田', '進'],
    kana: ['クロダ', 'ススム'],
    email: 'susumu@example.com',
    record: { gender: 1 },
    rest: { state: 'blacklisted' },
  },
  {
    key: 'notActivated',
    id: 70001,
    story: 'registered, not yet activated',
    names: ['新井', '桜'],
    kana: ['アライ', 'サクラ'],
    email: 'sakura@example.com',
    rest: { state: 'not activated' },
  },
  {
    key: 'newAddress',
    id: 90006,
    story: 'has a new e-mail address to verify',
    names: ['森本', '直美'],
    kana: ['モリモト', 'ナオミ'],
    email: 'naomi@example.com',
    rest: { state: 'new address' },
  },
  {
    key: 'treated',
    id: 90007,
    story: 'is at a shop and pays in the app, with a registered card',
    names: ['藤井', '結衣'],
    kana: ['フジイ', 'ユイ'],
    email: 'yui@example.com',
    record: { current_bonus_point: 800, current_limited_time_bonus_point: 200 },
  },
  {
    key: 'quiet',
    id: 90008,
    story: 'two hours with several options and a part that no menu has; comes with a friend soon',
    names: ['長谷川', '静香'],
    kana: ['ハセガワ', 'シズカ'],
    email: 'shizuka@example.com',
  },
  {
    key: 'brief',
    id: 90009,
    story: 'always has 45 minutes',
    names: ['岡田', '翔'],
    kana: ['オカダ', 'ショウ'],
    email: 'sho@example.com',
    record: { gender: 1 },
  },
  {
    key: 'older',
    id: 90010,
    story: 'still has the older screens; always has 90 minutes',
    names: ['松本', 'トシ'],
    kana: ['マツモト', 'トシ'],
    email: 'toshi@example.com',
    rest: { hasOlderScreens: true },
  },
  {
    key: 'newcomer',
    id: 90011,
    story: 'has just registered: no visits, coupons, points or chats',
    names: ['川村', '美波'],
    kana: ['カワムラ', 'ミナミ'],
    email: 'minami@example.com',
    record: { ...noVisits, count_review: 0 },
  },
];

const withCoupons: CustomerKey[] = [
  'plain',
  'royal',
  'withoutPhone',
  'newTerms',
  'treated',
  'quiet',
  'brief',
  'older',
];

/** What it takes to sign them in. */
export const signIns = Object.fromEntries(
  sketches.map(({ key, id, email }) => [key, { id, email, password: PASSWORD }]),
) as Record<CustomerKey, { id: number; email: string; password: string }>;

/** One of them has been used. */
const firstCoupons = (today: string): Customer['coupons'] =>
  Object.fromEntries(
    couponKinds
      .filter((kind) => !kind.byCode)
      .map((kind) => [kind.id, kind.id === 3000107 ? addDays(today, -22) : '']),
  );

export const makeCustomers = (today: string): Customer[] =>
  sketches.map((sketch, index) => ({
    id: sketch.id,
    password: PASSWORD,
    story: sketch.story,
    state: 'active',
    termsOpen: false,
    hasOlderScreens: false,
    settings: [{ setting_id: '32', setting_value: '1' }],
    favouriteShops: index === 0 ? ['1301', '1304'] : [],
    likes: {},
    coupons: withCoupons.includes(sketch.key) ? firstCoupons(today) : {},
    favouriteTherapists: [],
    devices: [],
    ...sketch.rest,
    record: {
      id: sketch.id,
      members_card_no: `278${String(sketch.id * 1234567).slice(0, 10)}`,
      name: sketch.kana.join(''),
      last_name_kanji: sketch.names[0],
      first_name_kanji: sketch.names[1],
      last_name_furigana: sketch.kana[0],
      first_name_furigana: sketch.kana[1],
      email: sketch.email,
      phone_no: `0901234${String(5601 + index)}`,
      birth_date: `19${80 + index}-04-${String(index + 1).padStart(2, '0')}`,
      gender: 2,
      zip_code1: '160',
      zip_code2: '0023',
      pref_id: 13,
      city: '新宿区',
      street: '西新宿1-2-3',
      mailflg: '1',
      push_noti: '1',
      anniversary: '',
      created: '2023-04-01 10:00:00',
      loyal_member: false,
      member_grade_name: 'レギュラー会員',
      valid_from: `${addDays(today, -120)}`,
      valid_until: `${addDays(today, 245)}`,
      minutes_loyal: 1200,
      count_review: 3,
      number_of_visits: 12,
      treatment_start_datetime: `${addDays(today, -9)} 19:00:00`,
      current_bonus_point: 350,
      current_charge_point: 5000,
      current_limited_time_bonus_point: 100,
      expiration_date_of_bonus_point: addDays(today, 180),
      expiration_date_of_charge_point: addDays(today, 150),
      expiration_date_of_limited_time_bonus_point: addDays(today, 14),
      point_expiration_earliest: 100,
      expired: addDays(today, 14),
      ...sketch.record,
    },
  }));

/** Someone who has just registered; the code of the mail makes them active. */
export const newCustomer = (id: number, fields: Record<string, any>): Customer => ({
  id,
  password: String(fields.password),
  story: 'has registered in the app',
  state: 'not activated',
  termsOpen: false,
  hasOlderScreens: false,
  settings: [],
  favouriteShops: [],
  likes: {},
  favouriteTherapists: [],
  coupons: {},
  devices: [],
  record: {
    id,
    members_card_no: String(fields.members_card_no ?? `278${String(id * 1234567).slice(0, 10)}`),
    name: `${fields.last_name_furigana ?? ''}${fields.first_name_furigana ?? ''}`,
    last_name_kanji: fields.last_name_kanji ?? '',
    first_name_kanji: fields.first_name_kanji ?? '',
    email: String(fields.email),
    phone_no: String(fields.phone_no ?? '00000000000'),
    birth_date: String(fields.birth_date ?? '1920-01-01'),
    gender: Number(fields.gender) || 0,
    zip_code1: fields.zip_code1 ?? '',
    zip_code2: fields.zip_code2 ?? '',
    pref_id: null,
    city: '',
    street: '',
    mailflg: String(fields.mailflg ?? '0'),
    push_noti: '1',
    loyal_member: false,
    member_grade_name: 'レギュラー会員',
    minutes_loyal: 1200,
    count_review: 0,
    number_of_visits: 0,
    current_bonus_point: 0,
    current_charge_point: 0,
    current_limited_time_bonus_point: 0,
  },
});
