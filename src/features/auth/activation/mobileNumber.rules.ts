import { t } from '@/resources/translator';

/** What is wrong with a number that is to get a text message; empty when nothing is. */
export function mobileNumberMessage(number: string): string {
  if (number.length !== 11) return t('SmsScreen.errorPhone');
  return /^0[789]0[0-9]{8}$/.test(number) ? '' : t('SmsScreen.errorPhone090');
}
