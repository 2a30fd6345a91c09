import { halfWidthDigits } from '@/ui/digits';

const HYPHENS_AND_BLANKS = /[\s\-‐‑‒–—―−－ーｰ]/g;

/** A card, phone or postal number as the server wants it. Other characters stay for it to judge. */
export const plainDigits = (text: string) =>
  halfWidthDigits(text)
    .replace(HYPHENS_AND_BLANKS, '')
    // As phones fill in their own number.
    .replace(/^\+81/, '0');

export const isOnlyDigits = (text: string) => /^[0-9]+$/.test(text);
