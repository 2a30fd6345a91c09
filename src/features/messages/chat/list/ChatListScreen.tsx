import { FlatList, Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { keyExtractor } from '@/data/util/lists';
import { LoginScreen } from '@/features/auth/login/LoginScreen';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { accentText, font, hairline, page, TARGET } from '@/ui/look';
import { EmptyState, LoadState, Text, Touchable } from '@/ui/UiKit';

import { ChatItemComponent } from './ChatItemComponent';
import { useChatList } from './useChatList';

/** The tab of the customer's chats with the shops; guests sign in here first. */
export function ChatListScreen({ route }: ScreenProps) {
  const styles = useStyles(sheet);
  const chats = useChatList();
  if (!chats.isSignedIn) return <LoginScreen route={route} hiddenBackButton />;

  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        <Image
          source={Images.MESSAGE_IC}
          resizeMode="contain"
          tintColor={Colors.persimmon}
          style={styles.icon}
        />
        <Text accessibilityRole="header" level={1} numberOfLines={1} style={styles.title}>
          {t('chatScreen.chat_list')}
        </Text>
        <Touchable once eventName="new_chat" onPress={chats.startNew} style={styles.start}>
          <Text style={styles.startLabel}>{t('chatScreen.new_contact')}</Text>
        </Touchable>
      </View>
      <LoadState
        status={chats.status}
        onRetry={chats.reload}
        empty={<EmptyState image={Images.CHAT_NO_ITEM} title={t('chatScreen.no_chat_item')} />}
      >
        <FlatList
          data={chats.channels}
          keyExtractor={keyExtractor}
          renderItem={({ item }) => <ChatItemComponent item={item} />}
        />
      </LoadState>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  bar: {
    minHeight: Dimens.navBarHeight,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    borderBottomWidth: 0.5,
    borderBottomColor: hairline,
  },
  icon: { width: 22, height: 22, marginRight: 8 },
  title: { flex: 1, fontSize: font.heading, fontWeight: 'bold' },
  start: { minHeight: TARGET, justifyContent: 'center', paddingHorizontal: 16 },
  startLabel: { fontSize: font.body, fontWeight: 'bold', color: accentText },
});
