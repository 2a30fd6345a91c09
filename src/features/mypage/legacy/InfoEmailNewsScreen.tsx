import { openSettings } from '@/platform/links';
import { t } from '@/resources/translator';

import { BellPage } from '../notifications/BellPage';

/** Notices are switched on in the phone's own settings. */
export const InfoEmailNewsScreen = () => (
  <BellPage
    title={t('InfoEmailScreen.titleSettingInfo')}
    text={t('InfoEmailScreen.txtDescriptionForUnregistered')}
    button={t('InfoEmailScreen.titleLinkSetting')}
    onPress={openSettings}
  />
);
