import type { Flag, Id, Numeric, ShopId, ShopNo } from './base';

export interface ChatBotOption {
  id: Id;
  /** The button's label. */
  option: string;
  /** 4: the label is sent as it is. */
  type?: Numeric;
}

export interface ChatBotQuestion {
  id: Id;
  title?: string;
  content?: string;
  /** 3 follows a missed appointment and is never offered. */
  type?: Numeric;
  option?: ChatBotOption[];
}

export interface ChatBotAnswer {
  question_id: Id;
  option_id?: Id | null;
  answer: string;
  status_collect_mail?: Numeric;
}

export interface ChatBot {
  questions?: ChatBotQuestion[];
  answers?: ChatBotAnswer[];
  /** 1 active, 2 not. */
  status_chat_bot?: Numeric;
}

/** Where the calendar and therapist links of a message lead. */
export interface ChatTarget {
  shop_id?: ShopId;
  shop_no?: ShopNo;
  shop_name?: string;
  therapist_id?: Id;
  therapist_name?: string;
  start_time?: string;
  end_time?: string;
  target_date?: string;
  treatment_minutes?: Numeric;
  reward_id?: Id;
}

export interface ChatMessage {
  /** The server's number; the `uuid` until the server has stored the message. */
  id: Id;
  uuid?: string;
  chat_channel_id?: Id;
  message?: string;
  /** "YYYY-MM-DD HH:mm:ss". */
  create_at?: string;
  /** 1 the customer, 0 the shop or its bot. */
  send_from?: Numeric;
  /** 0 typed, 1 bot answer; others come from the bot's questions. */
  type?: Numeric;
  option?: ChatBotOption[];
  is_send?: string;
  /** Built here and not yet stored by the server. */
  is_fake_message?: boolean;
  status_collect_mail?: Numeric;
  /** The sub-command that sends the message. */
  url?: string;
  sender_id?: string;
  seen?: Numeric;
  /** 1: the shop has read it. */
  un_read?: Numeric;
  sendFail?: boolean;
  data_to_calendar?: ChatTarget;
  last_message_create?: string;
  last_seen_two_minutes_id?: number;
}

/** What a look for new messages gives when there are none. */
export interface ChatReadMark {
  last_seen_message_id?: number;
}

export interface ChatShopContact {
  Shop: { shop_name?: string; shop_id?: ShopNo; shop_phone?: string; shop_adress?: string };
}

export interface ChatPermission {
  is_allowed_chat_bot?: Flag;
}
