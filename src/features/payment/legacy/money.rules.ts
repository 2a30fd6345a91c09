import type { PurchaseLimits } from '@/types/payment';

export const STEP = 5000;

/** What the texts on the screen say; the server may set others. */
const usual = { min: 10_000, max: 30_000 };

export const limitsOf = ({ price_min, price_max }: PurchaseLimits = {}) => ({
  min: Number(price_min) || usual.min,
  max: Number(price_max) || usual.max,
});

/** The amount after a step, which never leaves the limits. */
export function stepped(amount: number, by: number, { min, max }: typeof usual): number {
  const next = amount + by;
  return next < min || next > max ? amount : next;
}
