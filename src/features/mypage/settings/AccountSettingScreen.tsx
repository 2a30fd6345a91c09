import { openTab } from '@/data/destinations';
import type { PlaceIn } from '@/navigation/routeNames';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import { type IconName } from '@/ui/UiKit';

import { Menu, MenuPage } from '../shared/Menu';

interface Params {
  /** Counted with the presses. */
  paramsCustomerId: { customer_id: Id };
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    AccountSettingScreen: Params;
  }
}

const events = AnalyticsName.AccountSetting;

export function AccountSettingScreen({ route }: ScreenProps<Params>) {
  const eventParam = route.params?.paramsCustomerId;
  const way = (
    icon: IconName,
    label: string,
    screen: PlaceIn<'TopScreen'>,
    eventName?: string,
  ) => ({
    icon,
    label,
    eventName,
    eventParam,
    onPress: () => openTab('TopScreen', [screen]),
  });
  return (
    <MenuPage
      barTitle={t('AccountSettings.titleScreen')}
      backEvent={events.onBackAccountSetting}
      eventParam={eventParam}
    >
      <Menu
        entries={[
          way(
            'person',
            t('AccountSettings.titleAccountDetail'),
            'DetailProfileScreen',
            events.accountChange,
          ),
          way(
            'chats',
            t('AccountSettings.titleEmailNews'),
            'SettingEmailNotificationOn',
            events.accountMail,
          ),
        ]}
      />
      <Menu
        entries={[
          way(
            'support',
            t('AccountSettings.titleFAQHelpers'),
            'HelpAndSupportScreen',
            events.accountSupport,
          ),
        ]}
      />
      <Menu
        entries={[
          way('document', t('AccountSettings.titleVersionCheck'), 'RuleAndPrivatePolicyScreen'),
        ]}
      />
      <Menu entries={[way('notice', t('AccountSettings.titleLaw'), 'LawScreen')]} />
    </MenuPage>
  );
}
