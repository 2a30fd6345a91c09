import { useMemo } from 'react';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import type { ScreenProps } from '@/types/routes';
import type { ChatChannel } from '@/types/state';
import { KeyboardRoom } from '@/ui/KeyboardRoom';
import { ground, page } from '@/ui/look';
import { LoadState, Retry } from '@/ui/UiKit';

import { ChatBotQuesitionComponet } from '../bot/ChatBotQuesitionComponet';
import { withKnown } from './chat.rules';
import { ChatHeader } from './ChatHeader';
import { ChatInput } from './ChatInput';
import { MessageList } from './MessageList';
import { useChat, type OpenChannel } from './useChat';

interface Params {
  item: ChatChannel;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ChatDetailScreen: Params;
  }
}

/** The messages between the customer and a shop. */
export function ChatDetailScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const given = route.params?.item;
  const channels = useAppSelector(({ chat }) => chat.chatList);
  const item = useMemo(() => withKnown(given ?? {}, channels), [given, channels]);
  return (
    <KeyboardRoom style={styles.screen}>
      <ChatHeader channel={item} />
      {/* A push message may put another chat in its place. */}
      {!!item.id && <Conversation key={String(item.id)} channel={{ ...item, id: item.id }} />}
    </KeyboardRoom>
  );
}

function Conversation({ channel }: { channel: OpenChannel }) {
  const styles = useStyles(sheet);
  const chat = useChat(channel);
  const { status, messages } = chat;
  return (
    <View style={styles.conversation}>
      {messages.length > 0 || status === 'shown' ? (
        <MessageList channel={channel} {...chat} />
      ) : (
        <LoadState
          status={status === 'failed' ? 'error' : 'loading'}
          onRetry={() => chat.chat.retry()}
        />
      )}
      {status === 'shown' && chat.complete && (
        <Retry onPress={chat.complete} style={styles.incomplete} />
      )}
      <ChatBotQuesitionComponet questions={chat.questions} onPress={chat.onPressQuestion} />
      <ChatInput isOpen={chat.canWrite} chat={chat.chat} />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  conversation: { flex: 1 },
  incomplete: { paddingHorizontal: 16, paddingTop: 8, backgroundColor: page },
});
