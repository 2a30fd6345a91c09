import { Image, StyleSheet, View } from 'react-native';

import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { NoticePage, type NoticePageProps } from './NoticePage';
import { NotificationItem } from './NotificationItem';
import { useNotices } from './useNotices';

export function CouponCampaignInformationTab(props: NoticePageProps) {
  return (
    <NoticePage
      {...props}
      list={useNotices('coupons')}
      renderNotice={(notice) => <NotificationItem notice={notice} />}
      empty={<NoCoupons />}
    />
  );
}

const NoCoupons = () => (
  <View style={styles.empty}>
    <Image source={Images.BELL_ICON} resizeMode="contain" style={styles.bell} />
    <Text style={styles.text}>{t('TopScreen.no_coupon_title')}</Text>
  </View>
);

const styles = StyleSheet.create({
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  bell: { width: 140, height: 140 },
  text: { textAlign: 'center', fontSize: font.body, fontWeight: 'bold' },
});
