import { memo } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ChatMessage, ChatShopContact } from '@/types/chat';
import type { ChatChannel } from '@/types/state';
import { accentText, font, quietText, radius, surface, TARGET } from '@/ui/look';
import { Icon, IconButton, Text, Touchable } from '@/ui/UiKit';

import { ParsedTextComponent } from '../bot/ParsedTextComponent';
import type { Chat } from './Chat';
import { isOnItsWay, isOwn } from './chat.rules';

interface Props {
  item: ChatMessage;
  /** Above the first message of a day. */
  day?: string;
  shopData?: ChatShopContact['Shop'];
  channel: ChatChannel;
  chat: Chat;
}

export const MessageChatItemComponent = memo(function MessageChatItemComponent({
  item,
  day,
  shopData,
  channel,
  chat,
}: Props) {
  const styles = useStyles(sheet);
  const own = isOwn(item);
  return (
    <View>
      {!!day && <Text style={styles.day}>{day}</Text>}
      <View style={[styles.row, own && styles.ownRow]}>
        <View style={[styles.bubble, own ? styles.own : styles.theirs]}>
          <ParsedTextComponent
            style={styles.text}
            shopData={shopData}
            urlType={channel.url_type}
            urlForBookingOnlineSp={channel.url_for_booking_online_sp}
            params={item.data_to_calendar}
          >
            {item.message ?? ''}
          </ParsedTextComponent>
          {item.option?.map((option) => (
            <Touchable
              key={String(option.id)}
              onPress={() => chat.choose(item, option)}
              style={styles.option}
            >
              <Text style={styles.optionText}>{option.option}</Text>
            </Touchable>
          ))}
        </View>
        <MessageState item={item} onResend={() => chat.writeAgain(item.uuid ?? '')} />
      </View>
    </View>
  );
});

function MessageState({ item, onResend }: { item: ChatMessage; onResend: () => void }) {
  const styles = useStyles(sheet);
  if (item.sendFail) {
    return (
      <IconButton accessibilityLabel={t('chatScreen.send_again')} onPress={onResend}>
        {/* Drawn, not loaded: it is needed when there is no connection. */}
        <Icon name="reload" size={22} color={Colors.persimmon} />
      </IconButton>
    );
  }
  if (isOnItsWay(item)) {
    return (
      <View accessible accessibilityLabel={t('chatScreen.on_its_way')} style={styles.state}>
        <Icon name="clock" size={14} color={Colors.chineseSilver} />
      </View>
    );
  }
  if (!item.create_at || item.is_fake_message) return null;
  return (
    <View style={styles.state}>
      {isOwn(item) && Number(item.un_read) === 1 && (
        <Text style={styles.note}>{t('chatScreen.seen')}</Text>
      )}
      <Text style={styles.note}>{item.create_at.slice(11, 16)}</Text>
    </View>
  );
}

const CORNER = 18;
const TAIL = 4;

const sheet = createDynamicStyle({
  day: {
    alignSelf: 'center',
    marginVertical: 12,
    paddingHorizontal: 12,
    paddingVertical: 3,
    borderRadius: radius.pill,
    overflow: 'hidden',
    fontSize: font.note,
    color: quietText,
    backgroundColor: createDynamicValue('#E4E6EA', Colors.bgGreyWhiteDarkMode),
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', marginVertical: 4 },
  ownRow: { flexDirection: 'row-reverse' },
  bubble: {
    flexShrink: 1,
    maxWidth: '78%',
    paddingHorizontal: 14,
    paddingVertical: 9,
    borderRadius: CORNER,
  },
  own: {
    borderBottomRightRadius: TAIL,
    backgroundColor: createDynamicValue('#FFDCCB', '#7B3B1D'),
  },
  theirs: { borderBottomLeftRadius: TAIL, backgroundColor: surface },
  text: { fontSize: font.body, lineHeight: textSize(22) },
  option: {
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: accentText,
    borderRadius: radius.field,
    backgroundColor: createDynamicValue(Colors.white, Colors.blackRussian),
  },
  optionText: { fontSize: font.body, fontWeight: 'bold', color: accentText },
  state: { alignItems: 'center', marginHorizontal: 6, marginBottom: 2 },
  note: { fontSize: textSize(11), lineHeight: textSize(15), color: quietText },
});
