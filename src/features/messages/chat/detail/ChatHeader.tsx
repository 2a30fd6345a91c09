import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ChatChannel } from '@/types/state';
import { font, hairline, page } from '@/ui/look';
import { Icon, IconButton, Text } from '@/ui/UiKit';

import { ShopPicture } from '../ShopPicture';

export function ChatHeader({ channel }: { channel: ChatChannel }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <IconButton accessibilityLabel={t('chatScreen.back')} onPress={NavigationHelper.goBack}>
        <Icon name="angle-left" size={24} color={Colors.crimson} />
      </IconButton>
      <ShopPicture channel={channel} size={36} />
      <Text accessibilityRole="header" level={1} numberOfLines={1} style={styles.name}>
        {channel.shop_name}
      </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    height: Dimens.navBarHeight,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 16,
    borderBottomWidth: 0.5,
    borderBottomColor: hairline,
    backgroundColor: page,
  },
  name: { flex: 1, marginLeft: 10, fontSize: font.heading, fontWeight: 'bold' },
});
