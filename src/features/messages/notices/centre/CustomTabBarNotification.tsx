import { useState } from 'react';
import { View, type LayoutRectangle } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getBadgeNotification } from '@/data/util/badges';
import { getCustomerID } from '@/data/util/customer';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { hairline, TARGET } from '@/ui/look';
import { TabIndicator } from '@/ui/TabIndicator';
import { Text, Touchable } from '@/ui/UiKit';
import { useFollowingNumber } from '@/ui/useAnimatedNumber';

import { noticeTabs, type NoticeTab } from '../notices.rules';

const { tabCoupon, tabOther } = AnalyticsName.NotificationScreen;

const tabs = {
  CouponCampaignInformationTab: {
    label: t('Notification.coupon_campaign_information'),
    eventName: tabCoupon,
    badge: 'couponsBadge',
  },
  NotificationTab: {
    label: t('Notification.other_notices'),
    eventName: tabOther,
    badge: 'notificationsBadge',
  },
} as const;

interface Props {
  shown: NoticeTab;
  onChange: (tab: NoticeTab) => void;
}

/** The two kinds of notices, each with a dot while something in it is unread. */
export function CustomTabBarNotification({ shown, onChange }: Props) {
  const styles = useStyles(sheet);
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  const badges = getBadgeNotification(useAppSelector(({ stack }) => stack.notificationData));
  const [places, setPlaces] = useState<Partial<Record<NoticeTab, LayoutRectangle>>>({});
  const index = useFollowingNumber(noticeTabs.indexOf(shown), 500);

  return (
    <View accessibilityRole="tablist" style={styles.bar}>
      {noticeTabs.map((tab) => {
        const { label, eventName, badge } = tabs[tab];
        return (
          <Touchable
            key={tab}
            accessibilityRole="tab"
            accessibilityState={{ selected: tab === shown }}
            eventName={eventName}
            eventParam={{ customer_id }}
            onPress={() => onChange(tab)}
            onLayout={({ nativeEvent: { layout } }) =>
              setPlaces((known) => ({ ...known, [tab]: layout }))
            }
            style={styles.tab}
          >
            <Text numberOfLines={1} style={[styles.label, tab === shown && styles.shown]}>
              {label}
            </Text>
            {!!customer_id && badges[badge] > 0 && (
              <View accessible accessibilityLabel={t('Notification.unread')} style={styles.dot} />
            )}
          </Touchable>
        );
      })}
      <TabIndicator labels={noticeTabs.map((tab) => labelIn(places[tab]))} index={index} />
    </View>
  );
}

/** Beside the label, where the dot stands. */
const SIDE = 14;

const labelIn = (tab: LayoutRectangle | undefined) =>
  tab && { x: tab.x + SIDE, width: tab.width - 2 * SIDE };

const sheet = createDynamicStyle({
  bar: {
    height: TARGET,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    borderBottomWidth: 0.5,
    borderBottomColor: hairline,
  },
  tab: { height: TARGET, flexShrink: 1, justifyContent: 'center', paddingHorizontal: SIDE },
  label: { fontSize: textSize(13), fontWeight: 'bold' },
  shown: { color: Colors.persimmon },
  dot: {
    position: 'absolute',
    top: (TARGET - 10) / 2,
    right: 1,
    width: 10,
    height: 10,
    borderRadius: 5,
    backgroundColor: Colors.persimmon,
  },
});
