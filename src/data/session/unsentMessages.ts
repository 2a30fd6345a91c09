import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { readRecord, writeRecord } from '@/data/util/storedRecord';
import { Constant } from '@/resources/constants';
import type { Id } from '@/types/base';
import type { ChatMessage } from '@/types/chat';

const KEY = Constant.ASYNC_STORAGE_KEY.CHAT_MESSAGE_ERROR;

type UnsentMessages = typeof RuntimeFlags.cacheMessagesError;

/** What an earlier run of the app has left: nothing of it is on its way any more. */
const asLeft = (messages: ChatMessage[]) =>
  messages
    .filter(({ type }) => Number(type) === 0)
    .map((message) => ({ ...message, sendFail: true }));

/** Messages that the server doesn't have yet, by channel; `cacheMessagesError` follows what is read here. */
export async function getMessageChatErrorFromStorage(): Promise<UnsentMessages> {
  const stored = (await readRecord<UnsentMessages>(KEY)) as UnsentMessages;
  const channels = Object.entries(stored).filter(([, messages]) => Array.isArray(messages));
  const messages = Object.fromEntries(channels.map(([id, list]) => [id, asLeft(list)]));
  RuntimeFlags.cacheMessagesError = messages;
  return messages;
}

export function setMessageChatErrorToStorage(messages: UnsentMessages = {}): Promise<void> {
  RuntimeFlags.cacheMessagesError = messages;
  return writeRecord(KEY, messages);
}

export function clearAllMessageChatError(): Promise<void> {
  return setMessageChatErrorToStorage({});
}

let reading: Promise<unknown> | undefined;
/** Once: later the memory knows better. */
const readOnce = () => (reading ??= getMessageChatErrorFromStorage());

const known = (channel: Id) => RuntimeFlags.cacheMessagesError[String(channel)] ?? [];

/** Those of one channel, newest first. */
export async function unsentMessages(channel: Id): Promise<ChatMessage[]> {
  await readOnce();
  return known(channel);
}

async function changeUnsent(channel: Id, change: (messages: ChatMessage[]) => ChatMessage[]) {
  // What an earlier run has left must be there before anything is written over it.
  await readOnce();
  const before = known(channel);
  const messages = change(before);
  if (messages === before) return;
  await setMessageChatErrorToStorage({
    ...RuntimeFlags.cacheMessagesError,
    [String(channel)]: messages,
  });
}

export const keepUnsent = (channel: Id, message: ChatMessage) =>
  changeUnsent(channel, (messages) => [
    message,
    ...messages.filter(({ uuid }) => uuid !== message.uuid),
  ]);

/** The server has them, or they are sent anew. */
export const forgetUnsent = (channel: Id, uuids: readonly (string | undefined)[]) =>
  changeUnsent(channel, (messages) => {
    const rest = messages.filter(({ uuid }) => !uuids.includes(uuid));
    return rest.length < messages.length ? rest : messages;
  });
