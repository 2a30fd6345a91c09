import { getRandomValues } from 'expo-crypto';

/** Fails for a text that is not Base64. */
export const decodeBase64 = (text: string): Uint8Array =>
  Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

/** Fails for bytes that are no text. */
export const decodeUtf8 = (bytes: Uint8Array): string =>
  new TextDecoder('utf-8', { fatal: true }).decode(bytes);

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
