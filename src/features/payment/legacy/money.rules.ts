import type { PurchaseLimits } from '@/types/payment';

export const STEP = 5000;

/** What the texts on the screen say; the server may set others. */
const usual = { min: 10_000, max: 30_000 };

export const limitsOf = ({ price_min, price_max }: PurchaseLimits = {}) => ({
  min: Number(price_min) || usual.min,
  max: Number(price_max) || usual.max,
});

/** The least amount until another one is chosen; never outside the limits. */
export const within = ({ min, max }: typeof usual, amount = min) =>
  Math.min(Math.max(amount, min), max);

/** The amount after a step, which never leaves the limits. */
export function stepped(amount: number, by: number, { min, max }: typeof usual): number {
  const next = amount + by;
  return next < min || next > max ? amount : next;
}
