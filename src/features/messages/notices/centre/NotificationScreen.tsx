import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { dispatch, getState } from '@/data/access';
import {
  getNotificationDataAction,
  maskAllAsReadNotifyItemAction,
} from '@/data/store/actions/stack';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectIsServed } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { askFirst } from '@/data/util/popups';
import { AnalyticsName } from '@/resources/analyticsName';
import { LoadingType } from '@/resources/constants/app';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { field, fingerHigh, font, page, radius, TARGET } from '@/ui/look';
import { Shifted } from '@/ui/Shifted';
import { Text, Touchable } from '@/ui/UiKit';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';

import { marksOfTab, noticeTabs, type NoticeTab } from '../notices.rules';
import { CouponCampaignInformationTab } from './CouponCampaignInformationTab';
import { CustomTabBarNotification } from './CustomTabBarNotification';
import { NotificationTab } from './NotificationTab';
import { useNoticeTab, type NotificationParams } from './useNoticeTab';

declare module '@/navigation/routeParams' {
  interface RouteParams {
    NotificationScreen: NotificationParams;
  }
}

const pages = { CouponCampaignInformationTab, NotificationTab };

function askToMarkAll(tab: NoticeTab): void {
  const question = {
    title: t('Notification.mark_all_title'),
    message: t('Notification.mark_all_question'),
    no: t('Notification.cancel'),
    yes: 'OK',
  };
  askFirst(question, () => {
    const data = marksOfTab(tab, getState().stack.notificationData);
    if (data.length === 0) return;
    dispatch(maskAllAsReadNotifyItemAction({ data, type: noticeTabs.indexOf(tab) }));
  });
}

/** The home reads the notices last, which on a slow line is a minute after the start. */
function readUnlessRead(): void {
  const { loading } = getState().stack.notificationData;
  if (loading === LoadingType.Loading && selectIsServed(getState())) {
    dispatch(getNotificationDataAction());
  }
}

/** What the chain and the shops have told the customer. */
export function NotificationScreen(props: ScreenProps<NotificationParams>) {
  const styles = useStyles(sheet);
  const [shown, show] = useNoticeTab(props);
  const scrollY = useAnimatedNumber(0);
  const [titleHeight, setTitleHeight] = useState(TITLE_HEIGHT);

  const isFocused = useIsFocused();
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  useEffect(() => {
    if (isFocused) logEvent(AnalyticsName.OnFocusScreen.NotificationScreen, { customer_id });
  }, [customer_id, isFocused]);

  // Not for each visit, which would begin anew what is still on its way.
  useEffect(readUnlessRead, []);

  // The title makes room for the list; the tabs stay.
  const translateY = scrollY.interpolate({
    inputRange: [0, Dimens.paddingTopScrollTab],
    outputRange: [0, -titleHeight],
    extrapolate: 'clamp',
  });
  return (
    <View style={styles.screen}>
      {noticeTabs.map((tab) => {
        const Page = pages[tab];
        return (
          <Page
            key={tab}
            isShown={tab === shown}
            headerHeight={titleHeight + TARGET}
            scrollY={scrollY}
          />
        );
      })}
      <Shifted by={scrollY} translateY={translateY} style={styles.header}>
        <View
          onLayout={({ nativeEvent }) => setTitleHeight(nativeEvent.layout.height)}
          style={styles.titleRow}
        >
          <Text accessibilityRole="header" level={1} numberOfLines={1} style={styles.title}>
            {t('Notification.notification')}
          </Text>
          <Touchable onPress={() => askToMarkAll(shown)} style={styles.markAll}>
            <View style={styles.frame}>
              <Text style={styles.markAllLabel}>{t('Notification.mark_all_as_read')}</Text>
            </View>
          </Touchable>
        </View>
        <CustomTabBarNotification shown={shown} onChange={show} />
      </Shifted>
    </View>
  );
}

/** Until it has been measured. */
const TITLE_HEIGHT = 40;

const sheet = createDynamicStyle({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: page },
  header: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: page },
  titleRow: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
  },
  title: { flexShrink: 1, fontSize: font.title, fontWeight: 'bold' },
  markAll: { ...fingerHigh(TARGET), paddingHorizontal: 16 },
  frame: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: field.borderColor,
    borderRadius: radius.pill,
  },
  markAllLabel: { fontSize: font.note },
});
