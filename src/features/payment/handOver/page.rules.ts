import { convertParamHtmlIntoJson } from '@/data/util/codecs';

/** By which addresses a page of a payment provider shows that it has come to its end. */
export interface PageSigns {
  /** Where the provider goes when it is done. */
  finish?: string;
  /** What the page may tell as the `status` in its query. */
  statuses?: readonly ('success' | 'fail' | 'error')[];
}

export interface PageSign {
  kind: 'finished' | 'succeeded' | 'failed';
  query: Record<string, string>;
}

/** Only the whole address counts: with a query it may be one that the provider comes by. */
export const finishOf = (url: string, { finish }: PageSigns): PageSign | undefined =>
  url === finish ? { kind: 'finished', query: {} } : undefined;

/** What a page that has loaded says of the payment. */
export function signOf(url: string, signs: PageSigns): PageSign | undefined {
  const query = readQuery(url);
  const status = signs.statuses?.find((one) => one === query.status);
  if (!status) return finishOf(url, signs);
  return { kind: status === 'success' ? 'succeeded' : 'failed', query };
}

/** The pages are foreign: what can't be read says nothing. */
function readQuery(url: string): Record<string, string> {
  try {
    return convertParamHtmlIntoJson(url.split('?')[1]);
  } catch {
    return {};
  }
}

const wordOf = (link: string) => /^tovaku:\/\/([^/?#]*)/i.exec(link)?.[1].toLowerCase();

/** Whether a link into the app is the one that another app was given for the way back. */
export const isWayBack = (link: string, given: string): boolean =>
  wordOf(link) !== undefined && wordOf(link) === wordOf(given);
