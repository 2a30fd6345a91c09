/** Length of the course to which the calendars' banner invites. */
export const PROMOTED_MINUTES = 75;

export const ChoosePerson = {
  ONE_PERSON: 1,
  TWO_PERSON: 2,
  THREE_PERSON: 3,
  THERAPIST_TYPE_NONE: 'NONE',
  THERAPIST_TYPE_MALE: 'MALE',
  THERAPIST_TYPE_FEMALE: 'FEMALE',
  THERAPIST_TYPE_PERSONAL: 'PERSONAL',
  NOMINATION_TYPE_NONE: 'NONE',
  THERAPIST_NAME_NONE: '指名しない',
  THERAPIST_NAME_MALE: '男性',
  THERAPIST_NAME_FEMALE: '女性',
  THERAPIST_NOMINATION_YES: 'あり',
  THERAPIST_NOMINATION_NO: 'なし',
  EMPTY_STR: '',
  JP_TODAY: '今日',
  JP_TOMORROW: '明日',
  EN_DAY_MO: 'Mo',
  EN_DAY_TU: 'Tu',
  EN_DAY_WE: 'We',
  EN_DAY_TH: 'Th',
  EN_DAY_FR: 'Fr',
  EN_DAY_SA: 'Sa',
  EN_DAY_SU: 'Su',
  JP_DAY_MO: '月',
  JP_DAY_TU: '火',
  JP_DAY_WE: '水',
  JP_DAY_TH: '木',
  JP_DAY_FR: '金',
  JP_DAY_SA: '土',
  JP_DAY_SU: '日',
} as const;

export type NominationType = 'NONE' | 'MALE' | 'FEMALE' | 'PERSONAL';

export const GENDER_TYPE = { DEFAULT: 0, MALE: 1, FEMALE: 2 } as const;

/** The home screen's search when it does not follow the last reservation. */
export const DataHistoy = {
  TREATMENT_DEFAULT: 60,
  NUMPBER_PERSON_DEFAULT: 1,
  TIME_DEAULT: 1,
  TARGET_DATE_DEFAULT: 2,
} as const;

/** Minutes around a reservation's start in which a customer may check in. */
export const TIME_RESERVATION_CHECK_IN = {
  DEFAULT_BEFORE_MINUTES: 15,
  DEFAULT_AFTER_MINUTES: 10,
} as const;

/** How a shop is booked: in the app, or on a web page of its own. */
export const UrlType = { ONLINE: 1, OFFLINE: 2 } as const;

/** Category of the body courses. A course's id is its category and its minutes in three digits. */
export const BODY_COURSE = '23101';
export const BODY_60_MINUTES = '23101060';

export const MENU_UI_VERSION = { MENU_SHOP: '1', CHOOSE_MENU: '2' } as const;

export const PACKAGE_SERVICE_TYPE = {
  BODY_ID: 'BODY_ID',
  FOOT_ID: 'FOOT_ID',
  HEAD_ID: 'HEAD_ID',
  HAND_ID: 'HAND_ID',
  NECK_ID: 'NECK_ID',
  CALF_ID: 'CALF_ID',
} as const;

export const MENU_CONTENT = {
  body: 'BODY',
  foot: 'FOOT',
  hand: 'HAND',
  head: 'HEAD',
  neck: 'NECK',
  calf: 'CALF',
  hashtag: '#',
  oneResvervation: 1,
  twoResvervation: 2,
  threeResvervation: 3,
} as const;

export const CustomerType = {
  CUSTOMER_BOOKING: 'CUSTOMER_BOOKING',
  CUSTOMER_NOT_BOOKING: 'CUSTOMER_NOT_BOOKING',
} as const;

export const STRENGTH_OF_PRESSURE_TYPE = { SOFTEST: 'SOFTEST', HARDEST: 'HARDEST' } as const;

/** One choice for the whole booking, or one for each person. */
export const VERIFY_THERAPIST_TYPE = { ONE_THERAPIST: 'ONE', MANY_THERAPISTS: 'MANY' } as const;

export const VERIFY_AUTHENTICATION_TYPE = { EMAIL_TYPE: 'email', SMS_TYPE: 'SMS' } as const;

/** What the backend holds for a customer who has not told these yet. */
export const DEFAULT_USER = {
  PHONE_NUMBER: '00000000000',
  DATE_OF_BIRTH: '1920-01-01',
} as const;

export const OPTION_COUPON = {
  OPTION_BOOKING: 'OPTION_BOOKING',
  OPTION_MODIFY: 'OPTION_MODIFY',
  OPTION_SCO: 'OPTION_SCO',
} as const;
