import { cbc } from '@noble/ciphers/aes.js';
import { bytesToHex, utf8ToBytes } from '@noble/ciphers/utils.js';
import { sha256 } from '@noble/hashes/sha2.js';

// Only few links need these, so they are loaded with `import()`.

/** Fails for a text that is not Base64. */
export const decodeBase64 = (text: string): Uint8Array =>
  Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

/** Fails for bytes that are no text. */
export const decodeUtf8 = (bytes: Uint8Array): string =>
  new TextDecoder('utf-8', { fatal: true }).decode(bytes);

export const sha256Hex = (text: string): string => bytesToHex(sha256(utf8ToBytes(text)));

/** AES in CBC mode with PKCS#7 padding; the key's length gives the variant. */
export const decryptAesCbc = (data: Uint8Array, key: string, iv: string): Uint8Array =>
  cbc(utf8ToBytes(key), utf8ToBytes(iv)).decrypt(data);
