import dayjs from 'dayjs';

import type { Numeric } from '@/types/base';

type Amount = Numeric | boolean | null | undefined;

const toNumber = (value: Amount) =>
  Number(typeof value === 'string' ? value.replace(/,/g, '') : value);

/** "1,235"; an empty amount gives the fallback itself. */
export function formatNumberToMoney<F = number>(
  value: Amount,
  separator = ',',
  fallback: F = 0 as F,
): string | F {
  const amount = value ? toNumber(value) : NaN;
  if (Number.isNaN(amount)) return fallback;
  // Math.round would take -2.5 to -2.
  const whole = Math.sign(amount) * Math.round(Math.abs(amount));
  return String(whole || 0).replace(/\B(?=(\d{3})+$)/g, separator);
}

export const formatPoint = (points: Amount): string | number => formatNumberToMoney(points);

/** The number in a text such as "1,200"; signs are dropped with the separators. */
export const getNumber = (text: Numeric | null | undefined): number =>
  Number(String(text || 0).replace(/[-,]/g, ''));

export const convertToNumber = (value: Amount): number => (value ? Number(value) : 0);

/** The first eleven digits in a row as "09 012 345 678". */
export const formatPhoneNumber = (text: string | null | undefined = ''): string =>
  (text ?? '').replace(/(\d{2})(\d{3})(\d{3})(\d{3})/, '$1 $2 $3 $4');

/** A date of the server's, written as asked; nothing for one that is missing or can't be read. */
export function dateText(date: string | null | undefined, format: string): string {
  const day = dayjs(date || NaN);
  return day.isValid() ? day.format(format) : '';
}
