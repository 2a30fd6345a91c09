import { t } from '@/resources/translator';

import { PolicyMenu } from '../policies/PolicyMenu';
import { MenuPage } from '../shared/Menu';

export const PrivacyScreen = () => (
  <MenuPage leftItems={t('Policy.Return')} title={t('Policy.Terms')}>
    <PolicyMenu policy={t('Policy.privacyPolicy')} terms={t('Policy.termsOfUse')} />
  </MenuPage>
);
