import type { Flag, Id, Payload, ShopId } from '@/types/base';
import type {
  ChatBot,
  ChatMessage,
  ChatPermission,
  ChatReadMark,
  ChatShopContact,
} from '@/types/chat';
import type { ChatChannel, ChatShops } from '@/types/state';

import { query } from './query';
import { get, post } from './request';

/** One address for all chat work; the body's `url` names the command. */
const command = <T>(url: string, fields: object) =>
  post<Payload<T>>('/api/v2/chats/get_data_chat', { url, ...fields });

/** With 1 the server may leave out channels without news. */
export const getAllChatList = (newChannel: 0 | 1 = 0) =>
  command<ChatChannel[]>('get_list_chat_channel', { new_channel: newChannel });

export interface ChatPage {
  channel_id: Id;
  last_message_id?: Id;
  /** 1 asks for messages after the last one, 0 for a page before it. */
  new_message?: 0 | 1;
  limit?: number;
}

export const getChatDetail = ({
  channel_id,
  last_message_id = 0,
  new_message = 0,
  limit = 20,
}: ChatPage) =>
  command<ChatMessage[] | ChatReadMark>('get_chat_message', {
    channel_id,
    last_message_id,
    new_message,
    limit,
  });

/** Opens the customer's channel with a shop if there is none yet. */
export const getNewChatShopId = (shopId: ShopId = 0) =>
  command<ChatChannel[]>('create_new_channel_chat', { shop_id: shopId });

/** The message itself says by which command it is sent. */
export const createNewChatMessage = (message: ChatMessage & { url: string }) =>
  command<ChatMessage>(message.url, message);

export const getChatShopReservation = () => get<ChatShops>('/api/v2/chats/get_shop_reservation');

export const getChatBotShopStatus = (shopId: ShopId = 0) =>
  get<ChatPermission>(query('/api/v2/chats/get_chat_bot_shop_status', [['shop_id', shopId]]));

export const getChatBotQuestionsAnswers = (shopId: ShopId = 0) =>
  get<ChatBot>(query('/api/v2/chats/chat_bot_questions_answers', [['shop_id', shopId]]));

export const checkStatusFreeText = (channelId: Id = 0) =>
  get<{ status_free_text?: Flag }>(
    query('/api/v2/chats/check_status_free_text', [['channel_id', channelId]]),
  );

export const getShopName = (shopName: string) =>
  get<ChatShopContact[]>(query('/api/v2/shops.json', [['shop_name', shopName]]));
