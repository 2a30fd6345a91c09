import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { dispatch } from '@/data/access';
import { openTab } from '@/data/destinations';
import { updateNotifiInfo } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { every } from '@/platform/clock';
import { areNotificationsAllowed } from '@/platform/localNotifications';
import { t } from '@/resources/translator';

import { BellPage } from './BellPage';

const PAUSE = 500;

/** Gives way to the settings once the phone lets the app notify. */
export function SettingEmailStepDefaultOff() {
  const isHere = useIsFocused();
  useEffect(() => {
    if (!isHere) return;
    let isOver = false;
    const stop = every(PAUSE, async () => {
      if (!(await areNotificationsAllowed()) || isOver) return;
      isOver = true;
      NavigationHelper.replace('SettingEmailNotificationOn');
      dispatch(updateNotifiInfo());
    });
    return () => {
      isOver = true;
      stop();
    };
  }, [isHere]);

  return (
    <BellPage
      title={t('InfoEmailScreen.titleSettingInfo')}
      text={t('MyPageSettingEmail.receive_notifications')}
      button={t('InfoEmailScreen.titleLinkSetting')}
      onCancel={() => openTab('TopScreen', ['AccountSettingScreen'])}
    />
  );
}
