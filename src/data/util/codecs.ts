import { Environment } from '@/resources/environment';

/** The reservation id out of a link in which the web site has encrypted it. Fails for any other text. */
export async function decryptRJ256(encrypted: string): Promise<string> {
  const { decodeBase64, decodeUtf8, decryptAesCbc, sha256Hex } = await import('@/platform/cipher');
  const cipher = decodeBase64(decodeUtf8(decodeBase64(encrypted)));
  const key = sha256Hex(Environment.RESERVATION_ID_KEY_PHRASE).slice(0, 32);
  const iv = sha256Hex(Environment.RESERVATION_ID_IV_PHRASE).slice(0, 16);
  return decodeUtf8(decryptAesCbc(cipher, key, iv));
}

/** Any text, as the server writes it in Base64. */
export const toBase64 = (text: string): string =>
  btoa(String.fromCharCode(...new TextEncoder().encode(text)));

/**
 * Reads the query of a link. A value ends at its first ":", and escaped reserved characters stay
 * escaped: whoever needs them decodes the value again. Fails for a broken escape.
 */
export function convertParamHtmlIntoJson(query = ''): Record<string, string> {
  const pairs = decodeURI(query.replace(/^\?/, ''))
    .replace(/"/g, '\\"')
    .split('&')
    .filter((pair) => pair.includes('='))
    .map((pair) => {
      const end = pair.indexOf('=');
      return [pair.slice(0, end), pair.slice(end + 1).split(':')[0]];
    });
  return Object.fromEntries(pairs);
}

/** Writes a query as it stands; whoever has a value to escape does it before. */
export const objectToParamsRequest = (params: object | null | undefined): string =>
  Object.entries(params ?? {})
    .map(([name, value], index) => `${index ? '&' : '?'}${name}=${value ?? ''}`)
    .join('');

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789';

/** Makes an address new to every cache; not for secrets. */
export const generateString = (length: number): string =>
  Array.from(
    { length: Math.max(0, length) },
    () => ALPHABET[Math.floor(Math.random() * ALPHABET.length)],
  ).join('');

/** Takes the markup out of a text, but for allowed tags such as "<b><br>". */
export function stripTags(text: string | null | undefined, allowed = ''): string {
  const kept: string[] = allowed.toLowerCase().match(/<[a-z][a-z0-9]*>/g) ?? [];
  return (text ?? '')
    .replace(/<!--[\s\S]*?-->|<\?(?:php)?[\s\S]*?\?>/gi, '')
    .replace(/<\/?([a-z][a-z0-9]*)\b[^>]*>/gi, (tag, name: string) =>
      kept.includes(`<${name.toLowerCase()}>`) ? tag : '',
    );
}
