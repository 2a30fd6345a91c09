import { webChatBot, webFaq } from '@/data/util/webPages';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';

import { Menu, MenuPage, openPage } from '../shared/Menu';

const events = AnalyticsName.SupportScreen;

export const HelpAndSupportScreen = () => (
  <MenuPage
    back={t('RuleAndPolicy.txtConfiguration')}
    backEvent={events.onBackSupport}
    title={t('AccountSettings.titleFAQHelpers')}
  >
    <Menu
      entries={[
        {
          label: t('HelpAndSupports.titleInquiryForm'),
          onPress: () => openPage(webChatBot()),
          eventName: events.inquiry,
        },
        {
          label: t('HelpAndSupports.titleFAQ'),
          onPress: () => openPage(webFaq()),
          eventName: events.inquiry,
        },
      ]}
    />
  </MenuPage>
);
