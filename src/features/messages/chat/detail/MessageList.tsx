import dayjs from 'dayjs';
import { useEffect, useRef, useState } from 'react';
import { FlatList, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { useClock } from '@/data/util/useClock';
import { now } from '@/platform/clock';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ChatMessage } from '@/types/chat';
import type { ChatChannel } from '@/types/state';
import { accentText, font, radius, surface, TARGET } from '@/ui/look';
import { Spinner } from '@/ui/Spinner';
import { Icon, Retry, Text, Touchable } from '@/ui/UiKit';

import { dayLabel, isOwn, keyOf } from './chat.rules';
import { MessageChatItemComponent } from './MessageChatItemComponent';
import type { useChat } from './useChat';

type Props = { channel: ChatChannel } & Pick<
  ReturnType<typeof useChat>,
  'chat' | 'messages' | 'status' | 'older' | 'shopData'
>;

/** So close to the newest message one reads along. */
const NEAR = 120;

/** The newest message stands at the bottom: the list is drawn upside down. */
export function MessageList({ channel, chat, messages, status, older, shopData }: Props) {
  const styles = useStyles(sheet);
  useClock();
  const today = dayjs(now()).format('YYYY-MM-DD');
  const { list, hasNews, toNewest, onScroll } = useNewestInSight(messages);

  return (
    <View style={styles.fill}>
      <FlatList
        ref={list}
        testID="messages"
        inverted
        data={messages}
        extraData={[today, shopData]}
        keyExtractor={keyOf}
        renderItem={({ item, index }) => (
          <MessageChatItemComponent
            item={item}
            day={dayLabel(item, messages[index + 1], today)}
            shopData={shopData}
            channel={channel}
            chat={chat}
          />
        )}
        maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: NEAR }}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="interactive"
        scrollEventThrottle={100}
        onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
          onScroll(contentOffset.y);
          const above = contentSize.height - layoutMeasurement.height - contentOffset.y;
          const hasScrolled = contentOffset.y > 0;
          if (hasScrolled && older !== 'failed' && above < layoutMeasurement.height / 2) {
            void chat.loadOlder();
          }
        }}
        contentContainerStyle={styles.content}
        ListFooterComponent={
          <View style={styles.older}>
            {older === 'loading' && <Spinner color={Colors.persimmon} />}
            {older === 'failed' && <Retry onPress={() => chat.loadOlder()} />}
            {status === 'failed' && <Retry onPress={() => chat.retry()} />}
          </View>
        }
      />
      {hasNews && (
        <Touchable onPress={toNewest} style={styles.news}>
          <Icon name="angle-down" size={16} color={Colors.persimmon} />
          <Text style={styles.newsText}>{t('chatScreen.new_messages')}</Text>
        </Touchable>
      )}
    </View>
  );
}

/** Follows the conversation, but never takes away what the customer is reading further up. */
function useNewestInSight(messages: readonly ChatMessage[]) {
  const list = useRef<FlatList<ChatMessage>>(null);
  const offset = useRef(0);
  const [hasNews, setNews] = useState(false);
  const newest: ChatMessage | undefined = messages[0];
  const key = newest && keyOf(newest);
  const isMine = !!newest && isOwn(newest);

  const toNewest = () => {
    setNews(false);
    list.current?.scrollToOffset({ offset: 0, animated: true });
  };
  const follow = useRef(toNewest);
  useEffect(() => {
    follow.current = toNewest;
  });
  useEffect(() => {
    if (isMine || offset.current < NEAR) follow.current();
    else setNews(true);
  }, [key, isMine]);

  const onScroll = (y: number) => {
    offset.current = y;
    if (hasNews && y < NEAR) setNews(false);
  };
  return { list, hasNews, toNewest, onScroll };
}

const sheet = createDynamicStyle({
  fill: { flex: 1 },
  content: { paddingHorizontal: 12, paddingVertical: 8 },
  older: { minHeight: 8, alignItems: 'center' },
  news: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 18,
    borderRadius: radius.pill,
    backgroundColor: surface,
    shadowColor: Colors.black,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.2,
    shadowRadius: 6,
    elevation: 4,
  },
  newsText: { fontSize: font.small, fontWeight: 'bold', color: accentText },
});
