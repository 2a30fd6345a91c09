import { Constant } from '@/resources/constants';

import { RuntimeFlags } from './runtimeFlags';
import { readRecord, writeRecord } from './storedRecord';

const KEY = Constant.ASYNC_STORAGE_KEY.CHAT_MESSAGE_ERROR;

type UnsentMessages = typeof RuntimeFlags.cacheMessagesError;

/** Messages whose sending failed, by channel; `cacheMessagesError` follows what is read here. */
export async function getMessageChatErrorFromStorage(): Promise<UnsentMessages> {
  const messages = (await readRecord<UnsentMessages>(KEY)) as UnsentMessages;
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
