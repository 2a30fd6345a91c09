/*
 * Plays the shop's side of the chat. Nearly everything goes through one route, get_data_chat,
 * whose body names the command in url: list the channels, open one, read messages or send one.
 * Channels live in memory; open creates them and say is the one place that adds messages. Message
 * ids give the order, so paging, unread counts and read marks all compare ids and need nextId to
 * grow. Three conversations are opened at the start, so that there is something to show.
 */
import type { FastifyInstance } from 'fastify';

import type { ChatBot, ChatMessage, ChatReadMark } from '../appTypes';
import { known, Query } from '../query';
import { Refusal } from '../refusal';
import { startOf } from '../reservations';
import { shiftOf } from '../rules';
import { toTime } from '../time';
import type { Booking, Shop, Therapist, World } from '../world';

/**
 * The id is made a required number because messages are ordered and counted by it.
 */
type Message = ChatMessage & { id: number };
/**
 * In send_from, 1 stands for the customer and 0 for the shop.
 */
const byCustomer = (message: Message) => message.send_from === 1;
type Channel = {
  id: number;
  customerId: number;
  shop: Shop;
  messages: Message[];
  /**
   * Highest message id that the customer has fetched. What the shop wrote above it counts as
   * unread.
   */
  read: number;
  /** The shop has ended the conversation. */
  isClosed?: boolean;
};

/**
 * A question with options needs an answer for each option id, here 21, 22 and 41; one without is
 * answered by its question id alone. Words such as link_empty_time or shop_adress go out just as
 * they stand, nothing is put in their place here.
 */
const bot: Required<ChatBot> = {
  status_chat_bot: 1,
  questions: [
    { id: 1, title: '空き時間', content: '空いている時間を知りたいです。', type: 1, option: [] },
    {
      id: 2,
      title: '遅れそう',
      content: '予約の時間に遅れそうです。',
      type: 2,
      option: [
        { id: 21, option: '10分遅れます', type: 1 },
        { id: 22, option: '20分遅れます', type: 1 },
      ],
    },
    { id: 3, title: '場所', content: 'お店の場所を教えてください。', type: 1, option: [] },
    {
      id: 4,
      title: 'ご来店の確認',
      content: 'ご予約の時間を過ぎています。',
      type: 3,
      option: [{ id: 41, option: '向かっています', type: 4 }],
    },
  ],
  answers: [
    { question_id: 1, answer: '空き時間はlink_empty_timeからご確認いただけます。' },
    { question_id: 2, option_id: 21, answer: '承知しました。お気をつけてお越しください。' },
    {
      question_id: 2,
      option_id: 22,
      answer: '施術時間が短くなることがあります。変更はupdate_reservationからお願いします。',
    },
    { question_id: 3, answer: 'shop_adress です。地図はgoogle_map_shop_adress' },
    { question_id: 4, option_id: 41, answer: 'お待ちしております。' },
  ],
};

/** Messages between customers and shops. The shop answers a typed message by itself. */
export const register = (app: FastifyInstance, world: World): void => {
  const channels: Channel[] = [];
  // The channel list last sent to each customer, as JSON text, to tell whether there is news.
  const told = new Map<number, string>();

  // The fields of the caller replace the defaults above them, but id, channel and times come after
  // and can't be set from outside. A uuid from the app is kept, so that it can recognise its own
  // message.
  const say = (channel: Channel, fields: Partial<ChatMessage>): Message => {
    const message: Message = {
      message: '',
      option: [],
      type: 0,
      status_collect_mail: 0,
      un_read: 0,
      ...fields,
      id: world.nextId(),
      uuid: fields.uuid ?? `shop-${world.nextId()}`,
      chat_channel_id: channel.id,
      create_at: world.stampNow(),
      last_message_create: world.stampNow(),
    };
    channel.messages.push(message);
    return message;
  };

  // There is one channel for each customer and shop; asking again gives the old one. Shops are
  // compared as objects, so they have to come from the world.
  const open = (customerId: number, shop: Shop): Channel => {
    const old = channels.find((one) => one.customerId === customerId && one.shop === shop);
    if (old) return old;
    // Numbers start at 501 and follow the length of the list, which stays unique because channels
    // are never removed.
    const channel: Channel = { id: 501 + channels.length, customerId, shop, messages: [], read: 0 };
    channels.push(channel);
    say(channel, { message: 'shop_nameです。ご来店ありがとうございます。', send_from: 0, type: 1 });
    // The greeting counts as read, so a new channel shows no unread message.
    channel.read = channel.messages[0].id;
    return channel;
  };

  open(90001, world.shopByNo('1301')!);
  const waiting = open(90002, world.shopByNo('1401')!);
  const { date } = world.businessNow();
  // Gives the shift itself, which find takes as a yes.
  const onDuty = (one: Therapist) => shiftOf(world, one, date, waiting.shop);
  const therapist = world.therapistsOf(waiting.shop).find(onDuty);
  const shift = therapist && onDuty(therapist);
  // Written after open has set the read mark, so this channel starts with one unread message. If
  // nobody is on duty, the calendar data is left undefined.
  say(waiting, {
    message: '次回のご予約はcalendarV2',
    send_from: 0,
    type: 1,
    data_to_calendar: shift && {
      shop_id: waiting.shop.id,
      shop_no: waiting.shop.no,
      shop_name: waiting.shop.name,
      therapist_id: therapist.id,
      therapist_name: therapist.name,
      start_time: toTime(shift.start),
      end_time: toTime(shift.end),
      target_date: date,
      treatment_minutes: 60,
    },
  });

  open(90008, world.shopByNo('1313')!).isClosed = true;

  const unread = ({ messages, read }: Channel) =>
    messages.filter((one) => one.id > read && one.send_from === 0 && !one.seen).length;

  const record = (channel: Channel) => {
    // There is always a last message, because open writes the greeting at once.
    const last = channel.messages[channel.messages.length - 1];
    return {
      id: channel.id,
      customer_id: channel.customerId,
      shop_id: channel.shop.id,
      shop_no: channel.shop.no,
      shop_name: channel.shop.name,
      image: channel.shop.photos[0],
      last_message: last.message,
      last_message_create: last.create_at,
      is_new_message: unread(channel) ? 1 : 0,
      message_unread: unread(channel),
      url_type: String(channel.shop.urlType),
      url_for_booking_online_sp: '',
    };
  };

  const list = (customerId: number, onlyNews: boolean) => {
    const own = channels.filter((one) => one.customerId === customerId).map(record);
    own.sort((a, b) => String(b.last_message_create).localeCompare(String(a.last_message_create)));
    const text = JSON.stringify(own);
    // When asked for news only, an unchanged list is answered with an empty one. Unread counts are
    // part of the text, so reading a chat makes the list new again.
    const isOld = told.get(customerId) === text;
    told.set(customerId, text);
    return onlyNews && isOld ? [] : own;
  };

  const messages = (
    channel: Channel,
    last: number,
    isNew: boolean,
    limit: number,
  ): ChatMessage[] | ChatReadMark => {
    // With ids 1 to 30 and a limit of 20, no last id gives 30 down to 11; asking for what is older
    // than 11 then gives 10 down to 1. filter has made a new array, so reverse doesn't turn the
    // stored messages round.
    const found = channel.messages
      .filter((one) => !last || (isNew ? one.id > last : one.id < last))
      .reverse()
      .slice(0, limit);
    // Any fetch, even of an older page, marks the whole channel as read.
    channel.read = Math.max(channel.read, ...channel.messages.map((one) => one.id));
    // un_read is set to 1 once the shop has answered, so this is the last message that the shop
    // has seen.
    const seen = Math.max(0, ...channel.messages.filter((one) => one.un_read).map((one) => one.id));
    // Asking for news when there is none still brings the mark, in place of a list.
    if (isNew && !found.length) return { last_seen_message_id: seen };
    // The mark travels on the newest message, on a copy, so that it isn't stored.
    return found.map((one, index) => (index ? one : { ...one, last_seen_two_minutes_id: seen }));
  };

  app.post('/api/v2/chats/get_data_chat', (request) => {
    const body = request.body as Record<string, any>;
    const customer = world.who(request);
    if (!customer) return { status_code: 200, data: [] };
    const answer = (data: unknown) => ({ status_code: 200, data });
    if (body.url === 'get_list_chat_channel') {
      return answer(list(customer.id, Number(body.new_channel) === 1));
    }
    if (body.url === 'create_new_channel_chat') {
      return answer([record(open(customer.id, known(world.shopById(body.shop_id))))]);
    }
    const id = String(body.channel_id ?? body.chat_channel_id);
    // The channel has to belong to the customer; somebody else's is answered like one that doesn't
    // exist.
    const channel = known(
      channels.find((one) => String(one.id) === id && one.customerId === customer.id),
      'チャットが見つかりませんでした。',
    );
    if (body.url === 'get_chat_message') {
      const isNew = Number(body.new_message) === 1;
      const last = Number(body.last_message_id) || 0;
      return answer(messages(channel, last, isNew, Number(body.limit) || 20));
    }
    if (!String(body.url).startsWith('create_new_chat_message')) {
      throw new Refusal(`Unknown command ${body.url}`);
    }
    // Stands after the reading command: a closed chat can still be read, but not written to.
    if (channel.isClosed) {
      throw new Refusal('このチャットは終了しています。', { messageId: 'CLOSE' });
    }
    // These three steer the request and must not end up in the stored message; the rest becomes
    // its fields.
    const { url, is_fake_message, sendFail, ...fields } = body;
    const byBot = url === 'create_new_chat_message_for_DWB';
    const message = say(channel, { ...fields, send_from: byBot ? 0 : 1 });
    // Copied before the original is marked as seen below, so the app first gets its message
    // unmarked and learns of the mark at a later fetch.
    const stored = { ...message };
    // A message sent without a type gets no reply, since Number of undefined is NaN and not 0.
    if (!byBot && Number(fields.type) === 0) {
      const text = 'メッセージありがとうございます。確認して折り返しご連絡します。';
      say(channel, { message: text, send_from: 0, type: 0 });
      channel.messages.filter(byCustomer).forEach((one) => (one.un_read = 1));
    }
    return answer(stored);
  });

  // The shop writes by itself.
  app.post('/__/write', (request) => {
    const { customer, shop, text } = request.body as Record<string, unknown>;
    // The shop may write first: if the two have no channel yet, it is opened, and the greeting
    // comes before this text.
    const channel = open(Number(customer), known(world.shopByNo(shop)));
    return say(channel, { message: String(text), send_from: 0, type: 0 });
  });

  app.get('/api/v2/chats/get_shop_reservation', (request) => {
    const customer = world.who(request);
    const row = (one: Booking) => {
      const shop = world.shopById(one.shopId)!;
      return {
        shop_id: shop.id,
        shop_no: shop.no,
        shop_name: shop.name,
        shop_name_kana: shop.name,
        treatment_time: startOf(one),
        treatment_package_time: one.minutes,
        therapist_name: world.therapistById(one.therapistId)?.name,
      };
    };
    // Keeps the first booking of each shop, in the order of the list given.
    const onceAShop = (bookings: Booking[]) =>
      bookings
        .filter((one, index, all) => all.findIndex((b) => b.shopId === one.shopId) === index)
        .map(row);
    const ahead = world.bookings.filter(
      (one) =>
        customer &&
        one.customerId === customer.id &&
        one.status === 'RESERVED' &&
        !world.isOver(one),
    );
    return {
      reservations: onceAShop(ahead),
      orders: onceAShop(world.visitsOf(customer)),
    };
  });

  app.get('/api/v2/chats/get_chat_bot_shop_status', (request) => {
    const shop = world.shopById(new Query(request, world).text('shop_id'));
    // An unknown shop gets false, not an error.
    return { is_allowed_chat_bot: !!shop?.online };
  });
  app.get('/api/v2/chats/chat_bot_questions_answers', () => bot);
  app.get('/api/v2/chats/check_status_free_text', () => ({ status_free_text: true }));
};
