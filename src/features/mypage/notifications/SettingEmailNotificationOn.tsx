import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card, font, ground, hairline, quietText } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { LoadingComponent, NavBar, Text } from '@/ui/UiKit';

import { SwitchSettingComponent } from './SwitchSettingComponent';
import { useMailSettings } from './useMailSettings';

declare module '@/navigation/routeParams' {
  interface RouteParams {
    SettingEmailNotificationOn: { openPopup: boolean };
  }
}

/** Whether the app may tell of news, and whether they also come by mail. */
export function SettingEmailNotificationOn() {
  const styles = useStyles(sheet);
  const { push, setPush, mail, setMail, save, isLoading, isRefreshing, refresh } =
    useMailSettings();
  const [isChanged, setChanged] = useState(false);
  const change = () => setChanged(true);

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('AccountSettings.titleEmailNews')}
        leftItems={t('AccountDetails.titleLeftBack')}
        eventName={AnalyticsName.SettingEmail.onBackMail}
        eventParam={{ customer_id: getCustomerID(getState().auth) }}
        rightItems={[
          {
            key: 'save',
            title: t('InfoEmailScreen.titleRightSave'),
            enableTouch: isChanged,
            titleStyle: !isChanged && styles.off,
            onPress: save,
          },
        ]}
      />
      <ScrollView
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        contentContainerStyle={styles.content}
      >
        <Text accessibilityRole="header" style={styles.title}>
          {t('AccountSettings.titleEmailNews')}
        </Text>
        <View style={styles.rows}>
          <SwitchSettingComponent
            text={t('MyPageSettingEmail.push_notifications')}
            isEnabled={push}
            setIsEnabled={setPush}
            setDisable={change}
          />
          <View style={styles.line} />
          <SwitchSettingComponent
            text={t('MyPageSettingEmail.velmora_email_magazine')}
            isEnabled={mail}
            setIsEnabled={setMail}
            setDisable={change}
          />
        </View>
      </ScrollView>
      {isLoading && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { gap: 10, paddingTop: 20 },
  title: { marginHorizontal: 16, fontSize: font.small, color: quietText },
  rows: { ...card, paddingHorizontal: 16, paddingVertical: 6 },
  line: { height: 1, backgroundColor: hairline },
  off: { color: quietText },
});
