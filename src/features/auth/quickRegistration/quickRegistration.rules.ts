import { stripTags } from '@/data/util/codecs';
import { GENDER_TYPE } from '@/resources/constants/booking';
import { NO_MONTH } from '@/ui/UiKit';

import { plainDigits } from '../shared/numbers';

export interface GuestValues {
  value_year: number | string;
  value_month: number | string;
  email: string;
  phone_no: string;
}

export const emptyGuest: GuestValues = {
  value_year: 1970,
  value_month: NO_MONTH,
  email: '',
  phone_no: '',
};

const isNumber = (value: number | string) => /^\d+$/.test(String(value));

export const isComplete = ({ value_year, value_month, email, phone_no }: GuestValues) =>
  !!email && !!phone_no && isNumber(value_year) && isNumber(value_month);

/** The server knows everybody by a name, a gender and a day. */
export const guestOf = ({ value_year, value_month, email, phone_no }: GuestValues) => ({
  customer: { last_name_kanji: '', first_name_kanji: '', email: stripTags(email) },
  posCustomer: {
    last_name_furigana: ' ',
    first_name_furigana: 'ゲスト',
    phone_no: plainDigits(phone_no),
    birth_date: `${value_year}-${value_month}-1`,
    gender: String(GENDER_TYPE.MALE),
  },
});
