import { stripTags } from '@/data/util/codecs';
import { DEFAULT_USER } from '@/resources/constants/booking';
import { NO_MONTH, NO_YEAR } from '@/ui/UiKit';

import type { MailMagazine } from '../shared/MailMagazineChoice';
import { plainDigits } from '../shared/numbers';
import type { SurveyAnswerEntry } from './questionnaire.rules';

/** In the order of the page. */
export interface RegistryValues {
  last_name_furigana: string;
  first_name_furigana: string;
  gender: number | null;
  value_year: number | string;
  value_month: number | string;
  phone_no: string;
  zip_code1: string;
  zip_code2: string;
  email: string;
  password: string;
  password_confirm: string;
  answers: SurveyAnswerEntry[];
  mailflg: MailMagazine;
}

const UNTOUCHED_YEAR = 1970;

export const emptyRegistry: RegistryValues = {
  last_name_furigana: '',
  first_name_furigana: '',
  gender: null,
  value_year: UNTOUCHED_YEAR,
  value_month: NO_MONTH,
  phone_no: '',
  zip_code1: '',
  zip_code2: '',
  email: '',
  password: '',
  password_confirm: '',
  answers: [],
  mailflg: 1,
};

/** The wheel starts at 1970: without a month nothing was chosen, which the server has a date for. */
function birthDateOf(year: number | string, month: number | string): string {
  if (String(month) === NO_MONTH) {
    return String(year) === String(UNTOUCHED_YEAR) ? DEFAULT_USER.DATE_OF_BIRTH : '';
  }
  return String(year) === NO_YEAR ? '' : `${year}-${month}-1`;
}

/** What is sent of the form. */
export const newMemberOf = (values: RegistryValues) => ({
  customer: {
    first_name_kanji: '',
    last_name_kanji: '',
    email: stripTags(values.email),
    password: values.password,
    password_confirm: values.password_confirm,
    mailflg: values.mailflg,
  },
  posCustomer: {
    last_name_furigana: stripTags(values.last_name_furigana),
    first_name_furigana: stripTags(values.first_name_furigana),
    gender: values.gender,
    phone_no: plainDigits(values.phone_no) || DEFAULT_USER.PHONE_NUMBER,
    zip_code1: plainDigits(values.zip_code1),
    birth_date: birthDateOf(values.value_year, values.value_month),
    zip_code2: plainDigits(values.zip_code2),
  },
  answers: values.answers,
});

export type NewMember = ReturnType<typeof newMemberOf>;

/** Where the server's refusal has the messages of each field. */
export const registryErrorPlaces = {
  last_name_furigana: 'PosCustomer.last_name_furigana',
  first_name_furigana: 'PosCustomer.first_name_furigana',
  gender: 'PosCustomer.gender',
  value_year: 'PosCustomer.birth_date',
  phone_no: 'PosCustomer.phone_no',
  zip_code1: 'PosCustomer.zip_code',
  email: 'Customer.email',
  password: 'Customer.password',
  password_confirm: 'Customer.password_confirm',
} satisfies Partial<Record<keyof RegistryValues, string>>;
