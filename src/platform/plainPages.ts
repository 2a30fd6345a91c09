import { Environment } from '@/resources/environment';

/**
 * Whether a page comes unencrypted. Phones show none of those in the app, except while developing: it is
 * for their browser.
 */
export const isPlainPage = (url: string): boolean =>
  /^http:/i.test(url) && !url.startsWith(Environment.API_HOST);

/** Nor do they show pictures that come so. Most can be had encrypted, too. */
export const pictureAddress = (url: string): string =>
  isPlainPage(url) ? url.replace(/^http:/i, 'https:') : url;
