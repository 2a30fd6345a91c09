import { t } from '@/resources/translator';

import { MenuPage } from '../shared/Menu';
import { PolicyMenu } from './PolicyMenu';

/** The policies that stand under the registration forms. */
export const ListPolicy = () => (
  <MenuPage title={t('ListPolicy.title1')}>
    <PolicyMenu policy={t('ListPolicy.title2')} terms={t('ListPolicy.title3')} />
  </MenuPage>
);
