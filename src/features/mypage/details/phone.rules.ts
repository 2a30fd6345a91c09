import { t } from '@/resources/translator';

const MOBILE = /^0[789]0/;

/** What is to be done with a typed number: one of ten digits belongs to no mobile phone. */
export function checkPhone(phone: string): 'send' | 'ask' | { message: string } {
  if (!/^[0-9]{10,11}$/.test(phone)) {
    return { message: t('AccountDetails.wrongPhone') };
  }
  if (phone.length === 10) return 'send';
  return MOBILE.test(phone) ? 'ask' : { message: t('AccountDetails.notMobile') };
}
