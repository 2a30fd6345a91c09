/** A list with something in it. */
export const isArray = <T>(value: T): value is T & readonly unknown[] =>
  Array.isArray(value) && value.length > 0;

export const keyExtractor = (_item: unknown, index: number): string => String(index);
