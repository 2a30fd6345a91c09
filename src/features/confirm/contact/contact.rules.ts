import { realBirth, realPhone } from '@/data/util/customer';
import { DEFAULT_USER } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { UserInfo } from '@/types/state';
import { NO_MONTH, NO_YEAR } from '@/ui/UiKit';

export interface Contact {
  phone_no: string;
  birth_date: string;
}

export interface ContactForm {
  phone: string;
  year: number | string;
  month: number | string;
}

export type ContactErrors = Partial<Record<'birth_date' | 'phone_no' | 'error', string>>;

const { PHONE_NUMBER } = DEFAULT_USER;

type Stored = Pick<UserInfo, 'phone_no' | 'birth_date'> | null;

export function firstForm(stored: Stored): ContactForm {
  const birth = realBirth(stored?.birth_date);
  return {
    phone: realPhone(stored?.phone_no),
    year: birth.slice(0, 4) || NO_YEAR,
    month: birth.slice(5, 7) || NO_MONTH,
  };
}

const hasBirth = ({ year, month }: ContactForm) =>
  !!year && !!month && year !== NO_YEAR && month !== NO_MONTH;

export const isFilled = (form: ContactForm): boolean => !!form.phone.trim() && hasBirth(form);

/** One thing at a time, the birth month first. */
export function checkContact(form: ContactForm): ContactErrors | undefined {
  if (!hasBirth(form)) return { birth_date: t('ConfirmBooking.birthDateRequired') };
  const phone = form.phone.trim();
  if (!phone) return { phone_no: t('ConfirmBooking.phoneNumberRequired') };
  if (phone === PHONE_NUMBER) {
    return { phone_no: t('ConfirmBooking.phoneNumberCannotBeRegistered') };
  }
  if (!/^\d{10,11}$/.test(phone)) {
    return { phone_no: t('ConfirmBooking.phoneNumberFormatInvalid') };
  }
  return undefined;
}

/** Only the month is asked for; the day is the first. */
export const birthMonth = (year: number | string, month: number | string): string =>
  `${year}-${String(month).padStart(2, '0')}-01`;

/** What the account doesn't hold yet. A birth date in the same month stays as it is. */
export function changedContact(form: ContactForm, stored: Stored): Partial<Contact> {
  const birth_date = birthMonth(form.year, form.month);
  const phone_no = form.phone.trim();
  const isSameMonth = birth_date.slice(0, 7) === stored?.birth_date?.slice(0, 7);
  return {
    ...(!isSameMonth && { birth_date }),
    ...(phone_no !== stored?.phone_no && { phone_no }),
  };
}
