/** A number from 0 up to 1 that is always the same for the same words. */
export const chance = (...words: (string | number)[]): number => {
  let hash = 2166136261;
  for (const letter of words.join('|')) {
    hash ^= letter.codePointAt(0) ?? 0;
    hash = Math.imul(hash, 16777619);
  }
  hash ^= hash >>> 15;
  hash = Math.imul(hash, 2246822507);
  hash ^= hash >>> 13;
  hash = Math.imul(hash, 3266489909);
  hash ^= hash >>> 16;
  return (hash >>> 0) / 4294967296;
};

export const pick = <T>(list: readonly T[], ...words: (string | number)[]): T =>
  list[Math.floor(chance(...words) * list.length)];

/** A whole number between the two, both included. */
export const between = (low: number, high: number, ...words: (string | number)[]): number =>
  low + Math.floor(chance(...words) * (high - low + 1));
