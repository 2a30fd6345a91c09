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

/** A UUID of version 4. The browser's own function is missing on pages without https. */
export function newUuid(): string {
  const bytes = getRandomValues(new Uint8Array(16));
  bytes[6] = (bytes[6] & 0x0f) | 0x40;
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  const hex = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}
