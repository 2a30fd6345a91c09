import dayjs from 'dayjs';

import { stripTags } from '@/data/util/codecs';
import { realBirth } from '@/data/util/customer';
import type { UserInfo } from '@/types/state';
import { NO_MONTH, NO_YEAR } from '@/ui/UiKit';

export interface Details {
  email: string;
  newPassword: string;
  confirmPassword: string;
  postalCode: string;
  /** Can't be changed here; the server may still have something to say about it. */
  birth_date: string;
}

export const postalCodeOf = ({ zip_code1, zip_code2 }: UserInfo): string =>
  zip_code1 || zip_code2 ? `${zip_code1 ?? ''}-${zip_code2 ?? ''}` : '';

/** As typed: "1234" reads "123-4". */
export function shapePostalCode(typed: string): string {
  const text = typed.replace(/\s/g, '').replace(/^-/, '');
  const parted = text.length > 3 && !text.includes('-');
  return (parted ? `${text.slice(0, 3)}-${text.slice(3)}` : text).slice(0, 8);
}

const readDate = (date?: string) => {
  const read = date ? dayjs(date) : undefined;
  return read?.isValid() ? read : undefined;
};

export const birthMonthText = (date?: string) =>
  readDate(realBirth(date))?.format('YYYY/MM') ?? `${NO_YEAR}/${NO_MONTH}`;

/** What of it changes in the account at once: a new address has to be confirmed first. */
export function accountOf({ postalCode, birth_date }: Details) {
  const [zip_code1 = '', zip_code2 = ''] = postalCode.split('-');
  const birth = readDate(birth_date)?.format('YYYY-MM-DD');
  return { ...(birth && { birth_date: birth }), zip_code1, zip_code2 };
}

/** What is sent: the password fields are empty unless a new one was typed. */
export const changeOf = (details: Details) => ({
  update_password: 0,
  password: details.newPassword,
  password_confirm: details.confirmPassword,
  ...accountOf(details),
  email: stripTags(details.email),
  is_new_change_mail: 1,
});
