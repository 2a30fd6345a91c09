import { memo } from 'react';
import { Image, View } from 'react-native';

import { updateIndexBottom } from '@/data/store/actions/bottom';
import { useAppDispatch, useAppSelector, useStyles } from '@/data/store/hooks';
import { selectShowsNewer } from '@/data/store/selectors';
import { getBadgeChat, getBadgeNotification } from '@/data/util/badges';
import type { TabRoot } from '@/navigation/routeNames';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { RootState } from '@/types/state';
import { page } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import type { TabDescriptor } from '../navigators';

interface Props {
  routeName: TabRoot;
  tab?: TabDescriptor;
  focused: boolean;
  onPress: (routeName: string) => void;
}

export const BottomTabBarItem = memo(function BottomTabBarItem({
  routeName,
  tab,
  focused,
  onPress,
}: Props) {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const news = useAppSelector((state) => hasNews(state, routeName));
  const customerId = useAppSelector((state) => state.auth.userInfo?.customer_id);
  const larger = useAppSelector(selectShowsNewer);
  const color = focused ? Colors.persimmon : Colors.darkGray;
  const size = scale(larger ? 30 : 20);
  const title = t(tab?.title ?? routeName);

  return (
    <Touchable
      style={styles.item}
      activeOpacity={1}
      accessibilityRole="tab"
      accessibilityState={{ selected: focused }}
      accessibilityLabel={title}
      eventName={routeName}
      eventParam={customerId ? { customer_id: customerId } : undefined}
      onPress={() => {
        onPress(routeName);
        dispatch(updateIndexBottom(routeName));
      }}
    >
      {tab && (
        <Image
          source={tab.icon}
          resizeMode="contain"
          style={{ width: size, height: size, tintColor: color }}
        />
      )}
      <Text style={[styles.title, { color }]} numberOfLines={2}>
        {title}
      </Text>
      {news && <View style={styles.dot} />}
    </Touchable>
  );
});

/** Whether something waits for the customer behind the tab. */
function hasNews({ auth, stack, chat }: RootState, routeName: string): boolean {
  if (!auth.userInfo?.customer_id) return false;
  switch (routeName) {
    case 'HistoryBookingScreen':
      return Boolean(stack.reservationBadge);
    case 'NotificationScreen':
      return Boolean(getBadgeNotification(stack.notificationData).totalBadge);
    case 'ChatListScreen':
      return Boolean(getBadgeChat(chat.chatList));
    default:
      return false;
  }
}

const sheet = createDynamicStyle({
  item: {
    flex: 1,
    alignItems: 'center',
    paddingTop: scale(6),
    paddingBottom: scale(4),
    borderTopWidth: 1,
    borderTopColor: createDynamicValue(Colors.lightGray, Colors.white),
    backgroundColor: page,
  },
  title: { fontSize: textSize(12), fontWeight: 'bold', textAlign: 'center' },
  dot: {
    position: 'absolute',
    top: scale(6),
    right: scale(20),
    width: scale(10),
    height: scale(10),
    borderRadius: scale(5),
    backgroundColor: Colors.persimmon,
  },
});
