import { realBirth, realPhone } from '@/data/util/customer';
import { GENDER_TYPE } from '@/resources/constants/booking';
import { t } from '@/resources/translator';

import type { NewMember } from '../registry/registry.rules';

type Entries = Pick<NewMember, 'customer' | 'posCustomer'>;

function birthMonth(date: string): string {
  if (!realBirth(date)) return '';
  const [year, month] = date.split('-');
  return `${year}-${month.padStart(2, '0')}`;
}

function genderLabel(gender: number | null): string {
  if (gender === null) return t('reviewPageScreen.not_defined_gender');
  return t(gender === GENDER_TYPE.MALE ? 'UserRegister.male' : 'UserRegister.feMale');
}

/** What was typed in the form, as pairs of label and value. */
export function enteredRows({ customer, posCustomer }: Entries): [label: string, value: string][] {
  const { zip_code1, zip_code2, phone_no } = posCustomer;
  return [
    [
      t('UserRegister.nameKatana'),
      `${posCustomer.last_name_furigana} ${posCustomer.first_name_furigana}`,
    ],
    [t('UserRegister.gender'), genderLabel(posCustomer.gender)],
    [t('UserRegister.birthday'), birthMonth(posCustomer.birth_date)],
    [t('UserRegister.phoneNo'), realPhone(phone_no) || ' '],
    [
      t('UserRegister.zipCode'),
      zip_code1 && zip_code2 ? `${zip_code1}-${zip_code2}` : t('UserRegister.kxd'),
    ],
    [t('UserRegister.email'), customer.email],
    [
      t('UserRegister.mailflg'),
      t(customer.mailflg === 1 ? 'UserRegister.mailflg1' : 'UserRegister.mailflg2'),
    ],
  ];
}
