import { StyleSheet } from 'react-native';

import { webAboutCompany, webPolicyWeb, webTermsWeb } from '@/data/util/webPages';
import { appVersion } from '@/platform/device';
import { Environment } from '@/resources/environment';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { Menu, MenuPage, openPage } from '../shared/Menu';
import { versionText } from './version.rules';

export const RuleAndPrivatePolicyScreen = () => (
  <MenuPage
    back={t('RuleAndPolicy.txtConfiguration')}
    title={t('RuleAndPolicy.txtTermsOfServiceAndPrivacyPolicy')}
  >
    <Menu
      entries={[
        {
          label: t('RuleAndPolicy.txtPrivacyPolicy'),
          onPress: () => openPage(webPolicyWeb()),
        },
        {
          label: t('RuleAndPolicy.txtTermsOfServices'),
          onPress: () => openPage(webTermsWeb()),
        },
        {
          label: t('RuleAndPolicy.txtOperatingCompany'),
          onPress: () => openPage(webAboutCompany()),
        },
      ]}
    />
    <Text style={styles.version}>
      {`${t('RuleAndPolicy.txtVersionCheck')} ${versionText(appVersion, Environment.BUILD_VERSION_DATE)}`}
    </Text>
  </MenuPage>
);

const styles = StyleSheet.create({
  version: { margin: 16, textAlign: 'center', fontSize: font.note },
});
