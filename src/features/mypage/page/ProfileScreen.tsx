import { Image, ImageBackground, ScrollView, View } from 'react-native';

import { openTab } from '@/data/destinations';
import { onPressLogout } from '@/data/session/session';
import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { MemberCardComponent } from '@/features/wallet/card/MemberCardComponent';
import { CurrentPointBalanceComponent } from '@/features/wallet/points/CurrentPointBalanceComponent';
import { now } from '@/platform/clock';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, ground, TARGET } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { NavBar, Text, Touchable } from '@/ui/UiKit';

import { Door } from './Door';
import { LoyalMemberInfoComponent } from './LoyalMemberInfoComponent';
import { registrationText, todayText, voiceText } from './profile.rules';
import { RankBanner } from './RankBanner';
import { useProfile } from './useProfile';

const events = AnalyticsName.ProfileScreen;

/** My page: rank, card and points, and the doors to what the customer buys and sets. */
export function ProfileScreen() {
  const styles = useStyles(sheet);
  const { customer, customer_id, settings, hasNoSettings, isRefreshing, refresh } = useProfile();
  if (!customer) return null;

  const isRoyal = isTrue(customer.loyal_member);
  const eventParam = { customer_id };

  return (
    <View style={styles.screen}>
      <NavBar eventName={events.myPageBack} eventParam={eventParam} />
      <ScrollView
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        contentContainerStyle={styles.content}
      >
        <RankBanner customer={customer} />
        <View style={styles.member}>
          <Image source={Images.ICON_TOVAKU} style={styles.brand} />
          <Text style={styles.since}>{registrationText(customer.created)}</Text>
        </View>
        <MemberCardComponent
          membersCardNo={customer.members_card_no}
          created={customer.created}
          customer_id={customer_id}
        />
        <ImageBackground
          source={isRoyal ? Images.IMAGE_BACKGROUND_ROYAL : undefined}
          resizeMode="cover"
          imageStyle={styles.picture}
          style={[styles.points, isRoyal ? styles.royal : styles.plain]}
        >
          <CurrentPointBalanceComponent customer_id={customer_id} />
          <LoyalMemberInfoComponent userInfo={customer} rankCustomer={isRoyal} />
          <Text style={styles.today}>{todayText(now())}</Text>
        </ImageBackground>

        <Door
          title={t('MyPage.giftcard')}
          eventName={events.mypageGiftcard}
          eventParam={eventParam}
          onPress={() =>
            openTab('TopScreen', ['BuyItemScreen'], { customerId: customer_id, from: 'Profile' })
          }
        />
        <Door
          title={t('MyPage.customer_information')}
          text={t('MyPage.give_the_shop_information')}
          eventName={events.mypageCustomize}
          eventParam={eventParam}
          onPress={() => openTab('TopScreen', ['TreatmentCustomizeScreen'])}
        >
          <View style={styles.voice}>
            <Image source={Images.SPEAKER_ICON} style={styles.speaker} />
            <Text style={styles.voiceText}>
              {hasNoSettings ? t('Kit.loadFailed') : voiceText(settings)}
            </Text>
          </View>
        </Door>
        <Door
          title={t('MyPage.account_settings')}
          text={t('MyPage.description_account_settings')}
          eventName={events.mypageAccount}
          eventParam={eventParam}
          onPress={() =>
            openTab('TopScreen', ['AccountSettingScreen'], { paramsCustomerId: eventParam })
          }
        />
        <Touchable
          onPress={onPressLogout}
          eventName={events.mypageLogout}
          eventParam={eventParam}
          style={styles.logout}
        >
          <Text style={styles.logoutText}>{t('MyPage.log_out')}</Text>
        </Touchable>
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { gap: 16, paddingBottom: 40 },
  member: { flexDirection: 'row', alignItems: 'center', gap: 8, marginHorizontal: 16 },
  brand: { width: scale(28), height: scale(28), resizeMode: 'contain' },
  since: { fontSize: font.small },
  points: { paddingVertical: 16, gap: 14 },
  plain: { backgroundColor: '#888888' },
  // Else it is only as high as its file.
  picture: { width: '100%', height: '100%' },
  royal: { backgroundColor: '#99710F99' },
  today: { marginHorizontal: 16, textAlign: 'right', fontSize: font.small, color: Colors.white },
  voice: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  speaker: { width: scale(20), height: scale(20) },
  voiceText: { flex: 1, fontSize: font.small },
  logout: {
    minHeight: TARGET,
    alignSelf: 'center',
    justifyContent: 'center',
    paddingHorizontal: 24,
  },
  logoutText: { fontSize: font.body, fontWeight: 'bold', color: Colors.crimson },
});
