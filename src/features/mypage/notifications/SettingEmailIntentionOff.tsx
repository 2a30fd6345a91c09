import { useEffect } from 'react';

import { useVisit } from '@/data/util/useClock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { areNotificationsAllowed } from '@/platform/localNotifications';
import { t } from '@/resources/translator';

import { BellPage } from './BellPage';

/** The phone keeps the app from notifying. As soon as it no longer does, the screen closes. */
export function SettingEmailIntentionOff() {
  const visit = useVisit();
  useEffect(() => {
    let isHere = visit > 0;
    const check = async () => {
      if (isHere && (await areNotificationsAllowed()) && isHere) NavigationHelper.goBack();
    };
    void check();
    return () => {
      isHere = false;
    };
  }, [visit]);

  return (
    <BellPage
      title={t('MyPageSettingEmail.title_step_2')}
      text={t('MyPageSettingEmail.receive_notifications_step2')}
      button={t('MyPageSettingEmail.go_to_settings_page')}
    />
  );
}
