import { getRandomValues } from 'expo-crypto';

/** Text for passwords and the like, which nobody may guess. */
export function secretText(length: number, alphabet: string): string {
  const usable = 256 - (256 % alphabet.length);
  let text = '';
  while (text.length < length) {
    const [byte] = getRandomValues(new Uint8Array(1));
    // Bytes beyond the last whole round would favour the first characters.
    if (byte < usable) text += alphabet[byte % alphabet.length];
  }
  return text;
}
