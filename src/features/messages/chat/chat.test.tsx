import { act, render, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { clearAllMessageChatError } from '@/data/session/unsentMessages';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { updateChatIntervalValueAction } from '@/data/store/actions/chat';
import { getBadgeChat } from '@/data/util/badges';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow, shiftClock } from '@/platform/clock';
import { App, openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice, type } from '@/testing/hands';
import { front } from '@/testing/screens';
import type { ChatMessage } from '@/types/chat';

import { chatOf } from './detail/Chat';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ChatListScreen: jest.requireActual('./list/ChatListScreen').ChatListScreen,
    ChatListShop: jest.requireActual('./newChat/ChatListShop').ChatListShop,
    ChatDetailScreen: jest.requireActual('./detail/ChatDetailScreen').ChatDetailScreen,
  }),
);

const PATH = 'chats/get_data_chat';
const PERIOD = 30000;
const FIELD = 'お問い合わせ内容を入力';
const AGAIN = '送信できませんでした。もう一度送信する';
const GREETING = /べるもら新宿西口店へようこそ/;

const shop = { shop_id: 41, shop_no: '1301', shop_name: '新宿西口店' };
const open = (item: object) => openScreen('ChatDetailScreen', { item: { ...shop, ...item } });

interface Sent {
  url: string;
  message?: string;
  uuid?: string;
  last_message_id?: number;
}
const sent = async (url: string) =>
  (await backend.requests(PATH)).map(({ body }) => body as Sent).filter((one) => one.url === url);
const written = async () => (await sent('create_new_chat_message')).map(({ message }) => message);

const isShown = (text: string | RegExp) => screen.findByText(text);
/** The days, the newest message first. */
const days = () =>
  screen.getAllByText(/^(今日|昨日|\d+\/\d+\(.\))$/).map((day) => day.props.children);

const look = () => act(async () => shiftClock(PERIOD));
const page = (data: unknown) => backend.next(PATH, { body: { status_code: 200, data } });
const message = (id: number, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id,
  uuid: `u${id}`,
  message: `${id}番`,
  create_at: '2027-01-06 09:00:00',
  send_from: 0,
  type: 1,
  ...fields,
});

beforeEach(async () => {
  dispatch(clearAllDataAuth());
  // As after a logout: the next customer may have the same token here.
  await clearAllMessageChatError();
  chatOf(0);
  dispatch(updateChatIntervalValueAction(PERIOD));
  await signIn();
});

test('a message stands there at once, and is sent once', async () => {
  await open({ id: 501 });
  await screen.findByText(/ご来店ありがとうございます/);
  await type(FIELD, '  明日伺います ');
  await pressTwice('送信');
  expect(screen.getByText('明日伺います')).toBeOnTheScreen();
  await type(FIELD, '   ');
  await press('送信');
  expect(await written()).toEqual(['明日伺います']);

  await look();
  await screen.findByText(/折り返しご連絡します/);
  expect(await screen.findByText('既読')).toBeOnTheScreen();
  expect(screen.getAllByText('明日伺います')).toHaveLength(1);
});

test('what was being written is still there when the chat is opened again', async () => {
  await open({ id: 501 });
  await type(FIELD, '明日の');
  await act(async () => NavigationHelper.goBack());
  await open({ id: 501 });
  expect(await screen.findByDisplayValue('明日の')).toBeOnTheScreen();
});

test('what could not be sent is sent again by a press, but not what has arrived all the same', async () => {
  await open({ id: 501 });
  await screen.findByText(/ご来店ありがとうございます/);
  const release = await backend.hold(PATH, { status: 500 });
  await type(FIELD, '遅れます');
  await press('送信');
  expect(await screen.findByLabelText('送信中')).toBeOnTheScreen();
  await act(release);
  await pressOn(await screen.findByLabelText(AGAIN));
  await waitFor(() => expect(screen.queryByLabelText('送信中')).toBeNull());
  expect(await written()).toEqual(['遅れます', '遅れます']);
  const [first, second] = await sent('create_new_chat_message');
  expect(first.uuid).not.toBe(second.uuid);

  await backend.next(PATH, { status: 502, isDone: true });
  await type(FIELD, '駅に着きました');
  await press('送信');
  await pressOn(await screen.findByLabelText(AGAIN));
  await waitFor(() => expect(screen.queryByLabelText('送信中')).toBeNull());
  expect(screen.queryByLabelText(AGAIN)).toBeNull();
  expect(screen.getAllByText('駅に着きました')).toHaveLength(1);
  expect(await written()).toHaveLength(3);
});

test('a message that still waits is not sent as the next customer', async () => {
  await open({ id: 501 });
  await screen.findByText(/ご来店ありがとうございます/);
  const release = await backend.hold(PATH);
  for (const text of ['一つ目', '二つ目']) {
    await type(FIELD, text);
    await press('送信');
  }
  await act(async () => void dispatch(clearAllDataAuth()));
  await signIn('royal');
  await act(release);
  expect(await written()).toEqual(['一つ目']);
});

test('a closed chat is left', async () => {
  await open({ id: 501 });
  await screen.findByText(/ご来店ありがとうございます/);
  await backend.next(PATH, { status: 400, body: { message_id: 'CLOSE' } });
  await type(FIELD, 'こんにちは');
  await press('送信');
  await screen.findByText('このチャットは終了したため、返信することができません。');
  await press('OK');
  await waitFor(() => expect(front().place).not.toContain('ChatDetailScreen'));
});

test('the bot greets, and answers once the question has been sent', async () => {
  await page([]);
  await open({ id: 501 });
  await screen.findByText(GREETING);
  await waitFor(async () => expect(await sent('create_new_chat_message_for_DWB')).toHaveLength(1));

  await press('遅れそう');
  await screen.findByText('10分遅れます');
  await pressTwice('10分遅れます');
  expect(await screen.findByText('予約時間に10分遅れます')).toBeOnTheScreen();
  expect(await screen.findByText(/お気をつけて/)).toBeOnTheScreen();
  expect(screen.queryByText('20分遅れます')).toBeNull();
  expect(await written()).toEqual(['予約時間に10分遅れます']);
});

test('what the shop writes while the bot answers arrives as well', async () => {
  await open({ id: 501 });
  await screen.findByText(/ご来店ありがとうございます/);
  await type(FIELD, '教えてください');
  await press('送信');
  await press('場所');
  await screen.findByText(/です。地図は/);
  await waitFor(async () => expect(await sent('create_new_chat_message_for_DWB')).toHaveLength(1));
  await look();
  expect(await screen.findByText(/折り返しご連絡します/)).toBeOnTheScreen();
});

test('older messages come page by page, with their days, which turn at midnight', async () => {
  setNow('2027-01-06T23:59:30');
  const pageTo = (last: number) =>
    page(
      [last, last - 1, last - 2, last - 3].map((id) =>
        message(id, { create_at: `2027-01-0${id > 98 ? 6 : id > 94 ? 5 : 3} 09:00:00` }),
      ),
    );
  await pageTo(100);
  await open({ id: 501 });
  await isShown('100番');
  const list = screen.getByTestId('messages');
  const scrollTo = (y: number) =>
    fireEvent.scroll(list, {
      nativeEvent: {
        contentOffset: { y, x: 0 },
        contentSize: { height: 2000, width: 375 },
        layoutMeasurement: { height: 600, width: 375 },
      },
    });
  await pageTo(96);
  await scrollTo(1390);
  await scrollTo(1400);
  await isShown('93番');
  const { last_message_id } = (await sent('get_chat_message')).at(-1)!;
  expect(last_message_id).toBe(97);
  expect(await sent('get_chat_message')).toHaveLength(2);
  expect(days()).toEqual(['今日', '昨日', '1/3(日)']);

  // What arrives meanwhile waits below.
  await page([message(101, { create_at: '2027-01-06 23:59:40' })]);
  await look();
  await isShown('新しいメッセージ');
  expect(days()).toEqual(['昨日', '1/5(火)', '1/3(日)']);
});

test.each([{ status: 500 }, { html: '<p>busy</p>' }])(
  'what could not be read is told, and read by the next look: %j',
  async (failure) => {
    await backend.next(PATH, failure);
    await open({ id: 501 });
    await isShown('読み込めませんでした');
    await look();
    await isShown(/ご来店ありがとうございます/);
    expect(await sent('create_new_chat_message_for_DWB')).toEqual([]);
  },
);

test('without its shop and its bot a chat names the shop, and offers to read them again', async () => {
  const bot = await backend.hold('chats/chat_bot_questions_answers', { status: 500 });
  const shops = await backend.hold('shops.json', { status: 500 });
  await page([message(1, { message: 'shop_nameです。' })]);
  await open({ id: 501 });
  await isShown('新宿西口店です。');
  await act(bot);
  await act(shops);
  const found = ['東新宿西口店', '新宿西口店'].map((shop_name) => ({ Shop: { shop_name } }));
  await backend.next('shops.json', { body: found });
  await press('もう一度読み込む');
  await isShown('遅れそう');
  await isShown('新宿西口店です。');
  await waitFor(() => expect(screen.queryByText('もう一度読み込む')).toBeNull());
});

test('a question keeps its options and its place, whatever arrives late', async () => {
  const release = await backend.hold(PATH, { body: { status_code: 200, data: [message(1)] } });
  await render(<App />);
  const item = { ...shop, id: 501 };
  await act(async () => NavigationHelper.navigate('ChatDetailScreen', { item }));
  await press('遅れそう');
  await act(release);
  await isShown('1番');
  await isShown('10分遅れます');

  // The clock of this phone is behind.
  setNow('2027-01-06T08:00:00');
  await press('遅れそう');
  await page([message(2, { create_at: '2027-01-06 09:00:05' })]);
  await look();
  await isShown('2番');
  const texts = screen.getAllByText(/^(\d番|予約の時間に遅れそうです。)$/);
  expect(texts.map((text) => text.props.children).flat()).toEqual([
    '2番',
    '予約の時間に遅れそうです。',
    '予約の時間に遅れそうです。',
    '1番',
  ]);
});

test('after a missed appointment the shop asks once, and only a choice is sent', async () => {
  await open({ id: 501, force_cancel: 'true' });
  await isShown('ご予約の時間を過ぎています。');
  await look();
  expect(screen.getAllByText('ご予約の時間を過ぎています。')).toHaveLength(1);
  expect(screen.queryByText('ご来店の確認')).toBeNull();
  await press('向かっています');
  await isShown('お待ちしております。');
  expect(await written()).toEqual(['向かっています']);
});

test('where the shop alone may write there is no field, until it has written', async () => {
  await backend.next('chats/check_status_free_text', { body: { status_free_text: false } });
  // Nor is there a bot.
  await backend.next('chats/chat_bot_questions_answers', { body: [] });
  await open({ id: 501 });
  await isShown(/ご来店ありがとうございます/);
  expect(screen.queryByText('もう一度読み込む')).toBeNull();
  await waitFor(() => expect(screen.queryByLabelText(FIELD)).toBeNull());
  await page([message(99990, { type: 0, last_message_create: '2026-12-20 10:00:00' })]);
  await look();
  await isShown('99990番');
  expect(screen.queryByLabelText(FIELD)).toBeNull();
  await page([message(99991, { type: 0, last_message_create: '2027-01-05 10:00:00' })]);
  await look();
  expect(await screen.findByLabelText(FIELD)).toBeOnTheScreen();
});

describe('the list of chats', () => {
  const openList = async () => {
    await openScreen('ChatListScreen');
    await idle();
  };

  test('shows what is new, until it has been read', async () => {
    await page([
      { ...shop, id: 501, is_new_message: 1, message_unread: 2, last_message: 'shop_nameです' },
    ]);
    await backend.next('chats/get_shop_reservation', { body: { reservations: [], orders: [] } });
    await openList();
    await press('新宿西口店です');
    await isShown(/ご来店ありがとうございます/);
    expect(getBadgeChat(getState().chat.chatList)).toBe(0);
  });

  test('says whether there are none or they could not be read', async () => {
    await backend.next(PATH, { status: 500 });
    await openList();
    await isShown('読み込めませんでした');
    await page([]);
    await press('もう一度読み込む');
    await isShown('現在チャット履歴がございません。');
    await act(async () => void dispatch(clearAllDataAuth()));
    await isShown('ログインできない方はこちら');
  });

  test('begins a chat with a shop where there is a booking', async () => {
    const none = { body: { reservations: [], orders: [] }, times: 2 };
    await backend.next('chats/get_shop_reservation', none);
    await openList();
    await press('新規連絡');
    await isShown('予約情報が無いため、店舗へは連絡できません。');
    await press('OK');
    await press('新規連絡');
    await isShown('施術済（過去のご予約）の店舗');
    expect(screen.queryByText('予約中（これからのご予約）の店舗')).toBeNull();
    await press('池袋東口店');
    await waitFor(() => expect(front().place).toContain('ChatDetailScreen'));
    expect(front().params).toMatchObject({ item: { shop_name: '池袋東口店' } });
  });
});
