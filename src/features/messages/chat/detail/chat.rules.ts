import dayjs from 'dayjs';

import { getSortDayJP } from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import { now } from '@/platform/clock';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ChatMessage, ChatReadMark, ChatShopContact } from '@/types/chat';
import type { ChatChannel } from '@/types/state';

/** The channel's shop, as it was found by its name: 新横浜 comes up for 横浜 too. */
export const shopIn = (found: readonly ChatShopContact[], { shop_no, shop_name }: ChatChannel) =>
  (
    found.find(({ Shop }) => sameId(Shop.shop_id, shop_no)) ??
    found.find(({ Shop }) => Shop.shop_name === shop_name) ??
    found[0]
  )?.Shop;

/** Messages are listed newest first. */
type Messages = readonly ChatMessage[];

export const isOwn = ({ send_from }: ChatMessage) => Number(send_from) === 1;

/** Messages that were written in the shop's own system carry no `uuid`. */
export const keyOf = ({ uuid, id }: ChatMessage) => String(uuid || id);

/** Written here, and not yet stored by the server. Questions with options are never sent themselves. */
export const isUnsent = ({ is_fake_message, url }: ChatMessage) => !!is_fake_message && !!url;

export const isOnItsWay = (message: ChatMessage) =>
  isOwn(message) && isUnsent(message) && !message.sendFail;

/** Where the next page of older messages begins. */
export const oldestId = (messages: Messages): Id | undefined =>
  messages.findLast((message) => !message.is_fake_message)?.id;

/** The last that the shop or its bot has written on a page. */
export const newestReceivedId = (page: Messages): number =>
  Math.max(0, ...page.filter((message) => !isOwn(message)).map(({ id }) => Number(id)));

/** By time, and within a second in the order in which the server got them. */
const byAge = (one: ChatMessage, other: ChatMessage) => {
  const times = (other.create_at ?? '').localeCompare(one.create_at ?? '');
  if (times !== 0) return times;
  if (one.is_fake_message || other.is_fake_message) {
    return Number(!!other.is_fake_message) - Number(!!one.is_fake_message);
  }
  return Number(other.id) - Number(one.id);
};

/**
 * New ones take their place by time. What is shown already keeps its order: the clock of a phone, which
 * dates what is written here, isn't the server's.
 */
function joined(shown: Messages, fresh: Messages): ChatMessage[] {
  const rest = [...fresh].sort(byAge);
  const known = shown.flatMap((message) => {
    const older = rest.findIndex((one) => byAge(one, message) >= 0);
    return [...rest.splice(0, older < 0 ? rest.length : older), message];
  });
  return [...known, ...rest];
}

/** The shop has read the customer's messages up to an id. */
const marked = (messages: ChatMessage[], readTo: number | undefined) =>
  readTo
    ? messages.map((message) =>
        isOwn(message) && Number(message.id) <= readTo && !Number(message.un_read)
          ? { ...message, un_read: 1 }
          : message,
      )
    : messages;

/**
 * The messages with what the server has answered. A message that is shown already doesn't come twice:
 * what was written here gives way to the server's record of it.
 */
export function withAnswer(
  messages: Messages,
  answer: ChatMessage[] | ChatReadMark | null | undefined,
): ChatMessage[] {
  const isPage = Array.isArray(answer);
  const page = new Map(isPage ? answer.map((message) => [keyOf(message), message]) : []);
  const readTo = isPage ? answer[0]?.last_seen_two_minutes_id : answer?.last_seen_message_id;
  const known = messages.map((message) => {
    const record = page.get(keyOf(message));
    page.delete(keyOf(message));
    return record && message.is_fake_message ? { ...record, option: message.option } : message;
  });
  return marked(joined(known, [...page.values()]), readTo);
}

/**
 * What a fresh page leaves standing: the server didn't have it yet when it was asked. Typed messages
 * are kept elsewhere until they are sent.
 */
export const laterThan = (page: Messages, messages: Messages) => {
  const newest = Math.max(0, ...page.map(({ id }) => Number(id)));
  return messages.filter((one) =>
    one.is_fake_message ? Number(one.type) !== 0 : Number(one.id) > newest,
  );
};

const REPLY_DAYS = 7;

const isRecent = (time: string | undefined) =>
  !time || dayjs(now()).diff(dayjs(time), 'day', true) <= REPLY_DAYS;

/** Whoever was written to by the shop in the last days may answer in their own words. */
export const invitesReply = (messages: Messages) =>
  messages.some(
    (message) =>
      !isOwn(message) && Number(message.type) === 0 && isRecent(message.last_message_create),
  );

const dateOf = (message: ChatMessage | undefined) => message?.create_at?.slice(0, 10);

/** Above the first message of a day; `today` is a date of the calendar, "2027-01-06". */
export function dayLabel(
  message: ChatMessage,
  older: ChatMessage | undefined,
  today: string,
): string | undefined {
  const date = dateOf(message);
  if (!date || (older && dateOf(older) === date)) return undefined;
  if (date === today) return t('chatScreen.today');
  if (dayjs(date).add(1, 'day').format('YYYY-MM-DD') === today) return t('chatScreen.yesterday');
  return `${dayjs(date).format('M/D')}(${getSortDayJP(date)})`;
}

/** A push message names only a part of its channel; the list may know the rest. */
export const withKnown = (channel: ChatChannel, channels: readonly ChatChannel[]): ChatChannel => ({
  ...channels.find(({ id }) => sameId(id, channel.id)),
  ...Object.fromEntries(Object.entries(channel).filter(([, value]) => value || value === 0)),
});
