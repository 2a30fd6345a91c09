import dayjs from 'dayjs';

import { dispatch, getState } from '@/data/access';
import { createNewChatMessage, getChatDetail, type ChatPage } from '@/data/api/chat';
import { customerId } from '@/data/api/signedIn';
import { forgetUnsent, keepUnsent, unsentMessages } from '@/data/session/unsentMessages';
import { updateChatListAction } from '@/data/store/actions/chat';
import { isTrue, sameId } from '@/data/util/compare';
import { getAccessToken, getCustomerID } from '@/data/util/customer';
import { recordOf, responseSuccess } from '@/data/util/response';
import { arrayPlusDelay } from '@/data/util/timing';
import { now } from '@/platform/clock';
import { newUuid } from '@/platform/crypto';
import { t } from '@/resources/translator';
import type { Answer, Id, Payload } from '@/types/base';
import type {
  ChatBotAnswer,
  ChatBotOption,
  ChatBotQuestion,
  ChatMessage,
  ChatReadMark,
} from '@/types/chat';

import {
  invitesReply,
  isUnsent,
  laterThan,
  newestReceivedId,
  oldestId,
  withAnswer,
} from './chat.rules';

interface ChatView {
  /** Newest first. */
  messages: ChatMessage[];
  /** How the newest messages fare. */
  status: 'loading' | 'failed' | 'shown';
  /** How those before them do. */
  older: 'waiting' | 'loading' | 'failed' | 'none';
  /** The shop has written lately. */
  isInvited: boolean;
}

const ANSWER_STEP = 1500;
/** An option of this type is sent as it is written. */
const WHOLE_TEXT = 4;
/** How far back a message is looked for whose answer never came. */
const LOOK_BACK = 100;

const TYPED = { type: 0, status_collect_mail: 1 };
const SENT_BY_CUSTOMER = 'create_new_chat_message';
const SENT_BY_BOT = 'create_new_chat_message_for_DWB';

type ChatAnswer = Payload<ChatMessage[] | ChatReadMark>;

/** A look without news answers what the shop has read. */
const pageOf = ({ data }: ChatAnswer) => (Array.isArray(data) ? data : []);

const stampNow = () => dayjs(now()).format('YYYY-MM-DD HH:mm:ss');

/**
 * The messages between the customer and one shop. It outlives its screen: what is on its way is still
 * sent, and stands there when the chat is opened again.
 */
export class Chat {
  private view: ChatView = { messages: [], status: 'loading', older: 'waiting', isInvited: false };
  private onClosed?: () => void;
  private readonly watchers = new Set<() => void>();
  /**
   * Newer messages are asked for. An answer of the bot that was sent from here doesn't count: the shop
   * may have written just before it.
   */
  private received = 0;
  /** What stands in the field: a tapped message of the shop closes the chat and opens it again. */
  private draft = '';
  /** Nobody has written here yet. */
  private isNew = false;
  /** What the bot says to a question once that has been sent, or once an option is chosen. */
  private readonly answers = new Map<string, ChatBotAnswer[]>();
  /** One after another, so that the shop reads them in the order in which they were written. */
  private queue: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly id: Id,
    private readonly customer: Id,
  ) {}

  readonly subscribe = (watcher: () => void) => {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  };

  readonly getView = () => this.view;

  readonly getDraft = () => this.draft;
  keepDraft(text: string): void {
    this.draft = text;
  }

  /** The shop takes no more messages here, as a failed one has shown. */
  whenClosed(tell: () => void) {
    this.onClosed = tell;
    return () => {
      if (this.onClosed === tell) this.onClosed = undefined;
    };
  }

  /** The customer comes in. Options they have left without a choice are not offered any longer. */
  open(): void {
    const messages = this.view.messages.filter((one) => !one.is_fake_message || isUnsent(one));
    this.change({ messages });
    void this.load();
  }

  /** The newest page. What the server doesn't have yet stays. */
  private async load(): Promise<void> {
    try {
      const answer = await this.ask({});
      const left = await unsentMessages(this.id);
      if (!answer) return;
      const page = pageOf(answer);
      this.isNew = page.length === 0 && Number(answer.status_code) === 200;
      this.take(answer, withAnswer(laterThan(page, this.view.messages), left));
      this.change({ status: 'shown', older: 'waiting' });
    } catch {
      if (this.view.status === 'shown') return;
      const left = await unsentMessages(this.id);
      this.change({ messages: withAnswer(this.view.messages, left), status: 'failed' });
    }
  }

  retry(): void {
    this.change({ status: 'loading' });
    void this.load();
  }

  /** What has been written since. */
  async look(): Promise<void> {
    if (this.view.status !== 'shown') return this.load();
    try {
      this.take(await this.ask({ last_message_id: this.received, new_message: 1 }));
    } catch {
      // The next look follows.
    }
  }

  async loadOlder(): Promise<void> {
    const { status, older, messages } = this.view;
    const last_message_id = oldestId(messages);
    if (status !== 'shown' || older === 'loading' || older === 'none' || !last_message_id) return;
    this.change({ older: 'loading' });
    try {
      const answer = await this.ask({ last_message_id });
      // The chat may have been opened anew meanwhile: a page far above would leave a gap.
      const isNext = sameId(oldestId(this.view.messages), last_message_id);
      if (isNext) this.take(answer);
      const isEnd = isNext && answer && pageOf(answer).length === 0;
      this.change({ older: isEnd ? 'none' : 'waiting' });
    } catch {
      this.change({ older: 'failed' });
    }
  }

  write(text: string): void {
    if (!text.trim()) return;
    const message = this.build(text, TYPED);
    this.show(message);
    void this.send(message);
  }

  /** Sends again what has failed. It may have arrived all the same: only its answer was lost. */
  async writeAgain(uuid: string): Promise<void> {
    const failed = this.view.messages.find((one) => one.uuid === uuid && one.sendFail);
    if (!failed) return;
    const again = { ...failed, sendFail: false, create_at: stampNow() };
    this.replace(uuid, again);
    try {
      this.take(await this.ask({ limit: LOOK_BACK }));
    } catch {
      this.replace(uuid, { ...again, sendFail: true });
      return;
    }
    if (!this.isWaiting(uuid)) return;

    const id = newUuid();
    const copy = { ...again, id, uuid: id };
    this.replace(uuid, copy);
    void forgetUnsent(this.id, [uuid]);
    this.answers.set(id, this.answers.get(uuid) ?? []);
    await this.send(copy);
  }

  /** A question of the bot is the customer's message, unless it has options to choose from first. */
  put(question: Partial<ChatBotQuestion>, answers: ChatBotAnswer[], byShop = false): void {
    const isSent = !byShop && !question.option?.length;
    const message = this.build(question.content ?? '', {
      type: question.type,
      option: question.option ?? [],
      send_from: byShop ? 0 : 1,
      status_collect_mail: answers[0]?.status_collect_mail ?? 0,
      url: isSent ? SENT_BY_CUSTOMER : undefined,
    });
    this.answers.set(message.uuid, answers);
    this.show(message);
    if (isSent) void this.send(message);
  }

  choose({ uuid = '' }: ChatMessage, { id, option, type }: ChatBotOption): void {
    const { messages } = this.view;
    const asked = messages.find((one) => one.uuid === uuid);
    // A second press comes before the options are gone.
    if (!asked?.option?.length) return;
    const answers = this.answers.get(uuid) ?? [];
    if (asked.is_fake_message) this.drop(uuid);
    else {
      this.change({
        messages: messages.map((one) => (one === asked ? { ...one, option: [] } : one)),
      });
    }
    this.put(
      {
        content:
          Number(type) === WHOLE_TEXT
            ? option
            : t('chatScreen.at_reservation_time', { value: option }),
        type,
      },
      answers.filter(({ option_id }) => sameId(option_id, id)),
    );
  }

  /** The bot's first words in an empty chat. */
  greet(): void {
    if (!this.isNew || this.view.messages.length > 0) return;
    this.isNew = false;
    this.say({ question_id: 0, answer: t('chatScreen.mgsTemplateChatBot') });
  }

  /** The server has the message: now the bot answers it. */
  private goOn(uuid: string): void {
    const answers = this.answers.get(uuid) ?? [];
    this.answers.delete(uuid);
    arrayPlusDelay(answers, (answer) => this.say(answer), ANSWER_STEP);
  }

  private say({ answer, status_collect_mail = 0 }: ChatBotAnswer): void {
    if (!answer || !this.isOurs()) return;
    const said = { type: 1, status_collect_mail, url: SENT_BY_BOT };
    const message = this.build(answer, { ...said, send_from: 0 });
    const { id, uuid, chat_channel_id } = message;
    this.show(message);
    const bot = { sender_id: 'BOT', seen: 1 };
    void this.send({ id, uuid, chat_channel_id, message: answer, ...said, ...bot });
  }

  private build(text: string, fields: Partial<ChatMessage>) {
    const uuid = newUuid();
    return {
      id: uuid,
      uuid,
      chat_channel_id: this.id,
      message: text.trim(),
      is_send: '0',
      create_at: stampNow(),
      is_fake_message: true,
      send_from: 1,
      option: [],
      url: SENT_BY_CUSTOMER,
      ...fields,
    };
  }

  private send(message: ChatMessage): Promise<void> {
    if (Number(message.type) === 0) void keepUnsent(this.id, message);
    const sending = this.queue.then(() => this.deliver(message));
    this.queue = sending;
    return sending;
  }

  private async deliver(message: ChatMessage): Promise<void> {
    const { uuid = '', url = SENT_BY_CUSTOMER } = message;
    if (!this.isOurs()) return this.drop(uuid);
    try {
      const answer = await createNewChatMessage({ ...message, url });
      if (!responseSuccess(answer)) throw answer;
      if (!this.isOurs()) return;
      void forgetUnsent(this.id, [uuid]);
      const { data } = answer.data;
      // Without a record of it the next look brings one.
      if (data?.id) this.replace(uuid, { ...data, uuid });
      this.goOn(uuid);
    } catch (failure) {
      if (this.isOurs()) this.fail(message, failure);
    }
  }

  private fail(message: ChatMessage, failure: unknown): void {
    const { uuid = '' } = message;
    // Meanwhile the server may have shown that it has the message.
    if (!this.isWaiting(uuid)) return;
    if (message.url === SENT_BY_BOT) {
      this.drop(uuid);
    } else {
      const failed = { ...message, sendFail: true };
      this.replace(uuid, failed);
      if (Number(message.type) === 0) void keepUnsent(this.id, failed);
    }
    const { data } = (failure ?? {}) as Partial<Answer<{ message_id?: string } | null>>;
    if (data?.message_id === 'CLOSE') this.onClosed?.();
  }

  private async ask(page: Omit<ChatPage, 'channel_id'>): Promise<ChatAnswer | undefined> {
    const answer = await recordOf(getChatDetail({ channel_id: this.id, ...page }));
    return this.isOurs() ? answer : undefined;
  }

  private take(answer: ChatAnswer | undefined, messages: ChatMessage[] = this.view.messages): void {
    if (!answer) return;
    const page = pageOf(answer);
    const uuids = page.map(({ uuid = '' }) => uuid);
    void forgetUnsent(this.id, uuids);
    this.received = Math.max(this.received, newestReceivedId(page));
    this.change({
      messages: withAnswer(messages, answer.data),
      isInvited: this.view.isInvited || invitesReply(page),
    });
    if (page.length > 0) this.markRead();
    uuids.forEach((uuid) => this.goOn(uuid));
  }

  /** The badge goes at once, not only with the next list of chats. */
  private markRead(): void {
    const { chatList } = getState().chat;
    if (!chatList.some(({ id, is_new_message }) => sameId(id, this.id) && isTrue(is_new_message))) {
      return;
    }
    const read = { is_new_message: 0, message_unread: 0 };
    dispatch(
      updateChatListAction(
        chatList.map((chat) => (sameId(chat.id, this.id) ? { ...chat, ...read } : chat)),
      ),
    );
  }

  private isWaiting(uuid: string): boolean {
    return this.view.messages.some((one) => one.uuid === uuid && one.is_fake_message);
  }

  private drop(uuid: string): void {
    this.change({ messages: this.view.messages.filter((one) => one.uuid !== uuid) });
  }

  private show(message: ChatMessage): void {
    this.change({ messages: [message, ...this.view.messages] });
  }

  /** One that was moved in time takes its new place. */
  private replace(uuid: string, message: ChatMessage): void {
    const { messages } = this.view;
    const old = messages.find((one) => one.uuid === uuid);
    if (!old) return;
    const next = { ...message, option: old.option };
    this.change({
      messages:
        next.create_at === old.create_at || !next.is_fake_message
          ? messages.map((one) => (one === old ? next : one))
          : [next, ...messages.filter((one) => one !== old)],
    });
  }

  private change(part: Partial<ChatView>): void {
    this.view = { ...this.view, ...part };
    this.watchers.forEach((watcher) => watcher());
  }

  private isOurs(): boolean {
    return sameId(customerId(), this.customer);
  }
}

const chats = new Map<string, Chat>();
let session = '';

/** Kept for as long as the customer is signed in. */
export function chatOf(channel: Id): Chat {
  const { auth } = getState();
  if (session !== getAccessToken(auth)) chats.clear();
  session = getAccessToken(auth);
  const chat = chats.get(String(channel)) ?? new Chat(channel, getCustomerID(auth));
  chats.set(String(channel), chat);
  return chat;
}
