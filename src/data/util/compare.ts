import type { Flag, Id } from '@/types/base';

type MaybeId = Id | null | undefined;

/** Ids come as a number in one answer and as a text in another. Two absent ids are the same. */
export const sameId = (one: MaybeId, other: MaybeId): boolean =>
  String(one ?? '') === String(other ?? '');

/** A flag that is set; the texts "0" and "false" are not. */
export const isTrue = (flag: Flag): boolean => Boolean(flag) && flag !== 'false' && flag !== '0';

/** Absent, null, false, 0, not-a-number or the empty text. */
export const isEmpty = (value: unknown): boolean => !value;
