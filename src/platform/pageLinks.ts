import { openUrl } from './links';

const literal = (text: string) => text.replace(/[.+?^${}()|[\]\\]/g, '\\$&');

/** Whether a web view that may show `pages`, such as "https://*", loads the address itself. */
export function staysInside(url: string, pages: string): boolean {
  if (/^(about|data|blob):/i.test(url)) return true;
  return /^https?:/i.test(url) && new RegExp(`^${literal(pages).replaceAll('*', '.*')}`).test(url);
}

/**
 * Pages write "intent:ADDRESS#Intent;scheme=SCHEME;...;end" for Android's apps. Gives what the app
 * gets, and the page for phones that don't have it.
 */
function readIntent(url: string): (string | undefined)[] {
  const [, address, settings] = /^intent:(.*?)#Intent;(.*)$/i.exec(url) ?? [];
  if (address === undefined) return [url];
  const setting = (name: string) =>
    settings
      .split(';')
      .find((one) => one.startsWith(`${name}=`))
      ?.slice(name.length + 1);
  const scheme = setting('scheme');
  const fallback = setting('S.browser_fallback_url');
  return [scheme && `${scheme}:${address}`, fallback && decodeURIComponent(fallback)];
}

/** Hands an address of a web page to the app it is for, or opens what stands in for it. */
export async function openForPage(url: string, otherwise?: string): Promise<void> {
  for (const address of [...readIntent(url), otherwise]) {
    try {
      if (address) return await openUrl(address);
    } catch {
      // No app takes it.
    }
  }
}
