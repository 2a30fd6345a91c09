import { CHAT_BOT_REPLACE, CHATBOT } from '@/resources/constants/messages';
import { t } from '@/resources/translator';
import type { ChatShopContact } from '@/types/chat';

type Words = Record<string, string>;

/** Words that stand for a link, with what is read in their place. */
const links = (): Words => ({
  [CHATBOT.LINK_TP_NOMINATION]: t('chatScreen.here'),
  [CHATBOT.LINK_EMPTY_TIME]: t('chatScreen.here'),
  [CHATBOT.UPDATE_RESEVATION]: t('chatScreen.here'),
  [CHATBOT.GOOOGLE_MAP_SHOP_ADRESS]: t('chatScreen.here'),
  [CHATBOT.INQUIRI_URL]: t('chatScreen.here'),
  [CHATBOT.THERAPIST_CARD]: t('chatScreen.entry'),
  [CHATBOT.CALENDARV2]: t('chatScreen.offer'),
});

/** Japanese letters don't border a word: "べるもらshop_nameへ" holds one. */
const spelledOut = (text: string, words: Words) =>
  text.replace(CHAT_BOT_REPLACE, (word) => words[word] ?? word);

/** For the list of chats, which knows no more of a shop than its name. */
export const previewOf = (message: string | undefined, shopName: string | undefined): string =>
  spelledOut(message ?? '', {
    ...links(),
    [CHATBOT.SHOP_NAME]: shopName ?? '',
    [CHATBOT.SHOP_ADRESS]: '',
    shop_phone: '',
  });

export type RunKind = 'text' | 'word' | 'web' | 'mail' | 'phone';

export interface Run {
  kind: RunKind;
  /** As it was written. */
  source: string;
  /** As it is read. */
  text: string;
}

/** Japanese has no blanks, so an address ends where its letters do. */
const MAIL = /[\w.!#$%&'*+/=?^`{|}~-]+@[\w-]+(?:\.[\w-]+)+/gi;
/** Within a longer number it is none. */
const PHONE = new RegExp(`(?<!\\d)${CHATBOT.PHONE.source}(?!\\d)`, 'g');
const WEB = new RegExp(CHATBOT.URL.source, 'gi');

const tokens = [...Object.keys(links()), CHATBOT.SHOP_NAME, CHATBOT.SHOP_ADRESS];
const TOKEN = new RegExp(tokens.sort((one, other) => other.length - one.length).join('|'), 'g');

const wholly = (pattern: RegExp, text: string) => text.match(pattern)?.[0] === text;

/** What a run is as a whole: a web address may well hold the digits of a telephone number. */
function kindOf(source: string): RunKind {
  if (tokens.includes(source)) return source in links() ? 'word' : 'text';
  if (source.match(WEB)) return 'web';
  if (source.match(MAIL)) return 'mail';
  return wholly(PHONE, source) ? 'phone' : 'text';
}

/** Takes the text of a message apart into what can be pressed and what lies between. */
export function runsOf(message: string, shop: Partial<ChatShopContact['Shop']> = {}): Run[] {
  const words = {
    ...links(),
    [CHATBOT.SHOP_NAME]: shop.shop_name ?? '',
    [CHATBOT.SHOP_ADRESS]: shop.shop_adress ?? '',
  };
  const found = [WEB, MAIL, PHONE, TOKEN]
    .flatMap((pattern) => [...message.matchAll(pattern)])
    .map((match) => ({ start: match.index, end: match.index + match[0].length }))
    .sort((one, other) => one.start - other.start);

  const runs: Run[] = [];
  let at = 0;
  const add = (end: number, isFound: boolean) => {
    const source = message.slice(at, end);
    const kind = isFound ? kindOf(source) : 'text';
    if (source) runs.push({ kind, source, text: isFound ? spelledOut(source, words) : source });
    at = end;
  };
  found.forEach(({ start, end }, index) => {
    if (start < at) return;
    let last = end;
    for (const next of found.slice(index + 1))
      if (next.start < last) last = Math.max(last, next.end);
    add(start, false);
    add(last, true);
  });
  add(message.length, false);
  return runs;
}
