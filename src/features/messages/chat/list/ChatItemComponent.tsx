import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import type { ChatChannel } from '@/types/state';
import { font, hairline, quietText } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { previewOf } from '../bot/tokens.rules';
import { ShopPicture } from '../ShopPicture';
import { lastTime } from './chatItem.rules';

export function ChatItemComponent({ item }: { item: ChatChannel }) {
  const styles = useStyles(sheet);
  const isNew = isTrue(item.is_new_message);
  const weight = isNew && styles.isNew;
  return (
    <Touchable
      once
      onPress={() => NavigationHelper.navigate('ChatDetailScreen', { item })}
      style={styles.row}
    >
      <ShopPicture channel={item} size={52} />
      <View style={styles.middle}>
        <Text numberOfLines={1} style={[styles.name, weight]}>
          {item.shop_name}
        </Text>
        <Text numberOfLines={2} style={[styles.message, weight]}>
          {previewOf(item.last_message, item.shop_name)}
        </Text>
      </View>
      <View style={styles.right}>
        <Text style={[styles.time, weight]}>{lastTime(item.last_message_create)}</Text>
        {isNew && isTrue(item.message_unread) && <View style={styles.dot} />}
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginLeft: 16,
    paddingRight: 16,
    paddingVertical: 12,
    borderBottomWidth: 0.5,
    borderBottomColor: hairline,
  },
  middle: { flex: 1, gap: 2 },
  name: { fontSize: font.body },
  message: { fontSize: font.small, lineHeight: textSize(19), color: quietText },
  right: { alignSelf: 'stretch', alignItems: 'flex-end', gap: 8 },
  time: { textAlign: 'right', fontSize: font.note, lineHeight: textSize(20), color: quietText },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: Colors.persimmon },
  isNew: { fontWeight: 'bold' },
});
