import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';

import { checkStatusFreeText, getChatBotQuestionsAnswers, getShopName } from '@/data/api/chat';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue, sameId } from '@/data/util/compare';
import { showError } from '@/data/util/popups';
import { listOf, recordOf, successOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { every } from '@/platform/clock';
import { UrlType } from '@/resources/constants/booking';
import { CHATBOT } from '@/resources/constants/messages';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ChatBotQuestion } from '@/types/chat';
import type { ChatChannel } from '@/types/state';

import { chatOf } from './Chat';
import { shopIn } from './chat.rules';

/** The shop's question after a missed appointment; it is never offered. */
const AFTER_NO_SHOW = 3;
const NO_SHOW_SENDER = 'ReservationNoShowShell_cancel';
/** Shops that are booked on the web answer these there. */
const ANSWERED_BY_BOOKING = ['指名予約', '空き時間'];

export type OpenChannel = ChatChannel & { id: Id };

export function useChat(channel: OpenChannel) {
  const { id, shop_id, shop_no, shop_name } = channel;
  const [chat] = useState(() => chatOf(id));
  const view = useSyncExternalStore(chat.subscribe, chat.getView, chat.getView);
  const { status, messages } = view;

  const shop = useRead(shop_name, () => listOf(getShopName(shop_name ?? '')));
  const permission = useRead(`${id}`, () => recordOf(checkStatusFreeText(id)));
  // A shop without a bot may answer an empty list.
  const botRead = useRead(
    shop_id ? `${shop_id}` : undefined,
    async () => (await successOf(getChatBotQuestionsAnswers(shop_id)))?.data,
  );
  const bot = botRead.data;
  const isBotActive = Number(bot?.status_chat_bot) === CHATBOT.STATUS_CHAT_BOT_ACTIVE;
  const questions = (isBotActive && bot?.questions) || [];
  const ask = (question: ChatBotQuestion, byShop = false) =>
    chat.put(
      question,
      (bot?.answers ?? []).filter(({ question_id }) => sameId(question_id, question.id)),
      byShop,
    );

  const period = useAppSelector((state) => state.chat.timeInterval);
  const visit = useVisit();
  useEffect(() => chat.open(), [chat]);
  useEffect(() => {
    if (period && visit > 1) void chat.look();
  }, [chat, period, visit]);
  // Only in front: what is read counts as seen.
  const isHere = visit > 0;
  useEffect(() => {
    if (period && isHere) return every(period, () => void chat.look());
  }, [chat, isHere, period]);

  useEffect(
    () =>
      chat.whenClosed(() =>
        showError(t('AppName'), t('chatScreen.channel_chat_closed'), () => {
          // A link of the chat may have been followed since.
          if (NavigationHelper.getCurrentRouteName() === 'ChatDetailScreen') {
            NavigationHelper.goBack();
          }
        }),
      ),
    [chat],
  );

  useEffect(() => {
    if (isBotActive) chat.greet();
  }, [chat, isBotActive, view]);

  const isAfterNoShow = isTrue(channel.force_cancel) || messages[0]?.sender_id === NO_SHOW_SENDER;
  const hasAsked = useRef(false);
  useEffect(() => {
    const question = questions.find(({ type }) => Number(type) === AFTER_NO_SHOW);
    if (!isAfterNoShow || status !== 'shown' || !question || hasAsked.current) return;
    hasAsked.current = true;
    ask(question, true);
  });

  const named = useMemo(() => ({ shop_name, shop_id: shop_no }), [shop_name, shop_no]);
  const failed = [shop, botRead].filter((read) => read.status === 'error');
  return {
    ...view,
    chat,
    shopData: shopIn(shop.data ?? [], channel) ?? named,
    /** Reads again what the chat lacks beside its messages. */
    complete:
      failed.length > 0 ? () => void failed.forEach((read) => void read.reload()) : undefined,
    questions: questions.filter(({ type }) => Number(type) !== AFTER_NO_SHOW),
    onPressQuestion: (question: ChatBotQuestion) => {
      const isOnWeb = sameId(channel.url_type, UrlType.OFFLINE);
      if (isOnWeb && ANSWERED_BY_BOOKING.includes(question.title ?? '')) {
        NavigationHelper.navigate('WebViewScreen', { uri: channel.url_for_booking_online_sp });
      } else ask(question);
    },
    canWrite: view.isInvited || isTrue(permission.data?.status_free_text ?? true),
  };
}
